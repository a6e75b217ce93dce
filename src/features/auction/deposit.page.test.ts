import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'
import { paymentDue } from '@/features/payment/due'
import { give } from '@/shell/stack'

const selling = 'pages/sellerCenter/auctionManage'

test('who holds an auction pays its deposit once, and finds the payment again only where it belongs', async () => {
  const app = await startApp('13800000002')
  const [{ sessions }, { initiatorDeposit }] = await Promise.all([import('../../../server/auctions'), import('../../../server/auction/course')])
  const session = sessions.find(({ id }) => id === 431)!
  const deposit = initiatorDeposit(session)
  await app.open(`${selling}/index`)
  await app.tap('场次提交', session.terms.auctionSessionName)
  await app.tap('确定')
  await app.shows(`${selling}/securityDepositpayment`)
  await app.sees(`交易金额： ${deposit.toLocaleString()}.00元`)
  await app.tap('提交')
  await app.sees('是否确认提交信息?')
  await app.doubleTap('确定')
  await app.sees('竞拍保证金缴纳指令已发出，请等待银行处理结果或稍后在交易明细中查询')
  await app.tap('关闭')
  await app.shows(`${selling}/index`)

  await app.open(`${selling}/securityDepositpayment`, { type: 'publish' }, give(paymentDue, { amt: 150, resourceCodeList: ['JP0'] }))
  await app.sees('1.50元')
  await app.pass(100)
  expect(app.text()).not.toContain('指令已发出')

  await app.open(`${selling}/securityDepositpayment`, { type: 'publish' }, give(paymentDue, { amt: deposit * 100, resourceCodeList: [session.auctionSessionCode] }))
  await app.sees('缴纳成功')
  await app.sees('业务类型： 竞拍保证金缴纳')
  expect(app.sent.filter((command) => command === 'cost_auction_publish_deposit_bank')).toHaveLength(1)
  expect(session).toMatchObject({ status: 1, payments: [{ amount: deposit, state: 'held' }] })
})
