// What a carrier does for a transport once his quote stands: its contract on paper, vehicles, receipts and invoices; and what the
// shipper says to them.
import type { FreightInvoiceEntry, ReceiptToSave } from '../../src/commands/carriageRecords'
import { CARRIER, SHIPPER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { filesOf } from '../files'
import { actOnBill, actOnQuote, transportsOf, type FreightAct, type Transport } from '../freight'
import * as moves from '../freight/moves'
import { leaveToOffice } from '../freight/office'
import { settledTransport } from '../freight/views'
import { Answer, type Handlers } from '../handler'
import { has, nextId, pageOf } from '../records'
import { ownVehicles } from '../registry'

/**
 * Fixes the role, so the handlers below only say for which side the member acts. Both return the
 * act, which carries the transport and the `by` that toInvoice records as creator.
 */
const asCarrier = (quoteId: number, member: Member): FreightAct => actOnQuote(quoteId, member, CARRIER)
const asShipper = (quoteId: number, member: Member): FreightAct => actOnQuote(quoteId, member, SHIPPER)

/**
 * Empty times become null, and the attachment id is split off so that the entries carry the files
 * themselves.
 */
const entered = ({ attachmentId, ...receipt }: ReceiptToSave): moves.ReceiptEntries => ({
  ...receipt,
  startTime: receipt.startTime || null,
  endTime: receipt.endTime || null,
  files: filesOf(attachmentId ?? ''),
})

/**
 * The order of the fields matters. Defaults come first, then the invoice as it was, then what was
 * entered. Changing invoice 12 therefore keeps its id 12 and its first creator, while number,
 * amount, time, remark and files are overwritten.
 */
function toInvoice(entry: FreightInvoiceEntry, { transport, by }: FreightAct): Transport['invoices'][number] {
  const id = nextId()
  const files = filesOf(entry.attachmentIds ?? '')
  // Looks only among the invoices of this transport. An entry without an id, or with one from
  // elsewhere, finds nothing and becomes a new invoice with the fresh id.
  const before = transport.invoices.find((invoice) => invoice.id === entry.id)
  return {
    id,
    invoiceId: id,
    creator: by,
    showViewBtn: 'N',
    ...before,
    invoiceNo: entry.invoiceNo,
    invoiceCode: entry.invoiceCode,
    invoiceNum: Number(entry.invoiceNum),
    invoiceAmount: Number(entry.invoiceAmount),
    invoiceTime: entry.invoiceTime,
    remark: entry.remark ?? '',
    quoteId: transport.quoteId,
    orderCode: transport.billCode,
    attachmentIds: files[0]?.id ?? null,
    sysAttachment: files[0] ?? null,
    sysAttachmentList: files,
  }
}

export const handlers: Handlers = {
  revoke_dlvy_quote: ({ quoteId }, member) => moves.revokeQuote(asCarrier(quoteId, member)),
  // Passes no role, unlike the other commands that go by a quote.
  upload_dlvy_contract_attachment: ({ id, contractAttachmentId }, member) => moves.uploadContract(actOnQuote(id, member), filesOf(contractAttachmentId)),

  // The vehicles sent are passed through ownVehicles together with the member, and only its result
  // is dispatched.
  save_dlvy_quote_car: ({ id, vehicleDTOList }, member) => moves.dispatch(asCarrier(id, member), ownVehicles(vehicleDTOList, member)),
  revoke_dlvy_quote_car: ({ id }, member) => moves.revokeDispatch(asCarrier(id, member)),
  // Only the exact word '通过' confirms; any other status counts as a rejection.
  confirm_dlvy_quote_car: ({ id, status }, member) => moves.judgeDispatch(asShipper(id, member), status === '通过'),

  save_dlvy_receipt_info: ({ quoteId, dlvyReceiptInfoListDTOList }, member) => moves.reportReceipts(asCarrier(quoteId, member), dlvyReceiptInfoListDTOList.map(entered)),
  revoke_dlvy_receipt_info: ({ id }, member) => moves.revokeReceipts(asCarrier(id, member)),
  confirm_dlvy_receipt_info({ id }, member) {
    // The act is kept because its transport is needed again after finishing. The office comes
    // last, so a transport that could not be finished is not left to it.
    const act = asShipper(id, member)
    moves.finishTransport(act)
    leaveToOffice(act.transport)
  },
  dlvy_reject_receipt({ id, idList }, member) {
    // The ids come as one text with commas: '4,7' becomes 4 and 7.
    moves.rejectReceipts(asShipper(id, member), idList.split(',').map(Number))
    return new Answer(null, { mess: '回单驳回成功' })
  },

  // Settlements are addressed by the bill and not by the quote, hence actOnBill with the role
  // given outright.
  settle_dlvy_bill_revoke: ({ billId }, member) => moves.revokeSettlement(actOnBill(billId, member, CARRIER)),
  settle_dlvy_bill_update_revoke: ({ billId }, member) => moves.revokeSettlementChange(actOnBill(billId, member, CARRIER)),
  query_dlvy_settle_detail: ({ quoteId }, member) => settledTransport(asCarrier(quoteId, member).transport),

  save_dlvy_invoice({ quoteId, items, complete }, member) {
    // Fetched once and before the invoices are built, since toInvoice reads the transport and the
    // creator from it.
    const act = asCarrier(quoteId, member)
    moves.invoice(
      act,
      items.map((item) => toInvoice(item, act)),
      complete === 1,
    )
  },

  // Builds its invoices as saving does, so an id known to the transport updates that invoice.
  edit_dlvy_invoice({ quoteId, dlvyInvoiceInfos }, member) {
    const act = asCarrier(quoteId, member)
    moves.changeInvoices(
      act,
      dlvyInvoiceInfos.map((invoice) => toInvoice(invoice, act)),
    )
  },

  page_dlvy_invoice_list(asked, member) {
    // Type 1 lists the transports that the member carries, anything else those that he ships. Each
    // invoice becomes a row of its own with the names of both sides, because the search below
    // compares them.
    const rows = transportsOf(member, asked.type === 1 ? CARRIER : SHIPPER).flatMap(({ invoices, billCode, parties }) =>
      invoices.map((invoice) => ({ ...invoice, billCode, billCompanyName: parties[SHIPPER].name, quoteCompanyName: parties[CARRIER].name })),
    )
    // Both time bounds are inclusive, and a missing one becomes infinite. An invoice whose time is
    // not a number drops out even then, as comparisons with NaN are false.
    const found = rows.filter(
      (row) =>
        has(row.billCode, asked.billCodeLike) &&
        has(row.invoiceNo, asked.invoiceNoLike) &&
        has(row.invoiceCode, asked.invoiceCodeLike) &&
        has(row.quoteCompanyName, asked.quoteCompanyNameLike) &&
        has(row.billCompanyName, asked.billCompanyNameLike) &&
        Number(row.invoiceTime) >= (asked.invoiceTimeBegin ?? -Infinity) &&
        Number(row.invoiceTime) <= (asked.invoiceTimeEnd ?? Infinity),
    )
    // The newest come first, sorted before the page is cut.
    return pageOf(
      found.toSorted((one, other) => Number(other.invoiceTime) - Number(one.invoiceTime)),
      asked,
    )
  },
}
