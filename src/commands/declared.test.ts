// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { user_detail } from './account'
import { query_auction_detail } from './auction'
import { getBankList, query_car_type } from './dictionary'
import { e_sign_info_use_info } from './esign'
import { query_dlvy_quote_detail, save_dlvy_receipt_info } from './freight'
import { check_invoice } from './invoice'
import { resource_detail } from './market'
import { page_order, query_invoice_detail, query_order_detail } from './order'
import { cost_retainage_amount_bank } from './payment'

/**
 * Takes the place of `fetch` for all tests here. It has no answer of its own, so `reads` must be
 * called once before each command.
 */
const post = vi.fn<typeof fetch>()
vi.stubGlobal('fetch', post)
// Commands that need a session throw before they post when there is no token.
beforeEach(() => localStorage.setItem('token', 'T'))

/**
 * Queues the reply to the next request. Code 200 gets it past `judge`, and each request needs a
 * new `Response` because a body can be read only once.
 */
const reads = (data: unknown) => post.mockResolvedValueOnce(new Response(JSON.stringify({ code: 200, data, timeStamp: '1798061043022' })))

// Each row holds what the server sends and what the caller reads. A text becomes a number only
// where nothing is lost: the 13 digits of a time fit, but 1798061043022178099 is beyond
// 9007199254740991, the largest safe integer, and "013" would lose its zero, so both stay texts.
test.each([
  ['an id', { orderId: '1002' }, { orderId: 1002 }],
  ['an id that is too long for a number', { orderId: '1798061043022178099' }, { orderId: '1798061043022178099' }],
  ['a time', { createTime: '1798061043022' }, { createTime: 1_798_061_043_022 }],
  ['an amount', { sumAmt: '123456789012.34' }, { sumAmt: 123_456_789_012.34 }],
  ['a weight of nothing', { orderWeight: '0E-8' }, { orderWeight: 0 }],
  ['what may be a number or a text', { orderAmount: '2400.50', payAmount: '013' }, { orderAmount: 2400.5, payAmount: '013' }],
  ['a code', { deliveryType: '0', showClose: 'Y' }, { deliveryType: 0, showClose: 'Y' }],
  ['a text that only looks like a number', { orderCode: '0012' }, { orderCode: '0012' }],
  ['a number where a text is declared', { orderCode: 12 }, { orderCode: '12' }],
  ['what is left out', {}, { orderCode: '', settleCompanyId: null, sumAmt: null }],
  ['what is empty', { orderCode: null, sumAmt: '' }, { orderCode: '', sumAmt: null }],
  ['what nobody declares', { weather: '12' }, { weather: '12' }],
])('a reply holds what its type declares: %s', async (_, sent, read) => {
  reads({ list: [sent] })
  const { data } = await page_order({} as never)
  // Only the fields named in the row are compared, so defaults filled in for other declared fields
  // do not matter.
  expect(data.list![0]).toMatchObject(read)
})

test.each<[sent: object, ask: (data: never) => Promise<{ data: unknown }>]>([
  [{ senderId: 9007, userId: '12', sealType: '2' }, e_sign_info_use_info],
  [{ orderId: '1798061043022' }, cost_retainage_amount_bank],
  [{ orderInvoiceDetailList: [{ invoiceAmount: '1234.50' }] }, query_invoice_detail],
  [{ invoiceInfos: [{ invoiceAmount: '1234.50' }] }, check_invoice],
  [{ weight: '12.5000', minTradeWeight: 1, maxTradeWeight: '10.50', num: '3' }, resource_detail],
])('what is only read, or goes back, stays as it came: %j', async (sent, ask) => {
  reads(sent)
  // The comparison is strict about types: "1234.50" turned into 1234.5 would fail.
  expect((await ask({} as never)).data).toMatchObject(sent)
})

// The last column is what a single attachment is read as; null means that it counts as no file.
test.each([
  ['an empty text', '', null],
  ['a file with neither id nor address', { id: 0, name: '', path: null }, null],
  ['a file without any field', {}, null],
  ['a file without an address', { id: '8' }, { id: 8, name: '', path: '' }],
])('%s', async (_, sent, read) => {
  // The same file is sent twice, as a field of its own and as an entry of a list, since the two
  // treat a missing file differently.
  reads({ orderAO: { buyerCompanySysAttachment: sent, contractAttachmentList: [sent, { id: 9 }] } })
  // An array must match in length, so this also proves that a file read as null is dropped from
  // the list, leaving only the one with id 9.
  expect((await query_order_detail({} as never)).data).toMatchObject({
    orderAO: { buyerCompanySysAttachment: read, contractAttachmentList: [...(read ? [read] : []), { id: 9 }] },
  })
})

test('what is not told changes nothing that is known', async () => {
  reads({ userName: null, companyName: null, taxRate: '3' })
  const { data } = await user_detail({ mobile: '' })
  // Spreading `data` over known values overwrites with every key it has, even one that is
  // undefined. So `userName`, sent as null, must be missing from `data` altogether, while
  // `companyName` must be there as null to clear the old value.
  expect({ userName: '许建军', shopId: 7, companyName: '恒澄', taxRate: 13, ...data }).toEqual({
    userName: '许建军',
    shopId: 7,
    companyName: null,
    taxRate: 3,
  })
})

test('what a record came without does not go back with its copy, unless somebody has filled or emptied it', async () => {
  reads({ receiptVehicleList: [{ id: '7', vehicleNo: '苏B1', driver: null }] })
  const { data } = await query_dlvy_quote_detail({ id: 1 })
  // The spread makes a new object, as an edit would, with `weight` and `remark` set by hand.
  const receipt = { ...data!.receiptVehicleList[0]!, weight: '31.2', remark: '' }
  expect(receipt).toMatchObject({ driver: null, phone: null, sysAttachment: [] })
  reads(null)
  await save_dlvy_receipt_info({ dlvyReceiptInfoListDTOList: [receipt] } as never)
  const { data: sent } = JSON.parse(String(post.mock.lastCall![1]!.body)) as { data: unknown }
  // `phone` and `sysAttachment` were only defaults and are left out. `driver` stays because the
  // server itself sent null, and `remark` because it was set, though to an empty text.
  expect(sent).toEqual({ dlvyReceiptInfoListDTOList: [{ id: 7, vehicleNo: '苏B1', driver: null, weight: '31.2', remark: '' }] })
})

test('records within records, lists that are missing, tables by name, and replies without a record', async () => {
  reads({ orderAO: { orderItemAOList: [{ id: '7' }], buyerCompanySysAttachment: { id: '8', name: null } } })
  const { data } = await query_order_detail({} as never)
  expect(data!.orderAO).toMatchObject({ orderItemAOList: [{ id: 7 }], contractAttachmentList: [], buyerCompanySysAttachment: { id: 8, name: '' } })

  reads([{ bankName: '工商银行', bankCode: '0102' }])
  expect((await getBankList([])).data).toEqual([{ bankName: '工商银行', bankCode: '0102' }])
  // An object without entries, where a list is declared, is read as an empty list.
  reads({})
  expect((await getBankList([])).data).toEqual([])
  // In a table the keys are data, so the declared type applies to each value: 6.8 becomes "6.8".
  reads({ 1: 6.8 })
  expect((await query_car_type({})).data).toEqual({ 1: '6.8' })
  // A missing record stays null and is not filled with defaults, while `timeStamp`, which belongs
  // to the reply itself, still becomes a number.
  reads(null)
  expect(await query_auction_detail({ id: '1' })).toMatchObject({ data: null, timeStamp: 1_798_061_043_022 })
})
