/*
 * Plays through what a side does with an order in the whole app: sending, withdrawing and
 * answering a contract, confirming an order, changing quality pictures and writing an order by
 * hand. Each test starts the app, takes a seeded order from the server's modules and works the
 * pages as a user would. What counts in the end is the server's own record, which the tests read
 * directly and sometimes change behind the page's back. Replies are held, replaced or lost to
 * reach the moments in which pages and contract could drift apart.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

/**
 * The index is the side: 0 the buyer, 1 the seller. `1 - side` therefore gives the other one.
 */
const accounts = ['13800000001', '13800000002'] as const

/** Known again by its size. */
const photo = (size: number) => new File(['x'.repeat(size)], `${size}.png`)

test.each([
  [0, '买家', '同意', 3],
  [1, '卖家', '拒绝', 32],
] as const)('side %i takes its contract back and photographs it anew; the other side answers "%s… %s"', async (side, name, answer, status) => {
  const app = await startApp(accounts[side])
  const { unsigned: order } = (await import('../../../server/order/seeds')).seededOrders
  const from = { id: order.orderId, orderUserType: side }
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: side, tabIndex: 2 })

  await app.open('pages/sellerCenter/orderManage/contractUpload', from)
  await app.tap('提交')
  await app.sees('请上传合同信息！')
  await app.pick('上传合同', photo(1), photo(2))
  await app.until(() => expect(app.text()).toContain('2/10'))
  // Leaving with two photos picked must ask first; 继续填写 keeps them, so the double tap that follows
  // still sends both.
  app.back()
  await app.tap('继续填写')
  await app.doubleTap('提交')
  await app.sees('提交成功')
  await app.shows('pages/sellerCenter/orderManage/index')
  // A file that belongs to the order but not to this contract. It goes in as a batch of its own
  // and must outlast the withdrawal and the new upload.
  const other = { ...order.contract!.file, id: 1, name: 'contract-2026.png' }
  order.files.push([other])
  // The first photo becomes the contract itself, the rest are filed with the order as one batch:
  // size 1 here, size 2 there.
  expect(order).toMatchObject({ orderStatus: 34, contract: { side, file: { size: 1 } }, files: [[{ size: 2 }], [other]] })

  await app.tap('撤销合同', order.orderCode)
  await app.tap('确定')
  await app.sees('撤销合同成功')
  await app.tap('上传合同', order.orderCode)
  await app.sees('请上传盖有买卖双方合同章')
  await app.pick('上传合同', photo(3), photo(4), photo(5))
  await app.until(() => expect(app.text()).toContain('3/10'))
  // The old page cannot be removed at the first try. The form has to stay usable, so that a second
  // 提交 finishes the job.
  const calm = app.disturb('remove_order_files', { code: 500, mess: '系统繁忙' })
  await app.tap('提交')
  await app.sees('系统繁忙')
  calm()
  await app.tap('提交')
  await app.shows('pages/sellerCenter/orderManage/index')
  // The page of size 2 is gone and the foreign file is still there. Of the new photos 4 and 5 form
  // the batch, as 3 is the contract.
  expect(order.files).toMatchObject([[other], [{ size: 4 }, { size: 5 }]])

  await app.logIn(accounts[1 - side]!)
  // The other side can answer even while the further pages fail to load, and gets them by a retry.
  const mend = app.disturb('query_sys_attach_detail', { code: 403, mess: '没有操作权限' })
  await app.open('pages/sellerCenter/orderManage/contractConfirm', { ...from, orderUserType: 1 - side })
  await app.sees(answer)
  mend()
  await app.tap('合同其余页加载失败，点击重试')
  await app.sees('订单附件')
  // Three pages of the contract (sizes 3, 4 and 5), then the one foreign file under 订单附件.
  expect([...document.querySelectorAll('[data-page]:last-child .u-m-upload')].map(({ children }) => children.length)).toEqual([3, 1])
  await app.tap(answer)
  await app.sees(`是否确认${answer}${name}上传的合同信息?`)
  await app.tap('确定')
  await app.shows('pages/sellerCenter/orderManage/index')
  // Agreement leads to status 3, refusal back to 32, where a contract can be sent anew.
  expect(order.orderStatus).toBe(status)
})

// The last columns are the status on the server and the page that follows. Confirming leads to 32
// and the payment, except for the order entered by hand, which goes straight to 3 and its detail;
// a refusal ends at 99.
test.each([
  [0, 'toBuyer', '买家订单确认', '订单确认成功', 32, 'pages/sellerCenter/shopManage/performancePayment'],
  [0, 'toBuyer', '买家订单拒绝', '订单已拒绝', 99, 'pages/sellerCenter/orderManage/detail'],
  [0, 'byHandToBuyer', '买家订单确认', '订单确认成功', 3, 'pages/sellerCenter/orderManage/detail'],
  [1, 'toSeller', '卖家订单确认', '订单确认成功', 32, 'pages/sellerCenter/shopManage/performancePayment'],
] as const)('side %i, %s: "%s" is answered once, however it is tapped, and leads on', async (side, name, answer, told, status, page) => {
  const app = await startApp(accounts[side])
  const { [name]: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/sellerCenter/orderManage/orderConfirm', { id: order.orderId, orderUserType: side })
  await app.doubleTap(answer)
  // The server acts at once and only its reply is held. So the status changes first, `back` is
  // tried while the page still waits, and the reply must lead on all the same.
  const letGo = app.hold('confirm_order')
  await app.doubleTap('确定')
  await app.until(() => expect(order.orderStatus).toBe(status))
  app.back()
  letGo()
  await app.sees(told)
  await app.shows(page)
  // Two double taps, on the answer and on 确定, may send a single command.
  expect(app.sent.filter((command) => command === 'confirm_order')).toHaveLength(1)
})

test('quality pictures are kept as a whole: some come, all can go', async () => {
  const app = await startApp(accounts[0])
  const { settledBySeller: order } = (await import('../../../server/order/seeds')).seededOrders
  const upload = { id: order.orderId, orderUserType: 0 }
  expect(order.qualityChecks).toHaveLength(1)
  await app.open('pages/sellerCenter/orderManage/uploadCheck', upload)
  await app.pick('上传图片', photo(1))
  // One picture is there from the start, so the new one makes two.
  await app.until(() => expect(app.text()).toContain('2/15'))
  await app.tap('提交')
  await app.shows('pages/Home/index')
  expect(order.qualityChecks).toHaveLength(2)

  await app.open('pages/sellerCenter/orderManage/uploadCheck', upload)
  // Removing every picture must be saved as an empty list, not taken for nothing to send.
  for (const { name } of order.qualityChecks) await app.tap(`删除${name}`)
  await app.tap('提交')
  await app.shows('pages/Home/index')
  expect(order.qualityChecks).toEqual([])
})

// In the last row the server confirms without data. With no order to show, the app goes to the
// home page instead of the detail.
test.each([
  [0, '卖家', '买家', '采购', { taxRate: 13 }],
  [1, '买家', '卖家', '销售', { taxRate: 13 }],
  [0, '卖家', '买家', '采购', null],
] as const)('side %i enters an order with a %s by hand and finds it as it was written', async (side, other, own, deal, terms) => {
  const app = await startApp(accounts[side])
  await app.open('pages/market/CreateContract', { orderUserType: side })
  await app.fill(`${other}名称`, '宜兴建华铸造厂')
  await app.fill('联系方式', '13912345678')
  if (side === 0) await app.choose('税率', '13%')
  await app.choose('请选择品名', '重型折旧废钢')
  await app.fill('规格', '厚≥6mm')
  await app.choose(`选择${own}料场`, side === 0 ? '恒澄胥口堆场' : '瑞丰汾湖料场')
  await app.fill(`${other}料场`, '熔炼一车间')
  await app.fill(side === 0 ? '发货地' : '收货地', '宜兴市工业路3号')
  await app.fill('重量', '2.5')
  await app.fill(`${deal}单价`, '2100')
  // 2.5 × 2100 = 5250, worked out by the form with two decimals.
  expect(app.value(`${deal}金额`)).toBe('5250.00')
  // The server may not say which one it has become.
  if (!terms) app.disturb('save_contract', { code: 200, mess: '', data: null })
  await app.doubleTap('确认')
  await app.doubleTap('确定')
  if (!terms) return void (await app.shows('pages/Home/index'))
  await app.shows('pages/sellerCenter/orderManage/detail')
  await app.sees('宜兴建华铸造厂')
  await app.sees('5,250.00元')
  const { orders } = await import('../../../server/orders')
  // The new order stands first. Its type is 2 when the buyer wrote it and 3 when the seller did.
  expect(orders[0]).toMatchObject({ orderType: 2 + side, orderStatus: 3, ...terms })
  // The order that was there before must not have taken on the new partner's name.
  expect(orders[1]!.parties[1 - side]!.name).not.toBe('宜兴建华铸造厂')
})

test('who can ask for no earlier pages sends his contract all the same', async () => {
  const app = await startApp(accounts[0])
  const { unsigned: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/sellerCenter/orderManage/contractUpload', { id: order.orderId, orderUserType: 0 })
  await app.pick('上传合同', photo(1), photo(2))
  // Asking for earlier pages fails from here on, which must not keep the contract from being sent.
  app.disturb('query_sys_attach_detail', { code: 500, mess: '暂无相关信息' })
  await app.until(() => expect(app.text()).toContain('2/10'))
  // It arrives, though nobody hears of it.
  app.lose('upload_order_contract_attachment')
  await app.tap('提交')
  await app.sees('网络错误')
  await app.tap('提交')
  await app.sees('可能已经成功')
  // The second 提交 has to warn instead of sending blindly. One batch with one page proves that
  // nothing was filed twice.
  expect(order).toMatchObject({ contract: { file: { size: 1 } }, files: [[{ size: 2 }]] })
})

test('a contract that the other side has sent meanwhile keeps its pages', async () => {
  const app = await startApp(accounts[0])
  const { unsigned: order } = (await import('../../../server/order/seeds')).seededOrders
  const { paper } = await import('../../../server/papers')
  await app.open('pages/sellerCenter/orderManage/contractUpload', { id: order.orderId, orderUserType: 0 })
  await app.pick('上传合同', photo(1), photo(2))
  await app.until(() => expect(app.text()).toContain('2/10'))
  const [first, second] = ['1', '2'].map((page) => paper(`contract-${order.orderId}-${page}`, [], '卖家'))
  // The seller's contract gets in while the buyer's form is open, with its first page as the
  // contract and its second as the batch.
  Object.assign(order, { orderStatus: 34, contract: { side: 1, file: first }, files: [[second]] })
  await app.tap('提交')
  await app.sees('内容已变更：状态')
  await app.tap('确定')
  await app.tap('提交')
  // The buyer goes on in spite of the notice and is refused. Only the pages he has just filed may
  // be taken back, so the seller's batch has to remain.
  await app.until(() => expect(app.sent).toContain('remove_order_files'))
  await app.sees('状态已变更')
  expect(order).toMatchObject({ contract: { side: 1 }, files: [[second]] })
})

// The further pages reach the order before the contract does, so a refused contract would leave
// them behind. They are removed after a clear refusal, but must stay when the reply is lost, since
// the contract may have arrived.
test('pages of a contract that the server refuses lie with no order', async () => {
  const app = await startApp(accounts[0])
  const { unsigned: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/sellerCenter/orderManage/contractUpload', { id: order.orderId, orderUserType: 0 })
  await app.pick('上传合同', photo(1), photo(2))
  await app.until(() => expect(app.text()).toContain('2/10'))
  const mend = app.disturb('upload_order_contract_attachment', { code: 500, mess: '订单已锁定' })
  await app.tap('提交')
  await app.sees('订单已锁定')
  await app.until(() => expect(app.sent).toContain('remove_order_files'))
  // The removal may still be running when the message shows, hence the wait.
  await app.until(() => expect(order.files).toEqual([]))
  mend()
  // It arrives, though nobody hears of it: the other side has all pages.
  app.lose('upload_order_contract_attachment')
  await app.tap('提交')
  await app.sees('网络错误')
  await app.tap('提交')
  await app.sees('可能已经成功')
  expect(order).toMatchObject({ orderStatus: 34, files: [[{ size: 2 }]] })
})
