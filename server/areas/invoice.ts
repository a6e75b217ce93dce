/*
 * Handles the invoices on orders: what there is to invoice, entering and editing them, the other
 * side's answer, and searching them. An order's settled lines are joined with what was signed for,
 * and that one view serves entry, editing and checking. Entries from the form are turned into
 * stored values on the way in, and stored invoices back into the form's shape on the way out.
 * Changes go through the order's invoice module, after the order has been looked up for the
 * member.
 */
import type { InvoiceEntry, OrderToInvoice, StoredInvoice } from '../../src/commands/invoiceRecords'
import { dayEnd, dayOf, momentOf } from '../../src/util/dates'
import { getLabelName } from '../../src/util/lookup'
import { toFixed } from '../../src/util/numbers'
import { invoiceStatusOption, sourceList } from '../../src/util/orderTables'
import { BUYER, SELLER } from '../../src/util/statuses'
import { filesOf } from '../files'
import { invoiceDocument } from '../freight/tabs'
import { Refusal, type Handlers } from '../handler'
import { liveSettlements } from '../order/figures'
import { addInvoices, changeInvoices, judgeInvoices } from '../order/invoices'
import { actOn, actOnId, ordersOf, type Invoice, type Order } from '../orders'
import { has, nextId, pageOf, total } from '../records'

/**
 * The order keeps its tax rate as a percentage; here it becomes a fraction, so 13 turns into 0.13.
 * check_invoice puts the percentage back.
 */
const headOf = ({ orderCode, orderType, createTime, parties, taxRate, remark }: Order) => ({
  orderCode,
  orderType,
  createTime,
  companyName: parties[BUYER].name,
  mobile: parties[BUYER].mobile,
  resourceCompanyName: parties[SELLER].name,
  resourceMobile: parties[SELLER].mobile,
  taxRate: taxRate / 100,
  remark,
})

/**
 * A settled line knows its receipts only by the ids of their lines, so the lines of the order's
 * receipts are gathered first and picked by id. A line that names receipt lines of 10 and 12.5 has
 * a signWeight of 22.5. The unit of the count comes from the order's first line, that of the
 * weight from the settled line.
 */
function toInvoice(order: Order): OrderToInvoice {
  const signed = order.receipts.flatMap(({ lines }) => lines)
  return {
    ...headOf(order),
    orderSettlementItemAOList: liveSettlements(order)
      .flatMap(({ lines }) => lines)
      .map((line) => {
        const receipts = signed.filter(({ id }) => line.receiptLineIds.includes(id))
        return {
          ...line,
          signNum: total(receipts, ({ num }) => num),
          signNumUnit: order.lines[0]?.numUnit ?? null,
          signWeight: total(receipts, ({ weight }) => weight),
          signWeightUnit: line.weightUnit,
        }
      }),
  }
}

/**
 * The form holds one file per invoice, so only the first is shown; an invoice without files gives
 * null for both fields.
 */
const stored = ({ invoiceId, invoiceNo, invoiceCode, invoiceNum, invoiceAmount, invoiceTime, remark, files }: Invoice): StoredInvoice => ({
  invoiceId,
  invoiceNo,
  invoiceCode,
  invoiceNum,
  invoiceAmount: toFixed(invoiceAmount),
  invoiceTime,
  remark,
  attachmentIds: files[0]?.id ?? null,
  sysAttachment: files[0] ?? null,
})

/**
 * The time must be one that momentOf can read, as nothing here catches a missing result. An entry
 * counts as not electronic; editing restores the mark afterwards.
 */
const entered = (entry: InvoiceEntry) => ({
  invoiceNo: entry.invoiceNo,
  invoiceCode: entry.invoiceCode,
  invoiceTime: momentOf(entry.invoiceTime)!,
  invoiceNum: Number(entry.invoiceNum),
  invoiceAmount: Number(entry.invoiceAmount),
  remark: entry.remark ?? '',
  isElectronic: false,
  files: filesOf(entry.attachmentIds ?? ''),
})

export const handlers: Handlers = {
  settle_order: ({ orderId }, member) => toInvoice(actOnId(orderId, member).order),

  save_invoice({ orderId, items, complete }, member) {
    addInvoices(actOnId(orderId, member), items.map(entered), complete === 1)
  },

  // Gives the settled lines together with the invoices so far, whose ids must come back with the
  // edit to be recognised.
  query_edit_settle_order({ orderId }, member) {
    const { order } = actOnId(orderId, member)
    return { ...toInvoice(order), invoiceInfos: order.invoices.map(stored) }
  },

  // The order is found by its code here, not by its id.
  edit_invoice({ orderCode, invoiceInfos }, member) {
    const act = actOn((order) => order.orderCode === orderCode, member)
    // An entry whose id is known on this order keeps it; any other gets a new one. isElectronic
    // stands after the spread because entered sets it to false, which would otherwise wipe the
    // mark of an electronic invoice.
    const invoices = invoiceInfos.map((entry) => {
      const before = act.order.invoices.find(({ invoiceId }) => invoiceId === entry.invoiceId)
      return { invoiceId: before?.invoiceId ?? nextId(), ...entered(entry), isElectronic: before?.isElectronic ?? false }
    })
    changeInvoices(act, invoices)
  },

  // The fields after headOf override it, which is why the tax rate is set again. The settled lines
  // are renamed for this page, and the attachments hold every file of the invoices, not just the
  // first of each.
  check_invoice({ orderId }, member) {
    const { order } = actOnId(orderId, member)
    return {
      ...headOf(order),
      taxRate: order.taxRate,
      settleVOS: (toInvoice(order).orderSettlementItemAOList ?? []).map((goods) => ({
        breed: goods.breed,
        spec: goods.spec,
        deliveryCity: goods.deliveryCity ?? null,
        transportNum: goods.signNum,
        numUnit: goods.signNumUnit,
        transportWeight: goods.signWeight,
        weightUnit: goods.weightUnit,
        weight: goods.settleWeight,
        price: goods.settlePrice,
        amount: goods.settleAmount,
      })),
      invoiceInfos: order.invoices.map(stored),
      sysAttachments: order.invoices.flatMap(({ files }) => files),
    }
  },

  confirm_invoice: ({ orderId }, member) => judgeInvoices(actOnId(orderId, member), true),

  refuse_invoice: ({ orderId, msg }, member) => judgeInvoices(actOnId(orderId, member), false, msg),

  page_invoice(asked, member) {
    const from = dayOf(asked.beginTime) ?? 0
    // Moved to the end of the day, so that invoices from any hour of the last day are found.
    // Without an end the search stays open.
    const to = asked.endTime ? dayEnd(dayOf(asked.endTime)!) : Infinity
    // Only orders in which the member stands on the asked side are read, and each invoice on them
    // becomes one row.
    const rows = ordersOf(member, asked.userType).flatMap((order) =>
      order.invoices.map((invoice) => ({
        id: invoice.invoiceId,
        invoiceId: invoice.invoiceId,
        orderCode: order.orderCode,
        orderType: order.orderType,
        status: invoice.status,
        receiverCustomer: order.parties[BUYER].name,
        resourceCompanyName: order.parties[SELLER].name,
        orderTypeStr: getLabelName(order.orderType, sourceList),
        invoiceTime: invoice.invoiceTime,
        invoiceCode: invoice.invoiceCode,
        invoiceNo: invoice.invoiceNo,
        invoiceAmount: invoice.invoiceAmount,
        statusStr: getLabelName(invoice.status, invoiceStatusOption),
        showViewBtn: invoice.isElectronic ? 'Y' : 'N',
        sysAttachmentList: invoice.files,
      })),
    )
    // An empty list of types or statuses sets no limit.
    const found = rows.filter(
      (row) =>
        has(row.orderCode, asked.orderCode) &&
        has(row.invoiceNo, asked.invoiceNo) &&
        has(row.invoiceCode, asked.invoiceCode) &&
        has(row.receiverCustomer, asked.receiverCustomer) &&
        has(row.resourceCompanyName, asked.resourceCompanyName) &&
        (!asked.orderTypeList.length || asked.orderTypeList.includes(row.orderType)) &&
        (!asked.statusList.length || asked.statusList.includes(row.status)) &&
        row.invoiceTime >= from &&
        row.invoiceTime <= to,
    )
    // Sorted before paging, so that the newest invoices fill the first page.
    return pageOf(
      found.toSorted((one, other) => other.invoiceTime - one.invoiceTime),
      asked,
    )
  },

  query_invoice({ invoiceId, buzType }, member) {
    // This type of invoice is looked up by the freight module; the rest belong to orders.
    if (buzType === 1) return invoiceDocument(invoiceId, member)
    const { order } = actOn(({ invoices }) => invoices.some((invoice) => invoice.invoiceId === invoiceId), member)
    // The order was found by this very invoice id, so the second search can't come back empty.
    // Only the first file is previewed, and an invoice without one is refused.
    const [document] = order.invoices.find((invoice) => invoice.invoiceId === invoiceId)!.files
    if (!document) throw new Refusal('该发票没有可预览的文件')
    return { path: document.path }
  },
}
