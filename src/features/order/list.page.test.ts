/*
 * Drives the order list through the running app, by taps and by the text on the page. The seeded
 * orders are the very objects the server answers from, so a test can read from them what a command
 * did, or alter them behind the client's back to see whether the list asks again. Each test starts
 * an app of its own and waits for rows before it relies on them.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const list = 'pages/sellerCenter/orderManage/index'

test('a buyer finds an order, withdraws it, and sees that in its place', async () => {
  const app = await startApp('13800000001')
  await app.open(list, { orderUserType: 0, tabIndex: 1 })
  await app.until(() => expect(app.rows().length).toBeGreaterThan(3))

  const { toSeller: order } = (await import('../../../server/order/seeds')).seededOrders
  // Counted before the withdrawal, since the list must afterwards be exactly one row shorter.
  const places = app.rows().length
  await app.tap('撤销', order.orderCode)
  await app.sees('是否确认撤销该订单?')
  await app.tap('确定')
  await app.sees('撤销订单成功')
  await app.until(() => expect(app.rows()).toHaveLength(places - 1))
  // Read from the server's own object, so the withdrawal is known to have arrived there and not
  // just to have emptied a row.
  expect(order.orderStatus).toBe(98)

  await app.tap('已作废')
  await app.tap('筛选')
  await app.fill('订单编号', order.orderCode)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toEqual([expect.stringMatching(`${order.orderCode}.*查看详情`)]))
  await app.lacks('查询')
  await app.tap('筛选')
  await app.tap('重置')
  await app.until(() => expect(app.rows().length).toBeGreaterThan(1))
})

test('what nobody has signed yet is closed in its own way', async () => {
  const app = await startApp('13800000001')
  await app.open(list, { orderUserType: 0, tabIndex: 2 })
  await app.sees('合同发起后，签署请到“我的电子签章”的“合同记录”，选“所有合同”')
  await app.tap('关闭订单')
  await app.tap('确定')
  await app.sees('订单关闭完成')
  // The success message does not tell which command ran; the names of those sent do.
  expect(app.sent).toContain('close_wait_sign_order')
})

test('the list asks again after an order was changed on a page above, and only then', async () => {
  const app = await startApp('13800000002')
  await app.open(list, { orderUserType: 1, tabIndex: 1 })
  await app.until(() => expect(app.rows().length).toBeGreaterThan(0))
  const [{ seededOrders }, { refuse_order }] = await Promise.all([import('../../../server/order/seeds'), import('../../commands/order')])
  const { toSeller: order, toBuyer: other } = seededOrders

  await app.tap('查看详情', order.orderCode)
  await app.shows('pages/sellerCenter/orderManage/detail')
  // Changed on the server's object without any command from the client. A list that asked again on
  // return would show CHANGED, so its absence proves that looking at an order alone reloads
  // nothing.
  order.orderCode = 'CHANGED'
  app.back()
  await app.shows(list)
  expect(app.text()).not.toContain('CHANGED')

  await app.tap('查看详情')
  await app.shows('pages/sellerCenter/orderManage/detail')
  // This goes through the client's own command, which is what makes the list ask again. It then
  // shows the earlier CHANGED as well and no longer holds the refused order.
  await refuse_order({ id: other.orderId, orderUserType: 1 })
  app.back()
  await app.sees('CHANGED')
  expect(app.text()).not.toContain(other.orderCode)

  await app.tap('订单确认', 'CHANGED')
  await app.tap('卖家订单确认')
  // The order changes once more while its confirmation is open, so 确定 is answered with 内容已变更.
  // After going back, the list must show the new code all the same.
  order.orderCode = 'ANOTHER'
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  app.back()
  await app.shows(list)
  await app.sees('ANOTHER')
})

test('only who acts for a certified company enters an order by hand', async () => {
  const app = await startApp('13800000001')
  await app.open(list, { orderUserType: 0 })
  // The bar above the page stays free while the server looks who he is.
  await app.doubleTap('新增')
  expect(await app.shows('pages/market/CreateContract')).toEqual({ orderUserType: '0' })
  // One step back has to reach the list. Had the double tap opened the form twice, a second form
  // would still lie here.
  app.back()
  await app.shows(list)

  await app.logIn('13800000007')
  await app.open(list, { orderUserType: 1 })
  // Waiting for rows first makes sure that 新增 is missing from a loaded page, not from one still
  // being built.
  await app.until(() => expect(app.rows().length).toBeGreaterThan(0))
  await expect(app.tap('新增')).rejects.toThrow('"新增" is not there')
})
