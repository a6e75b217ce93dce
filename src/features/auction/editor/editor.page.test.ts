import { expect, test } from 'vitest'
import { SEEDED } from '../../../../server/auction/seeded'
import { photo, startApp } from '../../../../tests/memory'
import { SESSION } from '@/util/statuses'

const loadSessions = async () => (await Promise.all([import('../../../../server/auctions'), import('../../../../server/auction/seeds')]))[0].sessions

test('a seller writes a directed session of two dishes', async () => {
  const app = await startApp('13800000002')
  const sessions = await loadSessions()
  await app.open('pages/sellerCenter/auctionManage/addNewAuction')
  await app.fill('场次名称', '年底清库')
  await app.choose('拍卖公司：', '江苏公信拍卖有限公司')
  await app.choose('定向场次：', '是')
  await app.tap('请选择会员名称')
  await app.fill('搜索会员名称', '苏州恒澄')
  await app.tap('苏州恒澄金属再生有限公司')
  await app.tap('取消')
  await app.fill('起拍报名数', '2')
  await app.choose('预展时间：', '10', '13', '确认')
  await app.fill('预展地点', '汾湖料场')
  await app.pick(['上传图片', '附件：'], photo('竞卖公告'))

  await app.choose('品名：', '钢屑')
  await app.fill('规格', '45#钢屑')
  await app.choose('是否危废品：', '否')
  await app.choose('卖家料场：', '瑞丰汾湖料场')
  await app.fill('重量', '120.5')
  await app.choose('提货方式：', '自提')
  await app.fill('交货期限', '15日内提完')
  await app.fill('评估价', '260000')
  await app.pick(['上传图片', '所有权证明材料：'], photo('所有权'))
  await app.fill('起拍价', '2100')
  await app.tap('确认')
  // The field says it, too: its card may be folded.
  await app.until(() => expect(app.text('.van-field__error-message')).toBe('请上传评估附件'))
  await app.pick(['上传图片', '评估附件：'], photo('评估报告'))
  await app.tap('确认')
  await app.sees('请输入加价幅度')
  await app.fill('加价幅度', '10')
  await app.tap('复制明细1', '加价幅度：')
  await app.fill('规格', '40Cr钢屑', '明细2')

  await app.tap('确认')
  await app.doubleTap('确定')
  await app.sees('场次新增成功')
  expect(sessions.filter(({ terms }) => terms.auctionSessionName === '年底清库')).toMatchObject([
    {
      status: 0,
      terms: { isSpecify: 0, startAuctionEnrollNum: 2, auctionContacts: '沈丽华' },
      house: { companyId: 105 },
      files: [{}],
      members: [{ companyId: 101, userName: '周建国' }],
      dishes: [{ terms: { spec: '45#钢屑', weight: 120.5, grandBreed: '再生资源' } }, { terms: { spec: '40Cr钢屑', estimateAttachment: { size: 12 } } }],
    },
  ])
})

test('who buys changes a draft to sealed bids: there is no step, and the start price is public', async () => {
  const app = await startApp('13800000001')
  const session = (await loadSessions()).find(({ id }) => id === SEEDED.draftPurchase)!
  // Nobody estimates what is wanted, however the server writes that. Elsewhere there are more tax rates.
  Object.assign(session.dishes[0]!.terms, { estimatePrice: undefined, taxRate: 6 })
  Object.assign(session.dishes[1]!.terms, { estimatePrice: 0 })
  // Written elsewhere, where more fits.
  const remind = '看样请提前预约。'.repeat(15)
  Object.assign(session.terms, { remind })
  await app.open('pages/buyerCenter/biddingManage/addNewAuction', { type: 'edit', id: SEEDED.draftPurchase })
  await app.sees('场次变更')
  await app.choose('公开起拍价：', '否')
  await app.choose('竞价方式：', '不公开竞价')
  expect(app.value('减价幅度')).toBe('')
  await app.fill('起拍报名数', '1.5')
  await app.sees('请输入正整数')
  await app.fill('起拍报名数', '3')
  // A colleague hides the start price meanwhile.
  session.terms.publicityStartPrice = 1
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更：公开起拍价 否')
  await app.tap('确定')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('场次变更成功')
  expect(session.terms).toMatchObject({ bidType: 1, publicityStartPrice: 0, startAuctionEnrollNum: 3, isSpecify: 0, remind })
  expect(session).toMatchObject({ files: [{}, {}], members: [{ userName: '沈丽华' }, {}, {}], dishes: [{ terms: { priceRange: null, taxRate: 6 } }, {}] })
})

test('a session without a deal starts again once its deposit is paid, and only once', async () => {
  const app = await startApp('13800000002')
  const session = (await loadSessions()).find(({ id }) => id === SEEDED.abortedSale)!
  // Some servers write 0 where nothing was estimated.
  Object.assign(session.dishes[0]!.terms, { estimatePrice: 0, estimateAttachment: null })
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  await app.fill('特别提醒', '价格已调整')
  await app.tap('确认')
  await app.tap('确定')
  const { type } = await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  expect(type).toBe('publish')
  expect(session).toMatchObject({ status: 0, terms: { remind: '价格已调整' }, signUps: [], files: [{}, {}] })
  // A server that says nothing has not said that it is paid.
  const mend = app.disturb('query_auction_session', { code: 200 })
  app.back()
  await app.pass(1000)
  await app.shows('pages/sellerCenter/auctionManage/restartAuction')
  mend()
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')

  app.disturb('cost_auction_publish_deposit_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结果待确认')
  app.back()
  await app.tap('确认')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('未看到结果，可能已经成功')
  expect(app.sent.filter((command) => command === 'auction_resubmit')).toHaveLength(1)
})

test('a session that was launched again stands as it was left, and can be changed, until its deposit is on its way', async () => {
  const app = await startApp('13800000002')
  const session = (await loadSessions()).find(({ id }) => id === SEEDED.abortedSale)!
  await app.open('pages/sellerCenter/auctionManage/index')
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  // Some servers launch it only with its deposit.
  for (const status of [SESSION.aborted, SESSION.draft, SESSION.depositDue]) {
    const remind = `价格已调整 ${status}`
    await app.fill('特别提醒', remind)
    await app.tap('确认')
    await app.tap('确定')
    await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
    expect(session.terms.remind).toBe(remind)
    session.status = status
    app.back()
    if (status !== SESSION.depositDue) await app.until(() => expect(app.value('特别提醒')).toBe(remind))
  }
  await app.shows('pages/sellerCenter/auctionManage/index')
})

test('what a colleague writes while the deposit waits is not undone', async () => {
  const app = await startApp('13800000002')
  const session = (await loadSessions()).find(({ id }) => id === SEEDED.abortedSale)!
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  await app.fill('特别提醒', '价格已调整')
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  session.terms.remind = '看样请提前预约'
  app.back()
  await app.until(() => expect(app.value('特别提醒')).toBe('看样请提前预约'))
})

test('who changes a session that he launches again, and is refused, hears nothing of it as news', async () => {
  const app = await startApp('13800000002')
  await loadSessions()
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  app.back()
  await app.fill('特别提醒', '价格已调整')
  const mend = app.disturb('publish_auction_session', { code: 500, mess: '系统繁忙' })
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('系统繁忙')
  mend()
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
})

test('a restart whose reply is lost goes on to its deposit', async () => {
  const app = await startApp('13800000002')
  const session = (await loadSessions()).find(({ id }) => id === SEEDED.abortedSale)!
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  app.lose('auction_resubmit')
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  await app.sees('交易金额：')
  expect(session.status).toBe(0)
})

test('a company that is known late for an auction company holds its new session itself', async () => {
  const app = await startApp('13800000005')
  const { useAppStore } = await import('@/store')
  useAppStore().forgetUser()
  await app.open('pages/sellerCenter/auctionManage/addNewAuction')
  await app.sees('拍卖公司：')
  expect(app.text()).not.toContain('江苏公信拍卖有限公司')
  await useAppStore().getCurrentRoleType()
  await app.sees('江苏公信拍卖有限公司')
})

test('who has no yard yet reads where he gets one', async () => {
  const app = await startApp('13800000002')
  app.disturb('query_warehouse_address', { code: 500, mess: '暂无相关信息' })
  await app.open('pages/sellerCenter/auctionManage/addNewAuction')
  await app.tap('请选择卖家料场')
  await app.sees('可在“我的”-“我的仓库”中新增')
})

test('a session that was being launched again can be launched after a reload', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/sellerCenter/auctionManage/restartAuction', { id: SEEDED.abortedSale })
  await app.fill('特别提醒：', '价格已调整')
  const anew = await startApp('13800000002', app.reload())
  await anew.sees('已恢复刚才填写的内容，请核对')
  await anew.lacks('已恢复')
  await anew.tap('确认')
  await anew.sees('是否确认提交')
  await anew.tap('确定')
  await anew.until(() => expect(anew.sent).toContain('auction_resubmit'))
})
