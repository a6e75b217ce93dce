import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const [buyer, seller] = ['13800000001', '13800000002']

/** What lies on all accounts, and what the platform has earned: no payment makes or loses money. */
async function allMoney() {
  const { accounts, movements } = await import('../../../server/bank')
  const lying = accounts.flatMap(({ purses }) => Object.values(purses))
  const left = movements.map(({ from, to, amount }) => (from ? 0 : -amount) + (to ? 0 : amount))
  const balances = [101, 102].map((id) => accounts.find(({ owner }) => owner.companyId === id)!.purses.usable)
  return { sum: [...lying, ...left].reduce((total, amount) => total + amount, 0).toFixed(2), balances }
}

/** Invoiced and not paid in full, with nothing waiting to be released. */
async function findUnpaid() {
  const [{ orders }, { flagsOf }] = await Promise.all([import('../../../server/orders'), import('../../../server/order/rules')])
  return orders.find((order) => {
    const flags = flagsOf(order, 0)
    const isOurs = order.parties[0].companyId === 101 && order.parties[1].companyId === 102
    return isOurs && order.orderStatus === 8 && order.orderType !== 2 && flags.showStartPay === 'Y' && flags.showPayConfirm !== 'Y'
  })!
}

test('a balance is deposited, released to the seller with its fee, and the sums agree at every step', async () => {
  const app = await startApp(buyer)
  const order = await findUnpaid()
  const before = await allMoney()
  await app.open('pages/sellerCenter/shopManage/balancePayment', { info: JSON.stringify({ resourceCodeList: [order.orderCode] }), type: 0 })
  await app.fill('交易金额', '999999999')
  await app.tap('提交')
  await app.sees('交易金额不能大于订单待付金额')
  await app.fill('交易金额', '1000.5')
  await app.tap('提交')
  await app.sees('是否确认提交信息?')
  await app.tap('确定')
  await app.sees('尾款缴纳指令已发出，请等待银行处理结果或稍后在交易明细中查询')
  await app.sees('缴纳成功')
  await app.sees('1,000.50元')
  const deposited = await allMoney()
  expect(deposited.sum).toBe(before.sum)
  expect(before.balances[0]! - deposited.balances[0]!).toBeCloseTo(1000.5)

  await app.open('pages/sellerCenter/shopManage/paymentConfirm', { info: JSON.stringify({ orderId: order.orderId }), type: 0 })
  await app.tap('全选')
  await app.sees('服务费： 1.00元')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('操作成功')
  const released = await allMoney()
  expect(released.sum).toBe(before.sum)
  expect(released.balances[1]! - deposited.balances[1]!).toBeCloseTo(1000.5)
})

test('a lost reply is no failure: the user is led to the movements, and cannot pay again', async () => {
  const app = await startApp('13800000003')
  await app.open('pages/sellerCenter/shopManage/shopCreditpayment')
  await app.sees('3,000.00元')
  app.disturb('cost_shop_faith_bank_account')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结果还不确定')
  expect(document.querySelector('.payment-page')).toBeNull()
})

test('a refusal says why, and the bank refuses what the account does not have', async () => {
  const app = await startApp(seller)
  await app.open('pages/sellerCenter/shopManage/performancePayment', { info: JSON.stringify({ amt: 150, resourceCodeList: ['DD1'] }) })
  await app.sees('1.50元')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳失败')
  await app.sees('该订单不存在')
})
