import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp, type App } from '../../../tests/memory'

const notice = 'pages/AuctionCenter/auctionNotice'

const refusal = { code: 500, mess: '暂无相关信息' }

const sessionOf = async (id: number) => (await import('../../../server/auctions')).sessions.find((session) => session.id === id)!

const agree = async (app: App) => {
  await app.tap('立即报名')
  await app.tap('确定')
  await app.tap('同意并继续')
}

test('a buyer reads the notice, signs up on a bad connection, and pays his deposit once', async () => {
  const app = await startApp('13800000001')
  const session = await sessionOf(SEEDED.comingSale)
  await app.open(notice, { id: SEEDED.comingSale, status: 2, type: 0, signUp: 'false' })
  await app.sees('一、拼盘信息')
  await app.sees('二、竞价时间')

  const agree = async () => {
    await app.doubleTap('立即报名')
    await app.sees('是否确认报名？')
    await app.tap('确定')
    await app.sees('竞价须知')
    await app.doubleTap('同意并继续')
  }
  const mended = app.disturb('auction_session_sign_up')
  await agree()
  await app.lacks('竞价须知')
  mended()
  await agree()
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  expect(app.sent.filter((command) => command === 'auction_session_sign_up')).toHaveLength(2)
  await app.tap('提交')
  await app.doubleTap('确定')
  await app.sees('缴纳成功')
  expect(app.sent.filter((command) => command === 'cost_auction_sign_up_deposit_bank')).toHaveLength(1)
  expect(session.signUps.filter(({ company }) => company.userId === 1)).toMatchObject([{ payment: { state: 'held' } }])
  app.back()
  await app.shows(notice)
})

test('who signs up does so by the notice that he has read', async () => {
  const app = await startApp('13800000001')
  const session = await sessionOf(SEEDED.comingSale)
  await app.open(notice, { id: SEEDED.comingSale, status: 2 })
  await app.sees('二、竞价时间')
  session.schedule.beginTime! += 3_600_000
  await agree(app)
  await app.sees('内容已变更：二、竞价时间')
  await app.tap('确定')
  expect(app.sent).not.toContain('auction_session_sign_up')
  await agree(app)
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
})

test('while the server looks whether a company may sign up, the notice can be left', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/index')
  await app.open(notice, { id: SEEDED.comingSale, status: 2 })
  const letGo = app.hold('check_auction_session_sign_up')
  await app.tap('立即报名')
  app.back()
  await app.shows('pages/Home/index')
  letGo()
  await app.pass(100)
  expect(app.text()).not.toContain('是否确认报名')
})

test.each([false, true])('who signs up for hazardous waste shows a licence; with his notice refused: %s', async (isRefused) => {
  const app = await startApp('13800000003')
  if (isRefused) app.disturb('auction_notice_query', refusal)
  const session = await sessionOf(SEEDED.hazardousSale)
  await app.open(notice, { id: SEEDED.hazardousSale, status: 2 })
  await app.tap('立即报名')
  await app.tap('确定')
  await app.doubleTap('同意并继续')
  await app.sees('报名方需上传危废品资质证书')
  await app.tap('去上传')
  await app.tap('提交')
  await app.sees('请上传危废品资质证书')
  await app.pick('上传图片', new File(['a'], '许可证.png', { type: 'image/png' }), new File(['b'], '附页.png', { type: 'image/png' }))
  await app.tap('提交')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  expect(session.signUps.find(({ company }) => company.userId === 3)?.licences).toHaveLength(2)
})

test('where no deposit is due, a sign-up is complete at once', async () => {
  const app = await startApp('13800000003')
  const session = await sessionOf(SEEDED.comingPurchase)
  session.schedule.signUpDeposit = 0
  await app.open('pages/Home/index')
  await app.open(notice, { id: SEEDED.comingPurchase, status: 2, type: 1 })
  await agree(app)
  await app.sees('报名成功')
  await app.shows('pages/Home/index')
  expect(session.signUps.find(({ company }) => company.userId === 3)).toMatchObject({ status: 1 })
})

test('a company that has signed up is told so, and after the start nobody can', async () => {
  const app = await startApp('13800000002')
  await app.open(notice, { id: SEEDED.comingPurchase, status: 2, type: 1, signUp: 'true' })
  await app.sees('竞买公告')
  await app.tap('立即报名')
  await app.sees('企业已报名')
  expect(app.sent).not.toContain('check_auction_session_sign_up')
  await app.open(notice, { id: SEEDED.runningPurchase, status: 3, type: 1 })
  await app.sees('二、竞价时间')
  expect(app.text('.foot-bar')).toBe('')
})

test('where the platform has drawn up no notice, the sign-up still names its session', async () => {
  const app = await startApp('13800000001')
  app.disturb('auction_notice_query', { code: 200, mess: '', data: { templeteId: null, publishTime: null, dangerFlag: 0 } })
  await app.open(notice, { id: SEEDED.comingSale, status: 2 })
  await app.sees('立即报名')
  await app.sees('旧塔吊标准节 36 件')
})

test.each([
  // What the server won't tell, and what still shows.
  [['auction_notice_query'], '旧塔吊标准节 36 件'],
  [['preview_detail'], '一、拼盘信息'],
  [['auction_notice_query', 'query_auction_detail'], '暂无公告'],
  [['auction_notice_query'], '旧塔吊标准节 36 件', 403],
] as const)('a company signs up all the way without %j', async (commands, shown, code: number = refusal.code) => {
  const app = await startApp('13800000001')
  for (const command of commands) app.disturb(command, { ...refusal, code })
  await app.open(notice, { id: SEEDED.comingSale, status: 2 })
  await app.sees(shown)
  await agree(app)
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
})

test('a notice that comes late is read first, and then nobody signs up without it', async () => {
  const app = await startApp('13800000001')
  const tell = app.disturb('preview_detail', refusal)
  await app.open(notice, { id: SEEDED.comingSale, status: 2 })
  await app.sees('一、拼盘信息')
  tell()
  await agree(app)
  await app.sees('内容已变更')
  await app.tap('确定')
  for (const [command, reply, words] of [
    ['auction_notice_query', refusal, refusal.mess],
    ['preview_detail', refusal, refusal.mess],
    ['auction_notice_query', { code: 200, data: null }, '系统异常'],
    ['preview_detail', { code: 200, data: null }, '系统异常'],
  ] as const) {
    const tellAgain = app.disturb(command, reply)
    await agree(app)
    await app.sees(words)
    await app.lacks(words)
    expect(app.text()).toContain('二、竞价时间')
    expect(app.sent).not.toContain('auction_session_sign_up')
    tellAgain()
    await app.tap('关闭')
  }
  await agree(app)
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
})
