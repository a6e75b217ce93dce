/*
 * Answers what the parties of an order ask and do: lists and counters, details, the steps from
 * confirming to closing, files, breaches and complaints. Handlers for a single order turn its id
 * into an act with actOnId, which holds the order, the member's side and who acts. The act then
 * goes to ../order/moves to change the order, or the order to ../order/views to be read. Handlers
 * that change the files themselves also call note.
 */
import type { ManualOrderContract, OrderCreated, OrderQuery, OrderRecord, OrderSearch, OrderUserType } from '../../src/commands/orderRecords'
import { breachTypes } from '../../src/util/codeTables'
import { bigMultipy } from '../../src/util/numbers'
import { getTabList } from '../../src/util/orderTables'
import { BILL, BUYER, ORDER, SELLER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { complain } from '../complaints'
import { filesOf } from '../files'
import { Answer, Refusal, type Handlers } from '../handler'
import { isHeldBy, sessions } from '../auctions'
import * as freight from '../freight'
import { findMember } from '../members'
import * as moves from '../order/moves'
import { demand } from '../order/rules'
import { actOn, actOnId, isSupplierOf, note, ordersOf, placeOrder, tell, type Order } from '../orders'
import { partyOf, standsFor, type Party } from '../parties'
import * as views from '../order/views'
import { allOf, bondDue } from '../order/payments'
import { DAY, has, nextId, pageOf } from '../records'
import { demandCompany } from '../rights'

function search(asked: OrderSearch, member: Member): Order[] {
  // ordersOf first limits the search to the member's orders on the side asked for; empty lists and
  // missing dates then let everything pass.
  return ordersOf(member, asked.orderUserType).filter(
    ({ orderCode, orderType, orderStatus, createTime, parties: [buyer, seller] }) =>
      has(orderCode, asked.orderCode) &&
      has(buyer.name, asked.orderBuyerCompanyName) &&
      has(seller.name, asked.orderSellerCompanyName) &&
      (!asked.orderTypeList.length || asked.orderTypeList.includes(orderType)) &&
      (!asked.orderStatusList.length || asked.orderStatusList.includes(orderStatus)) &&
      createTime >= (asked.beginTime ?? 0) &&
      // The last day counts whole.
      createTime < (asked.endTime ?? Infinity) + DAY,
  )
}

/** The other side of an order entered by hand: a member, if the number is one's, else somebody without an account. */
function partnerOf(name: string, mobile: string): Party {
  const member = findMember(mobile)
  // The negative id keeps somebody without an account apart from the numbers nextId gives out
  // elsewhere. Each call makes a new one, even for the same mobile number.
  return member ? partyOf(member) : { userId: -nextId(), companyId: null, name, contact: name, mobile }
}

/** What was agreed on elsewhere begins where the goods are handed over. */
function enter(contract: ManualOrderContract, member: Member, side: OrderUserType): OrderCreated {
  demandCompany(member)
  const own = partyOf(member)
  const isBuyer = side === BUYER
  // The contract names both sides, so the partner is read from the fields of the side the member
  // doesn't take.
  const partner = isBuyer ? partnerOf(contract.resourceCompany, contract.resourceMobile) : partnerOf(contract.companyName, contract.mobile)
  // Can only be checked once the mobile number is resolved, since it may turn out to be the
  // member's own side.
  if (standsFor(member, partner)) throw new Refusal('不能与自己交易')
  // The type is 2 when the buyer enters the order and 3 when the seller does, and the buyer always
  // stands first in parties. The tax rate is stored times 100, so 0.13 becomes 13. Quantities
  // arrive as text: an empty or zero num becomes null, and the amount is taken as entered, not
  // worked out from weight and price.
  const order = placeOrder(
    {
      orderType: isBuyer ? 2 : 3,
      orderStatus: ORDER.unshipped,
      parties: isBuyer ? [own, partner] : [partner, own],
      deliveryType: contract.deliveryType,
      taxRate: bigMultipy(contract.taxRate, 100),
      remark: contract.remark || null,
      lines: contract.itemList.map(({ num, weight, price, amount, ...line }) => ({
        ...line,
        resourceId: null,
        deliveryEndTime: null,
        transportEndTime: null,
        num: Number(num) || null,
        weight: Number(weight),
        price: Number(price),
        amount: Number(amount),
      })),
    },
    side,
    filesOf(contract.attachmentIds),
  )
  return { code: order.orderCode, buzId: order.orderId }
}

/** Who supplies through a company neither moves its money nor agrees to what that has settled itself. */
function rowFor(order: Order, side: OrderUserType, member: Member): OrderRecord {
  const row = views.row(order, side)
  if (!isSupplierOf(order, member)) return row
  // Where the order settles with the seller's company, the supplier sees his customerId in its
  // place, or null if he has none. Any other settling company stays.
  const settleCompanyId = row.settleCompanyId === order.parties[SELLER].companyId ? (member.customerId ?? null) : row.settleCompanyId
  // Changes only the copy that is sent; the flags for paying, confirming and refunding are
  // switched off whatever the order's state is.
  return { ...row, settleCompanyId, showStartPaySeller: 'N', showPayConfirmSeller: 'N', showBlockPayBack: 'N' }
}

/** Answers a query with what the member's own side reads of the order. */
const reading =
  <Reply>(view: (order: Order, side: OrderUserType) => Reply) =>
  ({ orderId }: OrderQuery, member: Member): Reply => {
    // The side comes from the order and the member, not from the request, so a client can't ask
    // for the other side's view.
    const { order, side } = actOnId(orderId, member)
    return view(order, side)
  }

export const handlers: Handlers = {
  query_sum_num_Info({ orderUserType }, member) {
    const side = orderUserType === SELLER ? SELLER : BUYER
    const mine = ordersOf(member, side)
    // Here the first tab gives the total by its own list of statuses; it is not summed up from the
    // others.
    const counts = getTabList(side).map(({ value }) => mine.filter(({ orderStatus }) => value.includes(orderStatus)).length)
    // Depends on the order of the tabs in getTabList; a tab that is missing counts as 0.
    const [totalNum = 0, waitNum = 0, unsignedNum = 0, exeNum = 0, settleNum = 0, waitInvoice = 0, completeNum = 0, failNum = 0] = counts
    const onTheWay = mine.filter(({ orderStatus }) => orderStatus === ORDER.unshipped || orderStatus === ORDER.shipped)
    // Counts open bills, not orders: one order with three open bills adds three.
    const waitDeliveryNum = onTheWay.flatMap(({ bills }) => bills.filter(({ deliveryStatus }) => deliveryStatus === BILL.open)).length
    return { totalNum, waitNum, unsignedNum, exeNum, settleNum, waitInvoice, completeNum, failNum, waitDeliveryNum }
  },

  page_order(asked, member) {
    const { list, isLastPage } = pageOf(search(asked, member), asked)
    // Rows are built only for the page that is sent, after searching and paging.
    return { list: list.map((order) => rowFor(order, asked.orderUserType, member)), isLastPage }
  },

  // Its contract goes to who has to answer it.
  query_order_detail: reading((order) => ({ orderAO: { ...views.detail(order), contractAttachmentList: [] } })),
  query_order_detail_upload_confirm: reading((order) => ({ orderAO: views.detail(order) })),
  query_delivery_detail: reading(views.deliveries),
  query_receive_apply_detail: reading(views.money),
  query_settlement_detail: reading(views.settlements),
  query_invoice_detail: reading(views.invoices),
  query_vehicle_info: reading(views.vehicles),
  order_change: reading((order) => ({ orderChangeItemVOList: views.changes(order) })),

  query_sys_attach_detail({ orderId, ...asked }, member) {
    const { order } = actOnId(orderId, member)
    // The mere presence of onlyOrder decides, whatever its value.
    return 'onlyOrder' in asked ? { orderAttachList: order.files } : views.files(order)
  },

  query_sys_record_log_detail({ orderCode }, member) {
    // One code may stand for an auction session, a freight quote or an order, tried in this order.
    // A session counts only if the member holds it; otherwise the search goes on. The order is
    // looked up last, and only if the other two gave nothing.
    const session = sessions.find((session) => session.auctionSessionCode === orderCode && isHeldBy(session, member))
    const transport = freight.transports.find(({ quoteCode }) => quoteCode === orderCode)
    const { log } = session ?? (transport ? freight.actOnQuote(transport.quoteId, member).transport : actOn((order) => order.orderCode === orderCode, member).order)
    return { sysRecordLogList: log }
  },

  confirm_order({ id, status }, member) {
    const act = actOnId(id, member)
    // Any status but this one rejects the order.
    const isAccepted = status === '通过'
    moves.confirm(act, isAccepted)
    // The bond is worked out after the order is confirmed and goes out in cents, so 500 becomes
    // 50000. A rejection brings 0.
    return { column1: act.order.orderCode, column2: isAccepted ? Math.round(bondDue(act) * 100) : 0 }
  },

  refuse_order: ({ id }, member) => moves.revoke(actOnId(id, member)),
  close_order: ({ id }, member) => moves.close(actOnId(id, member)),
  // Both ways of closing end in the same move.
  close_wait_sign_order: ({ id }, member) => moves.close(actOnId(id, member)),
  order_finish_delivery: ({ id }, member) => moves.finishDelivery(actOnId(id, member)),

  // Only the first file is taken as the contract.
  upload_order_contract_attachment: ({ id, contractAttachmentId }, member) => moves.uploadContract(actOnId(id, member), filesOf(contractAttachmentId)[0]),

  upload_order_contract_revoke: ({ id }, member) => moves.revokeContract(actOnId(id, member)),

  upload_order_contract_confirm({ id, status }, member) {
    // 0 accepts the contract and every other status rejects it; the message below follows the same
    // rule.
    moves.judgeContract(actOnId(id, member), status === 0)
    return new Answer(null, { mess: status === 0 ? '合同确认成功' : '合同已拒绝' })
  },

  upload_order_quality_check_attachment({ id, attachmentIds }, member) {
    const act = actOnId(id, member)
    demand(act, 'showUploadQualityCheck')
    // Replaces the pictures uploaded before, unlike the order's files, which pile up.
    act.order.qualityChecks = filesOf(attachmentIds)
    note(act.order, act.by, '质检上传', `${act.order.qualityChecks.length}张`)
  },

  order_upload_files({ id, attachmentIds }, member) {
    const { order, by } = actOnId(id, member)
    // Files are kept in groups, one for each upload, so the whole upload is pushed as one entry.
    order.files.push(filesOf(attachmentIds))
    note(order, by, '上传附件')
  },

  remove_order_files({ id, attachmentId }, member) {
    const { order, by } = actOnId(id, member)
    // A group that loses its last file goes as well: [[a, b], [c]] without c becomes [[a, b]].
    order.files = order.files.map((files) => files.filter((file) => file.id !== attachmentId)).filter(({ length }) => length)
    note(order, by, '删除附件')
  },

  mounted_order_breach({ orderId, breachReson, breachType, attachIds }, member) {
    // An unknown type leaves the label empty and doesn't stop the breach.
    const type = breachTypes.find(({ value }) => value === breachType)?.label ?? ''
    moves.declareBreach(actOnId(orderId, member), { type, reason: breachReson, files: filesOf(attachIds) })
  },

  revoke_order_breach: ({ orderId }, member) => moves.revokeBreach(actOnId(orderId, member)),

  save_contract: (contract, member) => enter(contract, member, BUYER),
  save_sale_contract: (contract, member) => enter(contract, member, SELLER),

  save_complainant_records({ businessId, businessType, complainantContent, attachmentIds }, member) {
    // Both are needed, text and picture; text of blanks alone counts as none.
    if (!complainantContent.trim() || !filesOf(attachmentIds).length) throw new Refusal('请填写投诉内容并上传图片证据')
    if (businessType === 1) {
      const { transport, side, by } = freight.actOnBill(businessId, member)
      // complain works for transports and orders alike, so it is handed the functions that belong
      // to the kind in question.
      complain(transport, side, by, freight)
    } else {
      const { order, side, by } = actOnId(businessId, member)
      complain(order, side, by, { note, tell, allOf })
    }
  },
}
