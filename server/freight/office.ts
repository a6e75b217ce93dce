// What a carrier's office does on the platform's own pages: general taxpayers who carry for others settle and invoice there, not
// in the app.
import type { LogisticsInvoice, WaybillSettlementItem } from '../../src/commands/waybillRecords'
import { bigAdd, bigDivide, bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, ROLE, TRANSPORT } from '../../src/util/statuses'
import { companies, roleOf } from '../accounts'
import { DESK_TIME, plan } from '../agenda'
import { actFor, settledFreight, type Transport } from '../freight'
import { paper } from '../papers'
import { nextId, now } from '../records'
import { invoice, settle } from './moves'
import { vehiclesToSettle } from './views'

/** One truck had to wait; `cheaper` takes some yuan off the agreed price of the first. */
export const settleLines = (transport: Transport, cheaper = 0): WaybillSettlementItem[] =>
  vehiclesToSettle(transport).map((vehicle, index) => {
    const settlePrice = vehicle.quotePrice === null ? bigDivide(vehicle.settleAmount, vehicle.settleWeight, 2) : bigMinus(vehicle.quotePrice, index ? 0 : cheaper)
    const settleAmount = vehicle.quotePrice === null ? Number(vehicle.settleAmount) : bigMultipy(settlePrice, vehicle.settleWeight, 2)
    const depositFare = index === 1 ? 200 : 0
    const settleTotalAmount = bigAdd(settleAmount, depositFare)
    return {
      ...vehicle,
      id: nextId(),
      quoteAmount: vehicle.settleAmount,
      settlePrice,
      settleAmount,
      depositFare,
      settleTotalAmount,
      settleTotalPrice: bigDivide(settleTotalAmount, vehicle.settleWeight, 2),
      settleAttachmentList: index
        ? []
        : [
            paper(
              '运费结算单',
              [
                ['车牌号', vehicle.vehicleNo],
                ['金额', `${settleTotalAmount}元`],
              ],
              transport.parties[CARRIER].name,
            ),
          ],
    }
  })

export function invoiceOf(transport: Transport): LogisticsInvoice {
  const id = nextId()
  const invoiceAmount = settledFreight(transport)
  const invoiceNo = `2432${String(id).padStart(16, '0')}`
  const file = paper(
    '增值税电子普通发票',
    [
      ['发票号码', invoiceNo],
      ['项目', '*运输服务*道路货物运输'],
      ['价税合计', `${invoiceAmount}元`],
    ],
    transport.parties[CARRIER].name,
  )
  return {
    id,
    invoiceId: id,
    invoiceNo,
    invoiceCode: '032002400311',
    invoiceNum: 1,
    invoiceAmount,
    invoiceTime: now(),
    remark: '',
    quoteId: transport.quoteId,
    orderCode: transport.billCode,
    attachmentIds: file.id,
    sysAttachment: file,
    sysAttachmentList: [file],
    creator: transport.parties[CARRIER].contact,
    showViewBtn: id % 2 ? 'Y' : 'N',
  }
}

/** General taxpayers; the others do it in the app. */
export const hasOffice = ({ parties }: Transport): boolean => companies.some((company) => company.id === parties[CARRIER].companyId && roleOf(company) === ROLE.taxpayer)

/** What the shipper has just agreed to brings work. */
export function leaveToOffice(transport: Transport): void {
  if (!hasOffice(transport)) return
  const act = actFor(transport, CARRIER)
  const { status } = transport
  // A breach that is dealt with first doesn't take the work away.
  const isOpen = () => (transport.breach?.statusBefore ?? transport.status) === status
  if (status === TRANSPORT.unsettled) plan(now() + DESK_TIME, () => isOpen() && settle(act, settleLines(transport), []))
  if (status === TRANSPORT.uninvoiced) plan(now() + DESK_TIME, () => isOpen() && invoice(act, [invoiceOf(transport)], true))
}
