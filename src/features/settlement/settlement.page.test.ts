import { expect, test } from 'vitest'
import { photo, startApp } from '../../../tests/memory'
import type { SettlementLine } from '../../../server/orders'

const [buyer, seller] = ['13800000001', '13800000002']

test('signed goods, however dear, are settled with a corrected weight, confirmed by the other side, changed and confirmed again', async () => {
  const app = await startApp(buyer)
  const { unsettled: order } = (await import('../../../server/order/seeds')).seededOrders
  for (const line of order.receipts.flatMap(({ lines }) => lines)) Object.assign(line, { price: 150_000, type: null })
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('确认')
  await app.sees('请至少选择一条结算明细')
  await app.tap('全选')
  await app.fill('结算重量', '10')
  await app.fill('结算单价', '150000')
  await app.fill('其他扣罚金额', '100')
  app.back()
  await app.tap('继续填写')
  await app.tap('确认')
  await app.sees('是否确认发起结算？')
  await app.tap('确定')
  await app.sees('订单结算成功')
  await app.shows('pages/sellerCenter/orderManage/index')
  const sheet = order.settlements.at(-1)!
  expect(order.orderStatus).toBe(41)
  expect(sheet.lines[0]).toMatchObject({ settleWeight: 10, settlePrice: 150_000, othForfeit: 100 })

  await app.logIn(seller)
  const query = { id: order.orderId, orderUserType: 1 }
  await app.open('pages/sellerCenter/settlementMange/settleConfirm', query)
  await app.tap('通过')
  await app.tap('确定')
  await app.sees('请输入1-200字')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees('结算确认成功')
  expect(order.orderStatus).toBe(5)

  await app.open('pages/sellerCenter/settlementMange/index')
  await app.tap('修改结算', sheet.settlementNo)
  await app.shows('pages/market/UpdateOrderSettlement')
  await app.fill('结算重量', '9')
  await app.pick('上传图片', photo('复磅单'))
  await app.tap('修改结算')
  await app.tap('确定')
  await app.sees('订单结算修改成功')
  expect(order.orderStatus).toBe(42)

  await app.logIn(buyer)
  await app.open('pages/sellerCenter/settlementMange/settleConfirm', { ...query, orderUserType: 0 })
  await app.sees('变更前：')
  expect(document.querySelector('[aria-label="复磅单.jpg"]')).toBeTruthy()
  await app.tap('驳回')
  await app.fill('请输入内容', '重量不符')
  app.lose('update_settlement_confirm')
  await app.tap('确定')
  await app.sees('网络错误')
  await app.tap('确定')
  await app.sees('内容已变更：结算信息')
  expect([order.orderStatus, sheet.lines[0]!.settleWeight]).toEqual([5, 10])
})

test('a settlement whose reply was lost is not sent again without its lines', async () => {
  const app = await startApp(buyer)
  const { unsettled: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('全选')
  await app.fill('结算重量', '10')
  app.lose('settlement_order')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('网络错误')
  await app.tap('确认')
  await app.tap('再次提交')
  await app.sees('内容已变更，不能再操作。')
  expect(app.sent.filter((command) => command === 'settlement_order')).toHaveLength(1)
  // There is nothing to go on with.
  await app.tap('确定')
  app.back()
  await app.shows('pages/Home/index')
})

test('only what is ticked is settled, and only what is ticked is voided', async () => {
  const app = await startApp(seller)
  const { severalReceipts: order, overpaid } = (await import('../../../server/order/seeds')).seededOrders
  const { linesToSettle } = await import('../../../server/order/figures')
  const [first, ...others] = linesToSettle(order)
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 1 })
  await app.tap('选择物资1')
  first!.spec = '剪切料'
  order.receipts.reverse()
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更：规格 剪切料。')
  await app.tap('确定')
  // It stays where it was, though the server lists it last now.
  expect(document.querySelector('[aria-label=选择物资1][aria-checked=true]')).not.toBeNull()
  order.receipts.reverse()
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('订单结算成功')
  expect(linesToSettle(order)).toEqual(others)
  expect(order.settlements.at(-1)!.lines.map(({ receiptLineIds }) => receiptLineIds)).toEqual([[first!.id]])

  const sheet = overpaid.settlements[0]!
  const before = [...sheet.lines]
  await app.open('pages/market/UpdateOrderSettlement', { id: sheet.settleId, orderUserType: 1 })
  await app.tap('选择物资1')
  await app.tap('作废结算')
  await app.tap('确定')
  await app.sees('结算作废成功')
  expect(sheet.lines).toEqual(before.slice(1))
})

test('a sheet that a colleague has voided is changed no more', async () => {
  const app = await startApp(seller)
  const [sheet] = (await import('../../../server/order/seeds')).seededOrders.overpaid.settlements
  await app.open('pages/market/UpdateOrderSettlement', { id: sheet!.settleId, orderUserType: 1 })
  await app.fill('结算重量', '9')
  sheet!.lines = []
  await app.tap('修改结算')
  await app.tap('确定')
  await app.sees('内容已变更，不能再操作。')
  expect(app.sent).not.toContain('update_settlement')
})

test('what was sold as a whole keeps its price, which is read and not entered', async () => {
  const app = await startApp(buyer)
  const { unsettled: order } = (await import('../../../server/order/seeds')).seededOrders
  order.dishType = 1
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.until(() => expect(app.text()).toMatch(/结算单价： [\d.]+元/))
})

test('lines of one kind are merged, come back ticked when they are taken apart again, and are settled as a whole at the rates of the own shop', async () => {
  const app = await startApp(seller)
  const { severalReceipts: order } = (await import('../../../server/order/seeds')).seededOrders
  const { linesToSettle } = await import('../../../server/order/figures')
  const { findShop } = await import('../../../server/shops')
  findShop(502).taxConfig = JSON.stringify({ payment: {}, withholding: { addTax: 1, personalTax: 20 } })
  // One with more digits than a number holds.
  Object.assign(linesToSettle(order)[0]!, { id: '1798061043022178099' })
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 1 })
  await app.tap('汇总结算')
  await app.sees('请先勾选需要结算的明细')
  await app.tap('全选')
  const mended = app.disturb('query_wait_settle_merge')
  await app.tap('汇总结算')
  await app.sees('网络错误')
  await app.sees('全选')
  mended()
  await app.tap('汇总结算')
  await app.lacks('全选')
  await app.tap('按签收明细结算')
  await app.sees(`物资${linesToSettle(order).length}`)
  expect(document.querySelectorAll('.settle-lines [role=checkbox][aria-checked=true]')).toHaveLength(linesToSettle(order).length + 1)

  await app.tap('汇总结算')
  await app.lacks('全选')
  for (const line of linesToSettle(order)) line.price += 10
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更：结算金额')
  await app.tap('确定')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('订单结算成功')
  expect(linesToSettle(order)).toEqual([])
  const [{ settlePrice, handAmount }] = order.settlements.at(-1)!.lines as [SettlementLine]
  expect(handAmount! / settlePrice).toBeCloseTo(0.7916)
})

test('merged lines are settled with the weights that were typed, in whatever order and at whatever price they come again', async () => {
  const app = await startApp(buyer)
  const { severalReceipts: order } = (await import('../../../server/order/seeds')).seededOrders
  const { linesToSettle } = await import('../../../server/order/figures')
  linesToSettle(order)[1]!.breed = '剪切料'
  const { breed } = linesToSettle(order)[0]!
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('全选')
  await app.tap('汇总结算')
  await app.lacks('全选')
  await app.tap('按签收明细结算')
  await app.sees('全选')
  // Each stands where it stood.
  expect(document.querySelectorAll('.settle-lines > .card')[1]!.textContent).toContain('剪切料')
  await app.tap('汇总结算')
  await app.lacks('全选')
  await app.fill('结算重量', '9', '物资1')
  await app.tap('物资2')
  await app.fill('结算重量', '11', '物资2')
  linesToSettle(order)[1]!.price += 10
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  // Merged lines show no truck.
  order.bills[0]!.vehicles[0]!.vehicleNo = '苏E99999'
  await app.tap('确认')
  await app.sees('本次结算重量为20.0000')
  await app.tap('确定')
  await app.sees('订单结算成功')
  const weights = order.settlements.at(-1)!.lines.map((line) => [line.breed, line.settleWeight])
  expect(Object.fromEntries(weights)).toEqual({ 剪切料: 9, [breed]: 11 })
})

test('goods are settled at the rates of a shop that has answered, be it late', async () => {
  const app = await startApp(buyer)
  const { boughtFromPerson: order } = (await import('../../../server/order/seeds')).seededOrders
  const { findShop } = await import('../../../server/shops')
  findShop(501).taxConfig = JSON.stringify({ payment: {}, withholding: { personalTax: 20 } })
  const connect = app.disturb('shop_info_detail')
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('全选')
  await app.fill('结算单价', '2000')
  const send = async () => {
    await app.tap('确认')
    await app.tap('确定')
  }
  await send()
  await app.sees('网络错误')
  await app.pass(3000)
  connect()
  await send()
  await app.sees('代扣税额合计')
  await app.tap('确定')
  expect(app.sent).not.toContain('settlement_order')
  await send()
  await app.sees('订单结算成功')
  const [{ settleAmount, incomeTaxPaid }] = order.settlements.at(-1)!.lines as [SettlementLine]
  expect(incomeTaxPaid! / settleAmount).toBeCloseTo(0.2 / 1.01)
})

test.each([
  ['unsettled', '全选'],
  ['boughtFromPerson', '加载失败，点击重试'],
] as const)('from an address alone, only what may have taxes withheld waits to hear whether it has: %s', async (name, seen) => {
  const app = await startApp(buyer)
  const order = (await import('../../../server/order/seeds')).seededOrders[name]
  for (const reply of [null, { code: 500, mess: '系统繁忙' }, { code: 200, data: null }]) {
    app.disturb('query_settlement_detail', reply)
    await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
    await app.sees(seen)
  }
})

test.each([
  [41, 'settlement_order_confirm', '结算确认成功'],
  [undefined, 'update_settlement_confirm', '网络错误'],
  [42, 'update_settlement_confirm', '网络错误'],
] as const)('the order tells whether a change waits, or else the lines of one do: %s', async (orderStatus, command, said) => {
  const app = await startApp(seller)
  const { settledByBuyer: order } = (await import('../../../server/order/seeds')).seededOrders
  const { lines, changes, side } = order.settlements.at(-1)!
  changes.push({ side, status: 0, before: lines, after: lines, files: [] })
  app.disturb('update_settlement_confirm')
  await app.open('pages/sellerCenter/settlementMange/settleConfirm', { id: order.orderId, orderUserType: 1, orderStatus })
  await app.tap('通过')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees(said)
  expect(app.sent).toContain(command)
})

test('a change that leaves nothing of a sheet is agreed to as a change', async () => {
  const app = await startApp(buyer)
  const { settlementChanged: order } = (await import('../../../server/order/seeds')).seededOrders
  const sheet = order.settlements.find(({ changes }) => changes.length)!
  const { side } = Object.assign(sheet.changes.at(-1)!, { after: [] })
  await app.logIn([seller, buyer][side]!)
  await app.open('pages/sellerCenter/settlementMange/settleConfirm', { id: order.orderId, orderUserType: 1 - side })
  await app.sees('变更后：')
  await app.tap('通过')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees('结算变更确认成功')
  expect(sheet.lines).toEqual([])
})

test('whichever truck was settled as a sum, the first line is the open one afterwards', async () => {
  const app = await startApp(buyer)
  const { severalReceipts: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('选择物资3')
  await app.tap('汇总结算')
  await app.lacks('全选')
  await app.tap('按签收明细结算')
  await app.sees('全选')
  const heads = [...document.querySelectorAll('.settle-lines .fold')]
  expect(heads.map((head) => head.getAttribute('aria-expanded'))).toEqual(['true', 'false', 'false'])
})

test('a corrected weight comes back from a reload, though the lines have been stored anew', async () => {
  const app = await startApp(seller)
  const { settledByBuyer: sheet } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/UpdateOrderSettlement', { id: sheet.settlements[0]!.settleId, orderUserType: 1 })
  await app.fill('结算重量', '9')
  const anew = await startApp(seller, app.reload())
  const { settledByBuyer: order } = (await import('../../../server/order/seeds')).seededOrders
  for (const line of order.receipts.flatMap(({ lines }) => lines)) line.id += 5000
  for (const line of order.settlements[0]!.lines) line.receiptLineIds = line.receiptLineIds.map((id) => id + 5000)
  await anew.sees('已恢复刚才填写的内容')
  expect(Number(anew.value('结算重量'))).toBe(9)
})
