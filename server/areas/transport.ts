// What both sides do on the page of a transport and in their lists, each with commands of its own.
import type { Member } from '../accounts'
import { filesOf } from '../files'
import { actOn, actOnBill, actOnQuote, note, type FreightAct, type Transport } from '../freight'
import * as moves from '../freight/moves'
import * as tabs from '../freight/tabs'
import { Refusal, type Handlers } from '../handler'
import { demandCompany } from '../rights'
import { breachTypes } from '../../src/util/codeTables'
import { getLabelName } from '../../src/util/lookup'
import { CARRIER, SHIPPER } from '../../src/util/statuses'

/**
 * The id is a bill's for the shipper and a quote's for the carrier, so the same number can mean
 * different things to the two sides.
 */
interface Asked {
  id: number
}

/**
 * Both finders take the same arguments and give the same kind of act, which lets the makers below
 * serve either side.
 */
const asShipper = ({ id }: Asked, member: Member): FreightAct => actOnBill(id, member, SHIPPER)
const asCarrier = ({ id }: Asked, member: Member): FreightAct => actOnQuote(id, member, CARRIER)

type Side = typeof asShipper

/**
 * Makes a handler from a way to find the transport and a way to read it. The search runs anew for
 * each request, and if it throws, nothing is read. The side goes along so that one reader can
 * answer both parties.
 */
const tells =
  <Reply>(find: Side, read: (transport: Transport, side: FreightAct['side']) => Reply) =>
  (asked: Asked, member: Member): Reply => {
    const { transport, side } = find(asked, member)
    return read(transport, side)
  }

/**
 * The transport is found before the files are, so a request for one the member can't act on ends
 * before anything is added.
 */
const addsFiles = (find: Side) => (asked: Asked & { attachmentIds: string }, member: Member) => {
  const { transport, by } = find(asked, member)
  const added = filesOf(asked.attachmentIds)
  // Ids that yield no file at all are refused before the list or the notes change. Where only some
  // do, those are added and the note counts them: two found gives 2个.
  if (!added.length) throw new Refusal('附件不存在')
  transport.files.push(...added)
  note(transport, by, '上传附件', `${added.length}个`)
}

const removesFile = (find: Side) => (asked: Asked & { attachmentId: number }, member: Member) => {
  const { transport, by } = find(asked, member)
  const place = transport.files.findIndex(({ id }) => id === asked.attachmentId)
  // findIndex gives -1 for a file that isn't on this transport, and splice(-1, 1) would then take
  // away the last one.
  if (place < 0) throw new Refusal('该附件不能删除')
  transport.files.splice(place, 1)
  note(transport, by, '删除附件')
}

/**
 * Commands come in pairs, one for each side, differing only in the finder. Those further down that
 * call actOnQuote or actOnBill themselves do so because their id has another name or no side is
 * given.
 */
export const handlers: Handlers = {
  query_bill_vehicle_detail: tells(asShipper, tabs.vehicles),
  query_quote_vehicle_detail: tells(asCarrier, tabs.vehicles),
  query_bill_receipt_detail: tells(asShipper, tabs.receipts),
  query_quote_receipt_detail: tells(asCarrier, tabs.receipts),
  query_bill_pay_info_detail: tells(asShipper, tabs.money),
  query_quote_pay_info_detail: tells(asCarrier, tabs.money),
  query_bill_settle_detail: tells(asShipper, tabs.settlements),
  query_quote_settle_detail: tells(asCarrier, tabs.settlements),
  query_bill_invoice_detail: tells(asShipper, tabs.invoices),
  query_quote_invoice_detail: tells(asCarrier, tabs.invoices),
  query_bill_settle_update_detail: tells(asShipper, tabs.changes),
  query_quote_settle_update_detail: tells(asCarrier, tabs.changes),
  query_bill_sys_attach_detail: tells(asShipper, tabs.files),
  query_quote_sys_attach_detail: tells(asCarrier, tabs.files),
  query_bill_watch_info: tells(asShipper, tabs.watchTasks),
  query_quote_watch_info: tells(asCarrier, tabs.watchTasks),

  upload_bill_attachmentids: addsFiles(asShipper),
  upload_quote_attachmentids: addsFiles(asCarrier),
  remove_bill_files: removesFile(asShipper),
  remove_quote_files: removesFile(asCarrier),

  delete_dlvy_quote_car: ({ quoteId, quoteVehicleId }, member) => moves.removeVehicle(actOnQuote(quoteId, member, CARRIER), quoteVehicleId),

  // Only whether demandCompany throws matters here; void drops what it returns, so the reply is
  // empty.
  create_bill_check: (_, member) => void demandCompany(member),
  dlvy_finish: (asked, member) => moves.finish(asShipper(asked, member)),
  dlvy_revoke_finish: (asked, member) => moves.revokeFinish(asShipper(asked, member)),
  close_dlvy_quote: ({ id }, member) => moves.close(actOnQuote(id, member)),
  revoke_bill: ({ billId }, member) => moves.revokeBill(actOnBill(billId, member, SHIPPER)),

  // The breach is stored with the label of its type, not with the code that was sent.
  mounted_bill_breach: ({ billCode, breachType, breachReson, attachIds }, member) =>
    moves.declareBreach(byCode(billCode, member), { type: getLabelName(breachType, breachTypes), reason: breachReson, files: filesOf(attachIds) }),
  revoke_bill_breach: ({ billCode }, member) => moves.revokeBreach(byCode(billCode, member)),
}

/**
 * Takes the code because the breach commands send no id. A transport without a bill has no code
 * and so never matches. No side is passed, which leaves it to actOn to settle which one the member
 * is on.
 */
function byCode(billCode: string, member: Member): FreightAct {
  return actOn((transport) => transport.billCode === billCode, member)
}
