/*
 * Pays deposits in the running app, for signing up and for publishing, and checks that a payment
 * whose outcome wasn't seen is neither forgotten nor made twice. The tests work the pages by their
 * words, then look at the session in the server's memory to see what was really paid. One goes
 * through repeated sign-ups after a refusal; the other puts a kept bank instruction back into
 * storage and opens the payment page anew.
 */
import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp } from '../../../tests/memory'
import { paymentDue } from '@/features/payment/due'
import { give } from '@/shell/stack'

const selling = 'pages/sellerCenter/auctionManage'
const page = `${selling}/securityDepositpayment` as const
const seller = '13800000002'

/**
 * Gives the server's own object, not a copy, so later payments and sign-ups show in it. Call it
 * after `startApp`.
 */
const sessionOf = async (id: number) => (await import('../../../server/auctions')).sessions.find((session) => session.id === id)!

test('who was turned down signs up again, and pays again', async () => {
  const app = await startApp('13800000001')
  const session = await sessionOf(SEEDED.comingSale)
  // A function, because each new attempt adds a sign-up and the last one counts.
  const mine = () => session.signUps.findLast(({ company }) => company.userId === 1)!
  async function signUp() {
    await app.open('pages/AuctionCenter/auctionNotice', { id: SEEDED.comingSale, status: 2 })
    await app.tap('立即报名')
    await app.tap('确定')
    await app.tap('同意并继续')
    await app.shows(page)
    await app.tap('提交')
  }
  await signUp()
  await app.tap('确定')
  await app.tap('关闭')
  // The payment has to have reached the server before the sign-up is turned down.
  await app.until(() => expect(mine().payment).not.toBeNull())
  const { judgeSignUp } = await import('../../../server/auction/bidding')
  judgeSignUp(session, mine(), false, '资料不全')

  await signUp()
  expect(app.text()).not.toContain('缴纳成功')
  await app.sees(`已提交${mine().deposit.toLocaleString()}.00元，未看到结果，可能已经成功。请先到交易明细中核对。是否确认提交信息?`)
  // The bank's answer is replaced by a failure with its reason. Once the user has seen it, the
  // next attempt no longer warns of an unknown outcome.
  const mend = app.disturb('get_payment_flow_result', { code: 200, data: { status: 3, result: '账户已冻结' } })
  await app.tap('再次提交')
  await app.sees('缴纳失败 账户已冻结')
  mend()

  // That he has seen.
  await signUp()
  await app.sees('是否确认提交信息?')
  expect(app.text()).not.toContain('未看到结果')
  await app.tap('确定')
  await app.sees('缴纳成功')
  expect(mine().payment).toMatchObject({ state: 'held' })
})

/**
 * Must be the same name as `INSTRUCTION` in `deposit.ts`.
 */
const KEPT = 'securityDepositpaymentOrderId'

// After the title: who opens the page, whether for the same session, how many milliseconds later,
// and whether the payment is then followed.
test.each([
  ['is followed when its page opens again', seller, true, 0, true],
  ['is no matter of another session', seller, false, 0, false],
  ['is no matter of another user', '13800000001', true, 0, false],
  ['is left to the movements after ten minutes', seller, true, 11 * 60_000, false],
])('a deposit that the bank works on when the app ends %s', async (_, reader, isOwn, later, isFollowed) => {
  const app = await startApp(seller)
  const [session, { initiatorDeposit }] = await Promise.all([sessionOf(SEEDED.draftSale), import('../../../server/auction/course')])
  const deposit = initiatorDeposit(session)
  await app.open(`${selling}/index`)
  await app.tap('场次提交', session.terms.auctionSessionName)
  await app.tap('确定')
  await app.shows(page)
  await app.sees(`交易金额： ${deposit.toLocaleString()}.00元`)
  await app.tap('提交')
  await app.doubleTap('确定')
  await app.sees('竞拍保证金缴纳指令已发出，请等待银行处理结果或稍后在交易明细中查询')
  // Read before the page is closed, because closing it forgets the instruction.
  const kept = localStorage.getItem(KEPT)!
  await app.tap('关闭')
  await app.shows(`${selling}/index`)
  expect(localStorage.getItem(KEPT)).toBeNull()

  // Put back, storage looks as if the app had ended while the bank was at work.
  localStorage.setItem(KEPT, kept)
  await app.pass(later)
  if (reader !== seller) await app.logIn(reader)
  // The instruction is kept under user and session together, so another code finds nothing, just
  // as another user does.
  const code = isOwn ? session.auctionSessionCode : 'JP0'
  // `amt` is in hundredths of a yuan, the server's deposit in yuan.
  await app.open(page, { type: 'publish' }, give(paymentDue, { amt: deposit * 100, resourceCodeList: [code] }))
  if (isFollowed) {
    await app.sees('缴纳成功')
    await app.sees('业务类型： 竞拍保证金缴纳')
    expect(localStorage.getItem(KEPT)).toBeNull()
  } else {
    await app.sees('账户可用余额')
    await app.pass(10_000)
    await app.sees('提交')
  }
  // One payment in all, despite the double tap and the page opened twice.
  expect(app.sent.filter((command) => command === 'cost_auction_publish_deposit_bank')).toHaveLength(1)
  await app.until(() => expect(session.payments).toMatchObject([{ amount: deposit }]))
})
