/*
 * Hands push events to handlePushMsg in the running app and checks which page opens, what is
 * requested and when a message has to wait. An event goes through a short delay, a check that the
 * user is free, then `jump_check` and the page itself. `app.sent` lists the requests and is
 * emptied before a step, so that earlier traffic doesn't count. Untapped events queue behind one
 * another, while tapped ones skip both the queue and the check.
 */
import { expect, test, vi } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp, type App } from '../../../tests/memory'
import { replace } from '../../../tests/simulated'

/**
 * Already read, so that opening it sends no `read` request first.
 */
async function message() {
  const { orderId } = (await import('../../../server/order/seeds')).seededOrders.toSeller
  return { payload: { todoMessage: JSON.stringify({ id: 1000, readerStatus: 1, jumpType: 'ORDER_ALL', orderId }) } }
}

test('a message opens its page, behind a mask once it is tapped; without a session it does nothing', async () => {
  const app = await startApp('13800000001')
  const [event, { handlePushMsg }] = await Promise.all([message(), import('./receive')])
  for (const tapped of [false, true]) {
    await app.open('pages/Home/Setting')
    // Holding the answer keeps the opening under way long enough to look for the mask, which is
    // why the handler isn't awaited.
    const answer = app.hold('jump_check')
    app.sent.length = 0
    void handlePushMsg({ ...event, tapped })
    // Passes the 200 milliseconds that every arrival waits before it opens anything.
    await vi.advanceTimersByTimeAsync(200)
    await app.until(() => expect(app.sent).toContain('jump_check'))
    await app.until(() => expect(app.text('.wait')).toBe(tapped ? '加载中...' : ''))
    answer()
    await app.shows('pages/sellerCenter/orderManage/detail')
  }

  const { expireSession } = await import('@/store/session')
  await app.open('pages/Register/index')
  expireSession()
  app.sent.length = 0
  // This can be awaited: without a token the handler returns before its delay and before any
  // request.
  await handlePushMsg({ ...event, tapped: true })
  expect(app.sent).toEqual([])
  await app.shows('pages/Register/index')
})

test('messages that arrive together open their pages in their order, one on top of the other', async () => {
  const app = await startApp('13800000001')
  const [{ handlePushMsg }, { seededOrders }, { stackAddresses }] = await Promise.all([import('./receive'), import('../../../server/order/seeds'), import('@/shell/stack')])
  const ids = [seededOrders.toSeller, seededOrders.toBuyer, seededOrders.unsigned].map(({ orderId }) => orderId)
  await app.open('pages/Home/Setting')
  // None is awaited, so their order rests on the handler's own queue. The three ids must then lie
  // on top of the stack in the order of arrival.
  for (const orderId of ids) void handlePushMsg({ payload: { todoMessage: JSON.stringify({ id: 1000, readerStatus: 1, jumpType: 'ORDER_ALL', orderId }) } })
  await app.until(() => expect(stackAddresses.value.slice(-3).map((address) => Number(/id=(\d+)/.exec(address)?.[1]))).toEqual(ids))
})

test('a notification only names its message: the page that it leads to is the one in the inbox', async () => {
  const app = await startApp('13800000001')
  const [{ handlePushMsg }, { inboxOf }] = await Promise.all([import('./receive'), import('../../../server/inbox')])
  const { id } = inboxOf(1).find(({ jumpType }) => jumpType === 'NEW')!
  // Has the id of a real inbox message but another address. For a push the address is looked up in
  // the inbox by id, so the withdrawal page must not open.
  const forged = { id, readerStatus: 1, jumpType: 'NEW', appJumpUrl: '/pages/sellerCenter/shopManage/withdraw?type=0' }
  void handlePushMsg({ payload: { todoMessage: JSON.stringify(forged) }, tapped: true })
  expect(await app.shows('pages/buyerCenter/biddingManage/auctionDetail')).toMatchObject({ id: '452' })

  // One that many others have followed is looked for by the user.
  inboxOf(1).unshift(...Array.from({ length: 50 }, (_, place) => ({ id: 9000 + place, msgType: '', jumpType: 'NONE', readerStatus: 1, updateTime: 0 })))
  // The fifty newer messages fill the one page of fifty that is searched. The id isn't found
  // there, so the inbox opens and the address in the event stays unused.
  void handlePushMsg({ payload: { todoMessage: JSON.stringify(forged) }, tapped: true })
  await app.shows('pages/Home/MsgList')
})

// Each case brings the user into a state that mayOpen must respect: a focused field, an open
// question, or a page that counts as engaged.
test.each<[string, (app: App) => Promise<unknown>]>([
  [
    'bids',
    async (app) => {
      const [dish] = (await import('../../../server/auctions')).findSession(SEEDED.runningSale).dishes
      await app.open('pages/AuctionCenter/dishDetail', { id: SEEDED.runningSale, dishId: dish!.id, type: 0 })
      await app.sees('出价器')
    },
  ],
  ['pays', (app) => app.open('pages/sellerCenter/shopManage/withdraw')],
  ['fills a form', (app) => app.open('pages/storeManage/add').then(() => app.fill('料场名称', '沙坪'))],
  ['waits for a code', (app) => app.open('pages/Home/UpdatePwd').then(() => app.smsCode())],
  ['types', (app) => app.open('pages/Home/UpdatePwd').then(() => document.querySelector<HTMLElement>('[placeholder=请输入新密码]')!.focus())],
  [
    'is asked something',
    (app) =>
      app
        .open('pages/Home/Setting')
        .then(() => app.tap('退出登录'))
        .then(() => app.sees('取消')),
  ],
])('a message waits as a notification while the user %s, and opens when he taps it', async (_, begin) => {
  const app = await startApp('13800000001')
  const [event, { handlePushMsg }] = await Promise.all([message(), import('./receive')])
  const shown: string[] = []
  // Collects the titles of notifications instead of showing them, with permission granted from the
  // start.
  class Shown extends EventTarget {
    static readonly permission = 'granted'
    static readonly requestPermission = async () => 'granted'
    constructor(title: string) {
      super()
      shown.push(title)
    }
  }
  replace(globalThis, 'Notification', Shown as unknown as typeof Notification)
  await begin(app)
  app.sent.length = 0
  void handlePushMsg({ ...event, title: '买家已付款' })
  await app.until(() => expect(shown).toEqual(['买家已付款']))
  // Waiting has to come before the server is asked, so no `jump_check` may have gone out.
  expect(app.sent).not.toContain('jump_check')
  // The user is still in the same state, but a tap is his own decision and overrides it.
  void handlePushMsg({ ...event, tapped: true })
  await app.shows('pages/sellerCenter/orderManage/detail')
})
