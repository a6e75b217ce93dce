// What the buttons on the card of a transport do, for its shipper and for its carrier.
import type { FreightInvoiceEntry } from '../../src/commands/carriageRecords'
import type { VehicleToDispatch } from '../../src/commands/freightRecords'
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import { toBondPayment } from '../../src/features/payment/bond'
import { confirmingWay, toChecked } from '../../src/features/payment/confirmation'
import { BANK_SMS_TRANSTYPE } from '../../src/features/payment/money'
import { freightToSettle, toSettlementLine, type FreightLine } from '../../src/features/freight/freightLine'
import { bigMultipy, toFixed } from '../../src/util/numbers'
import { type FreightSide, TRANSPORT } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { start } from '../esign/flows'
import { otherSide, settledFreight, type Transport } from '../freight'
import { transportContract } from '../freight/contract'
import { DAY, now, total } from '../records'
import { bankCode, payBy, photo, photos, send, type Chance, type Deeds } from './play'

/**
 * One press of a button: who presses it, for which side, on which transport. The deeds below take
 * it and mostly return a short account of what they chose.
 */
export interface Turn {
  transport: Transport
  side: FreightSide
  as: Member
  chance: Chance
}

/** A bond that was asked for may stay unpaid. */
export function secure(as: Member, chance: Chance, asked: PaymentPageInfo | null): unknown {
  // Where no sum is asked, that empty value is handed back and nothing is sent. One time in four
  // the bond is asked for and left unpaid.
  if (!asked?.amt || chance.once(4)) return asked?.amt && 'no bond'
  // The sums come in hundredths of a yuan, while the shares are in yuan: 500000 becomes 5000.
  // Without a list of shares, the request itself is the one share.
  const shares = (asked.resourceCodeDTOList ?? [asked]).map(({ amt, resourceCodeList }) => ({ amount: Number(amt) / 100, codes: resourceCodeList }))
  payBy(as, chance, asked.amt, send(as, 'cost_performance_amount_bank', toBondPayment('waybill', shares)))
  return asked.amt / 100
}

// The trucks

const drivers = [
  ['苏B8Y173', '李大勇', '13800000009'],
  ['苏E7K812', '孙国强', '13915220118'],
  ['苏B2G946', '殷建平', '13771104427'],
] as const

/**
 * Number plate, driver and phone stay together as one row. The phone matters later, since a
 * driver's task is found by it.
 */
export function crew(chance: Chance): VehicleToDispatch {
  const [vehicleNo, driver, phone] = chance.pick(drivers)
  return { vehicleNo, driver, phone, vehicleColour: '2', vehicleId: null, carType: 3, cardNumber: '320582197803123010' }
}

/**
 * One or two trucks, each picked on its own, so the same truck can be in the list twice.
 */
export const crews = (chance: Chance): VehicleToDispatch[] => Array.from({ length: 1 + chance.roll(2) }, () => crew(chance))

function sendTrucks({ transport: { quoteId, vehicles }, as, chance }: Turn): unknown {
  // The length is checked first, as there is nothing to pick from an empty list. With trucks
  // present, one turn in three takes one out; otherwise new ones are sent.
  if (vehicles.length && chance.once(3)) {
    const { id, vehicleNo } = chance.pick(vehicles)
    send(as, 'delete_dlvy_quote_car', { quoteId, quoteVehicleId: id })
    return ['without', vehicleNo]
  }
  const vehicleDTOList = crews(chance)
  send(as, 'save_dlvy_quote_car', { id: quoteId, vehicleDTOList })
  return vehicleDTOList.map(({ vehicleNo }) => vehicleNo)
}

/** The scales are read, or not yet, and some trucks are not those that were announced. */
function reportReceipts({ transport: { quoteId }, as, chance }: Turn): unknown {
  // Starts from the rows that the server gives and sends them back changed, so that each receipt
  // keeps its other fields.
  const { receiptVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  const receipts = receiptVehicleList!.map((receipt) => {
    const { vehicleNo, driver, phone } = chance.once(6) ? crew(chance) : receipt
    // From 20 to just under 32 tons with four decimals: a roll of 54321 gives 25.4321. One in six
    // stays empty.
    const deliveryWeight = chance.once(6) ? '' : toFixed(20 + chance.roll(120_000) / 10_000, 4)
    // Nothing arrives that was not weighed at loading, so an empty delivery weight leaves this
    // empty too. Otherwise 0.2 per cent is lost on the way: 25.4321 becomes 25.3812.
    const transportWeight = deliveryWeight && !chance.once(6) ? toFixed(Number(deliveryWeight) * 0.998, 4) : ''
    const weights = { deliveryWeight, transportWeight, transportCinderWeight: chance.once(4) ? '0.12' : '' }
    return { ...receipt, vehicleNo, driver, phone, ...weights, startTime: now(), endTime: now(), attachmentId: photos }
  })
  send(as, 'save_dlvy_receipt_info', { quoteId, dlvyReceiptInfoListDTOList: receipts })
  return receipts.map(({ vehicleNo, deliveryWeight, transportWeight }) => [vehicleNo, deliveryWeight, transportWeight])
}

function checkReceipts({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { receiptVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  // Rows whose canReject is 0 are passed over; each of the others is found wrong one time in six.
  const wrong = receiptVehicleList!.filter(({ canReject }) => canReject !== 0 && chance.once(6))
  // Confirming covers the whole quote, so it is sent only when no row is wrong. Otherwise just the
  // wrong rows go back, by their ids, and nothing is confirmed in this turn.
  if (!wrong.length) return (send(as, 'confirm_dlvy_receipt_info', { id: quoteId }), 'all has come')
  send(as, 'dlvy_reject_receipt', { id: quoteId, idList: wrong.map(({ id }) => id).join(',') })
  return ['sent back', wrong.length]
}

// Freight

function corrected(line: FreightLine, chance: Chance): FreightLine {
  // The deposit fare is set anew on each call, so a line that had one may lose it when the
  // settlement is changed.
  const depositFare = chance.once(5) ? '200' : ''
  if (!chance.once(4)) return { ...line, depositFare }
  // The factor runs from 0.90 to 1.09: a price of 50 with a roll of 5 becomes 47.5.
  const settlePrice = toFixed(Number(line.settlePrice) * (0.9 + chance.roll(20) / 100))
  // The amount must follow the new price, or the line would contradict itself: 47.5 for 30 tons
  // makes 1425.
  return { ...line, depositFare, settlePrice, settleAmount: toFixed(bigMultipy(settlePrice, line.settleWeight)) }
}

/**
 * Both fields are text, so they are turned into numbers before adding. An empty deposit fare
 * counts as 0: 1425 and '200' make 1625, 1425 and '' stay 1425.
 */
const sum = (lines: readonly FreightLine[]) => total(lines, ({ settleAmount, depositFare }) => Number(settleAmount) + Number(depositFare))

function settle({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { settleVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  // A first settlement starts from the price that was quoted for each truck.
  const lines = settleVehicleList!.map((vehicle) => corrected(freightToSettle(vehicle, vehicle.quotePrice), chance))
  send(as, 'settle_dlvy_bill', { quoteId, attachmentIds: photos, itemList: lines.map((line, at) => toSettlementLine(line, `${at}`, false)) })
  return sum(lines)
}

function changeSettlement({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { id, dlvySettleItemList } = send(as, 'query_dlvy_settle_detail', { quoteId })!
  // Starts from the prices settled last, not from the quoted ones, so repeated changes build on
  // each other.
  const lines = dlvySettleItemList!.map((item) => corrected(freightToSettle(item, item.settlePrice), chance))
  const itemList = lines.map((line, at) => toSettlementLine(line, `${at}`, true))
  send(as, 'settle_dlvy_bill_update', { id, quoteId, attachmentIds: photos, itemList })
  return sum(lines)
}

/**
 * Answers either a first settlement or a change to it. `standing` is the transport's status, named
 * so to keep it apart from the verdict's own `status`.
 */
function judgeSettlement({ transport: { billId, status: standing }, as, chance }: Turn): unknown {
  const status = chance.once(4) ? 0 : 1
  // A reason goes along only with a rejection.
  const verdict = { status, approvalOpinion: status ? '' : '重量与磅单不符' } as const
  if (standing === TRANSPORT.settlementSent) send(as, 'confirm_dlvy_settle', { billId: billId!, ...verdict })
  else {
    // A change has an id of its own, which must be asked for before it can be answered; a first
    // settlement is answered by the waybill's id.
    const { settleUpdateId } = send(as, 'query_settle_update_confirm_info', { billId: billId! })!
    send(as, 'settle_dlvy_bill_update_confirm', { settleUpdateId, ...verdict })
  }
  return status ? 'agreed' : 'rejected'
}

/**
 * Number and code are the same for each invoice; amount, time and transport are what differ.
 */
const invoiceOf = ({ quoteId, billCode }: Transport, amount: number): FreightInvoiceEntry => ({
  invoiceNo: '25322000000012345678',
  invoiceCode: '032002400311',
  invoiceNum: '1',
  invoiceAmount: String(amount),
  invoiceTime: now(),
  quoteId,
  orderCode: billCode,
  attachmentIds: photos,
})

function invoice({ transport, as, chance }: Turn): unknown {
  // The part is taken from the whole freight, not from what is still without an invoice. It is
  // never below 0.01.
  const invoiceAmount = chance.part(settledFreight(transport))
  // One time in three the carrier says that more invoices will follow, which leaves the invoicing
  // open.
  const complete = chance.once(3) ? 0 : 1
  const items = [invoiceOf(transport, invoiceAmount)]
  send(as, 'save_dlvy_invoice', { quoteId: transport.quoteId, invoiceNum: 1, invoiceAmount, complete, items })
  return [invoiceAmount, complete ? 'the last' : 'more to come']
}

function pay({ transport, as, chance }: Turn): unknown {
  const relationCode = transport.billCode!
  const { waitPayAmount } = send(as, 'get_retainage_pay_cost_info_bill', { relationCode })!
  // Asked afresh before each payment, since earlier ones may have lowered it. If 1000 waits and
  // the share is 0.333, 333 yuan are paid.
  const amount = chance.part(Number(waitPayAmount))
  // The bank's command takes hundredths of a yuan, so 333 goes out as 33300, and payBy is told the
  // same figure.
  const payment = { transamt: bigMultipy(amount, 100), relationCode, retainageType: 1, retainageBusinessType: 1 } as const
  payBy(as, chance, payment.transamt, send(as, 'cost_retainage_pay_amount_bank', { ...payment, ...bankCode(as, BANK_SMS_TRANSTYPE.payRetainage) }))
  return amount
}

function release({ transport: { billId }, as, chance }: Turn): unknown {
  const items = send(as, 'get_pay_confirm_amount_bill_info', { id: billId! })!.confirmItemVOList!
  // One time in three a single item is released, and the rest are left for a later turn.
  const chosen = chance.once(3) ? [chance.pick(items)] : items
  // The fees are asked for exactly the chosen items, because the confirmation below sends those
  // items together with these fees.
  const fees = send(as, 'get_pay_confirm_fee_bill_info', { orderId: billId!, confirmItemVOList: toChecked(chosen) })!
  // The items decide which command confirms them and which kind of bank code belongs to it. The
  // two must be used as a pair.
  const { transtype, command } = confirmingWay(chosen, 0)
  const confirmation = { orderId: billId!, confirmItemVOList: toChecked(chosen, fees), paymentInfos: fees.paymentInfos!, payBusinessType: 1 } as const
  send(as, command, { ...confirmation, ...bankCode(as, transtype) })
  return chosen.map(({ confirmAmount }) => confirmAmount)
}

function sign({ transport, side, as }: Turn): void {
  // The signing side comes first, then the other.
  const signers = [side, otherSide(side)].map((one) => transport.parties[one]).map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  // Goes straight to the signing flow instead of through a command. The contract is found by the
  // waybill's code, so there must be a waybill by now.
  start(
    transportContract(({ code }) => code === transport.billCode, as)!,
    transport.parties[side],
    '公路运输合同',
    signers,
    Date.now() + 15 * DAY,
  )
}

/**
 * Deeds that work alike for either side; each side's own table takes them in.
 */
const both: Deeds<Turn> = {
  上传合同: ({ transport, as }) => send(as, 'upload_dlvy_contract_attachment', { id: transport.quoteId, contractAttachmentId: photo }),
  签署合同: sign,
  关闭运单: ({ transport, as }) => send(as, 'close_dlvy_quote', { id: transport.quoteId }),
  发起违约: ({ transport, as }) => send(as, 'mounted_bill_breach', { billCode: transport.billCode!, breachReson: '逾期 2 天', breachType: 1, attachIds: '' }),
  撤销违约: ({ transport, as }) => send(as, 'revoke_bill_breach', { billCode: transport.billCode! }),
}

/**
 * One button answers both the first list of trucks and a later change, and the status tells which.
 * Here the verdict is a word, unlike the 0 or 1 of a settlement.
 */
const judge = ({ transport: { quoteId, status: standing }, as, chance }: Turn): unknown => {
  const status = chance.once(4) ? '驳回' : '通过'
  send(as, standing === TRANSPORT.trucksNamed ? 'confirm_dlvy_quote_car' : 'confirm_dlvy_quote_update', { id: quoteId, status })
  return status
}

/**
 * The keys are the labels of the app's buttons, so a label that changes there must change here as
 * well.
 */
export const shippers: Deeds<Turn> = {
  ...both,
  派车确认: judge,
  确认运输完成: checkReceipts,
  结算确认: judgeSettlement,
  付款: pay,
  支付确认: release,
  运单完结: ({ transport, as }) => send(as, 'dlvy_finish', { id: transport.billId! }),
  // The shipper takes back the waybill by its billId, whereas the carrier's button of the same
  // label takes back his quote.
  撤销: ({ transport, as }) => send(as, 'revoke_bill', { billId: transport.billId! }),
}

/** By what was sent and has not been answered. */
const withdrawals: Partial<Record<number, (turn: Turn) => unknown>> = {
  [TRANSPORT.trucksNamed]: ({ transport, as }) => send(as, 'revoke_dlvy_quote_car', { id: transport.quoteId }),
  [TRANSPORT.settlementSent]: ({ transport, as }) => send(as, 'settle_dlvy_bill_revoke', { billId: transport.billId! }),
  [TRANSPORT.settlementChanged]: ({ transport, as }) => send(as, 'settle_dlvy_bill_update_revoke', { billId: transport.billId! }),
}

export const carriers: Deeds<Turn> = {
  ...both,
  撤销: ({ transport, as }) => send(as, 'revoke_dlvy_quote', { quoteId: transport.quoteId }),
  派车: sendTrucks,
  // In a status that has no entry among the withdrawals, nothing is sent.
  撤回: (turn) => withdrawals[turn.transport.status]?.(turn),
  回单上传: reportReceipts,
  发起结算: settle,
  开票: invoice,
  修改发票({ transport, as, chance }) {
    const amount = chance.part(settledFreight(transport))
    // The amount is rolled once, so each invoice gets the same new one. The old fields come first,
    // so that the fresh ones replace them and the rest are kept.
    const dlvyInvoiceInfos = transport.invoices.map((one) => ({ ...one, ...invoiceOf(transport, amount) }))
    send(as, 'edit_dlvy_invoice', { billId: transport.billId, quoteId: transport.quoteId, dlvyInvoiceInfos })
    return amount
  },
  结算变更: changeSettlement,
  确认({ transport, as, chance }) {
    const status = chance.once(6) ? 0 : 1
    // The answer to the confirmation may ask for a bond, which secure() then pays or leaves.
    return [status ? 'taken' : 'rejected', secure(as, chance, send(as, 'confirm_bill', { quoteId: String(transport.quoteId), status }))]
  },
}
