// What a side can do with a transport from its list: the server's flags and the status decide. The steps that both sides
// have stand here, each side's own in a table of its own.
import { close_dlvy_quote } from '@/commands/freight'
import type { QuoteRow, TransportRow } from '@/commands/freightRecords'
import { revoke_bill_breach } from '@/commands/waybill'
import type { WaybillRow } from '@/commands/waybillRecords'
import { allOf, statusTest, stepsIn, type Decision, type Opening, type Step, type StepTable } from '@/composables/useDeeds'
import { CONTRACT_TEMPLATE_TYPE_ENUM } from '@/util/codeTables'
import { SHIPPER, TRANSPORT, type CARRIER } from '@/util/statuses'

/** Whose list a transport stands in, the page says: the server may send either side the other's fields. */
export type ListedWaybill = WaybillRow & { side: typeof SHIPPER }
export type ListedQuote = QuoteRow & { side: typeof CARRIER }
type Either = ListedWaybill | ListedQuote

export const at = statusTest(TRANSPORT, 'status')
export const all = allOf<[TransportRow]>

/** From the contract to what is agreed to be paid. */
export const contracted = [
  'noTrucks',
  'trucksNamed',
  'trucksChanged',
  'underWay',
  'receiptSent',
  'unsettled',
  'settlementSent',
  'settlementChanged',
] as const

export const opens = <Row>(page: Opening<[Row]>['page']): Opening<[Row]> => ({ page })

export const decides = <Row>(ask: string, send: Decision<[Row]>['send'], done: string): Decision<[Row]> => ({ ask, send, done })

/** Each side knows a transport by its own record's id. */
const billIdOf = (row: Either) => (row.side === SHIPPER ? row.id : row.billId)
const quoteIdOf = (row: Either) => (row.side === SHIPPER ? row.quoteId : row.id)

export const declareBreach = opens(({ billCode }: Either) => ['pages/sellerCenter/breach', { id: billCode, type: 'quote' }])

export const revokeBreach = decides(
  '是否确认撤销违约?',
  ({ billCode }: Either) => revoke_bill_breach({ billCode: billCode ?? '' }),
  '撤销违约成功',
)

export const uploadContract = opens((row: Either) => [
  'pages/managementLogistics/contractUpload',
  { type: row.side === SHIPPER ? 'waybill' : 'quotation', id: row.id, quoteId: quoteIdOf(row) },
])

export const signContract = opens((row: Either) => [
  'pages/contractManage/index',
  { templeteType: CONTRACT_TEMPLATE_TYPE_ENUM.billwayContractTemplate, buzId: billIdOf(row), contractType: 1, buzNo: row.billCode },
])

export const close = decides('是否确认关闭运单?', (row: Either) => close_dlvy_quote({ id: quoteIdOf(row) }), '关闭运单成功!')

export const watchOnline = opens((row: Either) => [
  'pages/onLineMonitor/selectMonitorCar',
  { id: billIdOf(row), backUrl: row.side === SHIPPER ? '/pages/waybill/index' : '/pages/myLogistics/quotationIndex' },
])

export const seeDetail: Step<[Either]> = {
  label: '查看',
  ...opens((row) => ['pages/waybill/detail', { id: row.id, type: row.side === SHIPPER ? 1 : 2, quoteCode: row.quoteCode }]),
}

/** A locked transport can only be read. */
export const stepsOfTransport = <Row extends Either>(row: Row, table: StepTable<[Row]>): Step<[Row]>[] => [
  seeDetail,
  ...(row.lockStatus === 1 ? [] : stepsIn(table, row)),
]
