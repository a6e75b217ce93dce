/*
 * Plays a settlement through from both sides on one seeded transport, switching logins in the same
 * app. The carrier's first settlement meets a network failure and is then refused, the second is
 * agreed, and a later change needs the shipper's consent again. Each part builds on the state that
 * the one before has left, so their order matters.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const [shipper, carrier] = ['13800000001', '13800000004'] as const

test('a carrier settles the freight, the shipper sends it back and then agrees; a later change needs him again', async () => {
  const app = await startApp(carrier)
  const { lumpSum: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const { quoteId, billId: id } = transport
  // An odd cent, to show later how the sum is divided between the two lines.
  Object.assign(transport.items[0]!, { quoteAmount: 2400.01 })

  let vouchers = 0
  // Leaves the shipper logged in, so the carrier has to log in again after each call. The
  // shipper's pages go by the bill's id, the carrier's by the quote's. An empty opinion is tried
  // first and must be refused.
  const answer = async (page: 'settleConfirm' | 'settleUpdateConfirm', verdict: '通过' | '驳回', opinion: string) => {
    await app.logIn(shipper)
    await app.open(`pages/waybill/${page}`, { id })
    await app.sees(verdict)
    // Counted before the verdict, which leads away from the page. Tiles on the terms card are left
    // out, since they are not the settlement's vouchers.
    vouchers = document.querySelectorAll(`[data-page="pages/waybill/${page}"] .card:not(.terms-card) .tile`).length
    await app.tap(verdict)
    // One sum was agreed for all: the contract names no price a ton.
    if (verdict === '通过') {
      await app.sees('结算单价、合同单价不一致')
      await app.tap('确定')
    }
    await app.sees('意见：')
    await app.tap('确定')
    await app.sees('请输入1-200字')
    await app.fill('请输入内容', opinion)
    await app.tap('确定')
    await app.shows('pages/waybill/index')
  }

  await app.open('pages/waybill/settle', { id: quoteId, type: 0 })
  await app.fill('押车费：', '200')
  // A whole price may come to more a ton than a price a ton can be.
  await app.type('金额：', '40000')
  await app.pick('上传图片', ...['凭证一.jpg', '凭证二.jpg'].map((name) => new File(['凭证'], name, { type: 'image/jpeg' })))
  // Given no answer to send, disturb makes the call fail as a network error until connect is
  // called.
  const connect = app.disturb('settle_dlvy_bill')
  await app.tap('提交')
  await app.sees('结算单价、合同单价不一致')
  await app.tap('确定')
  await app.sees('网络错误')
  connect()
  // What was typed goes as a text, what follows from it as a number.
  expect(app.bodies.settle_dlvy_bill).toMatch(/"settleAmount":"40000".*"settlePrice":1236.86/)
  // Nothing is typed again: the form must have survived the failure.
  await app.tap('提交')
  await app.tap('再次提交')
  await app.sees('结算成功')
  // The fee of 200 falls on the first line alone: 40000 + 200 = 40200.
  expect(transport.settlements[0]).toMatchObject({ status: 0, files: [{}, {}], lines: [{ settleAmount: 40000, depositFare: 200, settleTotalAmount: 40200 }, { depositFare: 0 }] })

  await answer('settleConfirm', '驳回', '押车费没有凭证')
  // Both pictures that the carrier picked have reached the shipper.
  expect(vouchers).toBe(2)
  expect(transport.status).toBe(3)

  await app.logIn(carrier)
  await app.open('pages/waybill/settle', { id: quoteId, type: 0 })
  await app.sees('运输单价：')
  // Puts the shown price back in as a typed one. The contract's sum must survive that to the cent:
  // 1200.01 + 1200 = 2400.01.
  await app.fill('运输单价：', app.value('运输单价：'))
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结算成功')
  expect(transport.settlements.at(-1)!.lines.map(({ settleAmount }) => settleAmount)).toEqual([1200.01, 1200])
  await answer('settleConfirm', '通过', '同意')
  expect(transport.status).toBe(5)

  await app.logIn(carrier)
  await app.open('pages/waybill/settle', { id: quoteId, type: 1 })
  await app.sees('运单结算变更')
  await app.fill('运输单价：', '40')
  await app.fill('押车费：', '300')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结算变更成功')
  await answer('settleUpdateConfirm', '通过', '按实际单价')
  // toMatchObject also compares the length of arrays, so only two settlements may remain although
  // three were sent.
  expect(transport).toMatchObject({ status: 5, settlements: [{ status: 3 }, { status: 1, lines: [{ settlePrice: 40 }, {}] }] })
})
