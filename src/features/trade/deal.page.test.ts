/*
 * Plays whole deals through the app's pages: buying from a listing, and supplying against a demand
 * with the consent and the agreement that a natural person needs. Each test starts the app for one
 * phone number, acts on the labels that a user sees, and then checks messages, pages, sent
 * commands or the server's own records. The server's modules are imported after the app has
 * started, and their records are read and changed directly. Steps within a test build on each
 * other, as each order or supply lowers what is left.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('a buyer buys at once: the order stands, its weight is taken, and a large one leads to the bond', async () => {
  const app = await startApp('13800000001')
  const { orders } = await import('../../../server/orders')
  const before = orders.length
  const order = async (weight: string) => {
    await app.fill('重量', weight)
    await app.choose('选择买家料场', '恒澄胥口堆场')
    // Nobody types the address: choosing the yard has to fill it in.
    expect(app.value('收货地')).toBe('江苏省苏州市吴中区胥口镇茅澄路215号3号门')
    await app.tap('立即下单')
    // The second tap must not order again; the count of orders below may grow by one only.
    await app.doubleTap('确定')
  }

  await app.open('pages/market/ImmediateOrder', { id: 1007 })
  // The stock is read from the page before the first order, so the later limits are reckoned from
  // it.
  const stock = Number(/上架量： ([\d.]+)/.exec(app.text())?.[1])
  await order('10')
  await app.sees('提交成功')
  await app.shows('pages/Home/index')
  expect(orders.length - before).toBe(1)
  // The new order is expected at the front of the list.
  expect(orders[0]).toMatchObject({ parties: [{ userId: 1 }, {}], lines: [{ resourceId: 1007, weight: 10 }] })

  await app.open('pages/market/ImmediateOrder', { id: 1007 })
  // The first order took 10, so the former stock is now 10 too much, and the message has to name
  // the lowered limit.
  await app.fill('重量', String(stock))
  await app.tap('立即下单')
  await app.sees(`重量不能超过${stock - 10}`)
  // Exactly what is left may still be ordered. This order leads to the bond page, where the one of
  // 10 led home.
  await order(String(stock - 10))
  expect(await app.shows('pages/sellerCenter/shopManage/performancePayment')).toEqual({ from: 'ImmediateOrder' })
  await app.sees('账户可用余额')
  app.back()
  await app.sees('离开后将无法在订单中补缴履约金')
  await app.tap('离开')
  await app.shows('pages/Home/index')
})

test('a natural person supplies against a demand once the consent has been read', async () => {
  const app = await startApp('13800000007')
  // A function, because the list of sent commands grows and is filtered afresh at each check.
  const sent = () => app.sent.filter((command) => /submit|check_(immediate|reverse)/.test(command))
  await app.open('pages/ShopCenter/index')
  await app.tap('立即供货', '苏州恒澄金属再生有限公司')
  await app.fill('供货重量', '12.5')
  await app.tap('提交报价')
  await app.sees('请输入发货地')
  await app.fill('卖家料场', '自家场地')
  await app.fill('发货地', '太仓市浏澄村12组')
  await app.tap('提交报价')
  await app.tap('确定')
  await app.sees('反向开票和代办税费同意证明')
  // One check came before the form opened, the other before the consent was shown. Nothing has
  // been submitted yet.
  expect(sent()).toEqual(['check_reverse_invoice', 'check_reverse_invoice'])
  // Nobody agrees to a price or a yard that came while he was reading.
  const { id } = await app.shows('pages/ShopCenter/resourceSubmit')
  const { findResource } = await import('../../../server/market')
  // Changes the server's record in place while the consent is open, so the form still holds the
  // old price and yard.
  Object.assign(findResource(Number(id))!, { price: 111, buyerMaterialName: '二号场' })
  await app.tap('同意并继续')
  await app.sees('内容已变更：价格 111.00元/吨、买家料场 二号场。')
  await app.tap('确定')
  // The agreement given to the old terms is void: the form has to be submitted and the consent
  // agreed to once more.
  await app.lacks('同意并继续')
  await app.tap('提交报价')
  await app.tap('确定')
  await app.tap('同意并继续')
  await app.sees('提交成功')
  expect(app.bodies.resource_submit).toContain('二号场')
  // The first two checks are skipped. The agreement that met changed terms sent none of these
  // commands, so only the second round shows up here.
  expect(sent().slice(2)).toEqual(['check_reverse_invoice', 'check_immediate_supply', 'resource_submit'])
  await app.shows('pages/ShopCenter/index')
})

test('who reads the consent loses nothing when the phone closes the app, and what may be his own supply is no news of others', async () => {
  const before = await startApp('13800000007')
  await before.open('pages/ShopCenter/index')
  await before.tap('立即供货', '苏州恒澄金属再生有限公司')
  await before.fill('供货重量', '60')
  await before.fill('卖家料场', '自家场地')
  await before.fill('发货地', '太仓市浏澄村12组')
  await before.tap('提交报价')
  await before.tap('确定')
  await before.sees('同意并继续')
  // The second start takes over what the first app left behind, as after a restart on the same
  // phone.
  const app = await startApp('13800000007', before.reload())
  await app.sees('已恢复刚才填写的内容')
  await app.tap('提交报价')
  await app.tap('确定')
  // The server carries out the command, but its reply does not arrive.
  app.lose('resource_submit')
  await app.tap('同意并继续')
  await app.sees('网络错误')
  await app.tap('同意并继续')
  // The lost supply has lowered the demand to 50, so the 60 in the form no longer fits. The
  // message first says that the earlier attempt may have succeeded.
  await app.sees('上次提交未收到结果，可能已经成功。内容已变更：重量不能超过50。')
})

test('a person who is not certified yet is asked for his agreement like any other', async () => {
  const app = await startApp('13800000008')
  await app.open('pages/ShopCenter/index')
  await app.tap('立即供货', '苏州运河边再生资源有限公司')
  await app.sees('自然人与买家会员首次交易需签署同意反向开票协议，是否去签署？')
})

test.each([
  ['signed', '苏州恒澄金属再生有限公司'],
  ['being signed', '苏州沙澄特钢有限公司'],
  ['none', '苏州运河边再生资源有限公司'],
  ['not told', '苏州恒澄金属再生有限公司'],
])('a natural person supplies as far as the agreement with the buyer allows: %s', async (state, buyer) => {
  const app = await startApp('13800000007')
  // A reply without data makes askAgreement return null. Only undefined or an unsigned state stops
  // maySupply, so the form opens.
  if (state === 'not told') app.disturb('check_reverse_invoice', { code: 200, mess: '', data: null })
  await app.open('pages/ShopCenter/index')
  await app.tap('立即供货', buyer)
  if (state === 'signed' || state === 'not told') expect(await app.shows('pages/ShopCenter/resourceSubmit')).toMatchObject({ type: 'list' })
  else if (state === 'being signed') await app.sees('存在签署中的同意反向开票协议，请签署后再执行此操作。')
  else {
    await app.tap('去签署')
    // The page reads its parameters as text: openSigning passes the number 30, and '30' arrives.
    expect(await app.shows('pages/contractManage/index')).toMatchObject({ templeteType: '30', buzNo: expect.stringMatching(/^FXKP/) })
    await app.tap('发起电子签章')
    await app.tap('提交')
    await app.tap('确定')
    await app.shows('pages/ShopCenter/index')
  }
})
