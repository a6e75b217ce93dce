// Transports, from a demand on the market or a waybill that its shipper writes himself, as their sides go on with them in the app.
import type { DemandToSave, QuoteRow, TermsToSave, VehicleToDispatch } from '../../src/commands/freightRecords'
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import type { FreightInvoiceEntry } from '../../src/commands/carriageRecords'
import type { BillToSave, WaybillRow } from '../../src/commands/waybillRecords'
import { stepsIn } from '../../src/composables/useDeeds'
import { demandRoad, demandSteps } from '../../src/features/freight/demandSteps'
import { quoteRoad, quoteSteps } from '../../src/features/freight/quoteSteps'
import { stepsOf } from '../../src/features/freight/transportSteps'
import { toBondPayment } from '../../src/features/payment/bond'
import { confirmingWay, toChecked } from '../../src/features/payment/confirmation'
import { BANK_SMS_TRANSTYPE } from '../../src/features/payment/money'
import { freightToSettle, toSettlementLine, type FreightLine } from '../../src/features/waybill/freightLine'
import { waybillRoad, waybillSteps } from '../../src/features/waybill/steps'
import { bigMultipy, toFixed } from '../../src/util/numbers'
import type { Member } from '../accounts'
import { DESK_TIME } from '../agenda'
import { start } from '../esign/flows'
import { CARRIER, demands, newVehicle, otherSide, settledFreight, SHIPPER, transports, type Demand, type FreightSide, type Transport } from '../freight'
import { transportContract } from '../freight/contract'
import { askToChange } from '../freight/moves'
import { hasOffice } from '../freight/office'
import { freightFee } from '../freight/money'
import { members } from '../members'
import { missions } from '../missions'
import { paper } from '../papers'
import { partyOf, standsFor } from '../parties'
import { DAY, now, total } from '../records'
import { approvalButtons, openings, signatures, topUps } from './order'
import { awaitBank, bankCode, endow, send, wait, type Begin, type Chance, type Step, type Trade } from './play'

const photo = () => String(paper('凭证', [], '澄埠平台').id)

interface Turn<Row = QuoteRow | WaybillRow> {
  transport: Transport
  row: Row
  side: FreightSide
  as: Member
  chance: Chance
}

/** A bond that was asked for may stay unpaid. */
function secure(as: Member, chance: Chance, asked: PaymentPageInfo | null): unknown {
  if (!asked?.amt || chance.once(4)) return asked?.amt && 'no bond'
  const shares = asked.resourceCodeDTOList!.map(({ amt, resourceCodeList }) => ({ amount: Number(amt) / 100, codes: resourceCodeList }))
  awaitBank(as, send(as, 'cost_performance_amount_bank', toBondPayment('waybill', shares)))
  return asked.amt / 100
}

// The trucks

const drivers = [
  ['苏B8Y173', '李大勇', '13800000009'],
  ['苏E7K812', '孙国强', '13915220118'],
  ['苏B2G946', '殷建平', '13771104427'],
] as const

function crew(chance: Chance): VehicleToDispatch {
  const [vehicleNo, driver, phone] = chance.pick(drivers)
  return { vehicleNo, driver, phone, vehicleColour: '2', vehicleId: null, carType: 3, cardNumber: '320582197803123010' }
}

const crews = (chance: Chance): VehicleToDispatch[] => Array.from({ length: 1 + chance.roll(2) }, () => crew(chance))

function sendTrucks({ transport: { quoteId, vehicles }, as, chance }: Turn): unknown {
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
  const { receiptVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  const receipts = receiptVehicleList!.map((receipt) => {
    const { vehicleNo, driver, phone } = chance.once(6) ? crew(chance) : receipt
    const deliveryWeight = chance.once(6) ? '' : toFixed(20 + chance.roll(120_000) / 10_000, 4)
    const transportWeight = deliveryWeight && !chance.once(6) ? toFixed(Number(deliveryWeight) * 0.998, 4) : ''
    const weights = { deliveryWeight, transportWeight, transportCinderWeight: chance.once(4) ? '0.12' : '' }
    return { ...receipt, vehicleNo, driver, phone, ...weights, startTime: now(), endTime: now(), attachmentId: photo() }
  })
  send(as, 'save_dlvy_receipt_info', { quoteId, dlvyReceiptInfoListDTOList: receipts })
  return receipts.map(({ vehicleNo, deliveryWeight, transportWeight }) => [vehicleNo, deliveryWeight, transportWeight])
}

function checkReceipts({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { receiptVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  const wrong = receiptVehicleList!.filter(({ canReject }) => canReject && chance.once(6))
  if (!wrong.length) return send(as, 'confirm_dlvy_receipt_info', { id: String(quoteId) } as never), 'all has come'
  send(as, 'dlvy_reject_receipt', { id: String(quoteId), idList: wrong.map(({ id }) => id).join(',') } as never)
  return ['sent back', wrong.length]
}

// Freight

function corrected(line: FreightLine, chance: Chance): FreightLine {
  const depositFare = chance.once(5) ? '200' : ''
  if (!chance.once(4)) return { ...line, depositFare }
  const settlePrice = toFixed(Number(line.settlePrice) * (0.9 + chance.roll(20) / 100))
  return { ...line, depositFare, settlePrice, settleAmount: toFixed(bigMultipy(settlePrice, line.settleWeight)) }
}

const sum = (lines: readonly FreightLine[]) => total(lines, ({ settleAmount, depositFare }) => Number(settleAmount) + Number(depositFare))

function settle({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { settleVehicleList } = send(as, 'query_dlvy_quote_detail', { id: quoteId })!
  const lines = settleVehicleList!.map((vehicle) => corrected(freightToSettle(vehicle, vehicle.quotePrice), chance))
  send(as, 'settle_dlvy_bill', { quoteId, attachmentIds: photo(), itemList: lines.map((line, at) => toSettlementLine(line, `${at}`, false)) })
  return sum(lines)
}

function changeSettlement({ transport: { quoteId }, as, chance }: Turn): unknown {
  const { id, dlvySettleItemList } = send(as, 'query_dlvy_settle_detail', { quoteId })!
  const lines = dlvySettleItemList!.map((item) => corrected(freightToSettle(item, item.settlePrice), chance))
  const itemList = lines.map((line, at) => toSettlementLine(line, `${at}`, true))
  send(as, 'settle_dlvy_bill_update', { id, quoteId, attachmentIds: photo(), itemList })
  return sum(lines)
}

function judgeSettlement({ transport: { billId, status: standing }, as, chance }: Turn): unknown {
  const status = chance.once(4) ? 0 : 1
  const verdict = { status, approvalOpinion: status ? '' : '重量与磅单不符' } as const
  if (standing === 4) send(as, 'confirm_dlvy_settle', { billId: billId!, ...verdict })
  else {
    const { settleUpdateId } = send(as, 'query_settle_update_confirm_info', { billId: billId! })!
    send(as, 'settle_dlvy_bill_update_confirm', { settleUpdateId, ...verdict })
  }
  return status ? 'agreed' : 'rejected'
}

const invoiceOf = ({ quoteId, billCode }: Transport, amount: number): FreightInvoiceEntry => ({
  invoiceNo: '25322000000012345678',
  invoiceCode: '032002400311',
  invoiceNum: '1',
  invoiceAmount: String(amount),
  invoiceTime: now(),
  quoteId,
  orderCode: billCode,
  attachmentIds: photo(),
})

function invoice({ transport, as, chance }: Turn): unknown {
  const invoiceAmount = chance.part(settledFreight(transport))
  const complete = chance.once(3) ? 0 : 1
  const items = [invoiceOf(transport, invoiceAmount)]
  send(as, 'save_dlvy_invoice', { quoteId: transport.quoteId, invoiceNum: 1, invoiceAmount, complete, items })
  return [invoiceAmount, complete ? 'the last' : 'more to come']
}

function pay({ transport, as, chance }: Turn): unknown {
  const relationCode = transport.billCode!
  const { waitPayAmount } = send(as, 'get_retainage_pay_cost_info_bill', { relationCode })!
  const amount = chance.part(Number(waitPayAmount))
  const payment = { transamt: bigMultipy(amount, 100), relationCode, retainageType: 1, retainageBusinessType: 1 } as const
  awaitBank(as, send(as, 'cost_retainage_pay_amount_bank', { ...payment, ...bankCode(as, BANK_SMS_TRANSTYPE.payRetainage) }))
  return amount
}

function release({ transport: { billId }, as, chance }: Turn): unknown {
  const items = send(as, 'get_pay_confirm_amount_bill_info', { id: billId! } as never)!.confirmItemVOList!
  const chosen = chance.once(3) ? [chance.pick(items)] : items
  const fees = send(as, 'get_pay_confirm_fee_bill_info', { orderId: billId!, confirmItemVOList: toChecked(chosen) } as never)!
  const { transtype, command } = confirmingWay(chosen, 0)
  const confirmation = { orderId: billId!, confirmItemVOList: toChecked(chosen, fees), paymentInfos: fees.paymentInfos!, payBusinessType: 1 } as const
  send(as, command, { ...confirmation, ...bankCode(as, transtype) } as never)
  return chosen.map(({ confirmAmount }) => confirmAmount)
}

// What each button does

function sign({ transport, side, as }: Turn): void {
  const signers = [side, otherSide(side)].map((one) => transport.parties[one]).map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  start(transportContract(({ code }) => code === transport.billCode, as)!, transport.parties[side], '公路运输合同', signers, Date.now() + 15 * DAY)
}

const both: Record<string, (turn: Turn) => unknown> = {
  上传合同: ({ transport, as }) => send(as, 'upload_dlvy_contract_attachment', { id: transport.quoteId, contractAttachmentId: photo() } as never),
  签署合同: sign,
  关闭运单: ({ transport, as }) => send(as, 'close_dlvy_quote', { id: transport.quoteId }),
  发起违约: ({ transport, as }) =>
    send(as, 'mounted_bill_breach', { billCode: transport.billCode!, breachReson: '逾期 2 天', breachType: 1, attachIds: '' } as never),
  撤销违约: ({ transport, as }) => send(as, 'revoke_bill_breach', { billCode: transport.billCode! }),
}

const judge = ({ transport: { quoteId, status: standing }, as, chance }: Turn): unknown => {
  const status = chance.once(4) ? '驳回' : '通过'
  send(as, standing === 54 ? 'confirm_dlvy_quote_car' : 'confirm_dlvy_quote_update', { id: quoteId, status } as never)
  return status
}

const shippers: typeof both = {
  ...both,
  派车确认: judge,
  确认运输完成: checkReceipts,
  结算确认: judgeSettlement,
  付款: pay,
  支付确认: release,
  运单完结: ({ transport, as }) => send(as, 'dlvy_finish', { id: transport.billId! }),
  撤销: ({ transport, as }) => send(as, 'revoke_bill', { billId: transport.billId! }),
}

/** By what was sent and has not been answered. */
const withdrawals: Partial<Record<number, (turn: Turn) => unknown>> = {
  54: ({ transport, as }) => send(as, 'revoke_dlvy_quote_car', { id: transport.quoteId }),
  4: ({ transport, as }) => send(as, 'settle_dlvy_bill_revoke', { billId: transport.billId! }),
  6: ({ transport, as }) => send(as, 'settle_dlvy_bill_update_revoke', { billId: transport.billId! }),
}

const carriers: typeof both = {
  ...both,
  撤销: ({ transport, as }) => send(as, 'revoke_dlvy_quote', { quoteId: transport.quoteId }),
  派车: sendTrucks,
  撤回: (turn) => withdrawals[turn.transport.status]?.(turn),
  回单上传: reportReceipts,
  发起结算: settle,
  开票: invoice,
  修改发票({ transport, as, chance }) {
    const amount = chance.part(settledFreight(transport))
    const dlvyInvoiceInfos = transport.invoices.map((one) => ({ ...one, ...invoiceOf(transport, amount) }))
    send(as, 'edit_dlvy_invoice', { billId: transport.billId, quoteId: transport.quoteId, dlvyInvoiceInfos })
    return amount
  },
  结算变更: changeSettlement,
  确认({ transport, as, chance }) {
    const status = chance.once(6) ? 0 : 1
    return [status ? 'taken' : 'rejected', secure(as, chance, send(as, 'confirm_bill', { quoteId: String(transport.quoteId), status }))]
  },
}

// Where the sides find them

const everything = { statusList: [1, 3, 4, 5, 6, 9, 10, 11, 12, 19, 21, 51, 52, 53, 54, 55, 56, 57, 97, 99], pageNo: 1, pageSize: 99 }

function buttons(transport: Transport, as: Member, chance: Chance): Step[] {
  const side = standsFor(as, transport.parties[SHIPPER]) ? SHIPPER : CARRIER
  const toSteps = (labels: { label: string }[], road: readonly string[], deeds: typeof both, row: Turn['row']): Step[] =>
    labels.flatMap(({ label }) => {
      const take = deeds[label]
      const name = `${label} ${transport.quoteCode}`
      // More trucks than were confirmed bring nothing on.
      const leadsOn = road.includes(label) && !(label === '派车' && transport.vehicles.some(({ mission }) => mission))
      return take ? [{ by: as, label: name, leadsOn, take: () => take({ transport, row, side, as, chance }) }] : []
    })
  if (side === SHIPPER) {
    const row = send(as, 'page_dlvy_bill_list', { ...everything, billCodeLike: transport.billCode } as never)!.pageInfo!.list!.find(({ quoteId }) => quoteId === transport.quoteId)
    return row ? toSteps(stepsOf({ ...row, side: 1 }, waybillSteps), waybillRoad, shippers, row) : []
  }
  const row = send(as, 'page_dlvy_quote_list', { ...everything, quoteCodeLike: transport.quoteCode } as never)!.pageInfo!.list!.find(({ id }) => id === transport.quoteId)!
  return toSteps(stepsOf({ ...row, side: 2 }, quoteSteps(() => hasOffice(transport))), quoteRoad, carriers, row)
}

/** A driver weighs his load himself. */
const tasksOf = ({ billCode }: Transport): Step[] =>
  missions
    .filter((mission) => mission.billCode === billCode && mission.stage < 2)
    .flatMap((mission) => {
      const driver = members.find(({ mobile }) => mobile === mission.phone)
      if (!driver) return []
      const load = { id: mission.id, deliveryWeight: '31.2', attachmentId: photo(), startTime: now() }
      const arrival = { endTime: now(), transportWeight: '31.16', transportCinderWeight: '0' }
      const take = () => (mission.stage ? send(driver, 'finish_mission', { ...load, ...arrival } as never) : send(driver, 'start_mission', load as never))
      return { by: driver, label: mission.stage ? '运输完成' : '开始运输', leadsOn: false, take }
    })

/** Who settles and invoices elsewhere does it after a while. */
const officeOf = (transport: Transport, as: Member): Step[] =>
  hasOffice(transport) && [3, 5].includes(transport.status) && !transport.breach && standsFor(as, transport.parties[CARRIER])
    ? [{ by: as, label: '等财务处理', leadsOn: true, take: () => wait(DESK_TIME) }]
    : []

/** The platform's own pages offer what the app doesn't. */
const changesOf = (transport: Transport, as: Member, chance: Chance): Step[] =>
  transport.status === 56 && standsFor(as, transport.parties[CARRIER])
    ? [{ by: as, label: '派车变更', leadsOn: false, take: () => swap(transport, as, chance) }]
    : []

function swap(transport: Transport, as: Member, chance: Chance): string[] {
  const others = transport.vehicles.filter(() => chance.once(2))
  const vehicles = [...others, newVehicle(crew(chance), 'confirmed')]
  askToChange({ transport, side: CARRIER, by: partyOf(as).contact }, vehicles)
  return vehicles.map(({ vehicleNo }) => vehicleNo)
}

// The demand

const terms: TermsToSave = {
  deliveryTime: 0,
  goodsName: '重废',
  startAddress: '江苏省常州市武进区湖塘镇鸣澄路9号',
  endAddress: '江苏省苏州市吴中区临澄路8号',
  num: '2',
  deliveryPerson: '沈丽华',
  deliveryPhone: '13800000002',
  receivePerson: '周建国',
  receivePhone: '13800000001',
  settleType: 1,
  settleTypeName: '以收货磅单',
  amount: '170000',
  carRemark: '13米高栏',
  competeType: 0,
  competeTypeName: '按单价',
  transportType: 0,
  transportTypeName: '汽运',
  remark: '',
  attachments: [],
  attachmentIds: '',
}

function termsBy(chance: Chance): TermsToSave {
  const competeType = chance.once(3) ? 1 : 0
  return { ...terms, deliveryTime: now() + DAY, competeType, settleType: chance.roll(4) }
}

const goods = { breed: '重废', spec: '厚度≥6mm', carType: 3, attachments: [], attachmentIds: '', weightUnit: '吨' as const }

function writeDemand(shipper: Member, chance: Chance): Demand {
  const shared = termsBy(chance)
  const weight = chance.pick([32, 64, 640, 128.7713])
  const written: DemandToSave = {
    ...shared,
    businessType: chance.once(3) ? 1 : 0,
    businessTypeName: '',
    endTime: now() + 9 * DAY,
    publishDate: now(),
    isSpecify: 1,
    isSpecifyName: '否',
    carTypeName: '',
    memberList: [],
    specifyCompanyIds: '',
    itemList: [{ ...goods, weight: String(weight), price: String(shared.competeType ? weight * 40 : 40), maxPriceRate: '10' }],
  }
  send(shipper, 'save_dlvy_demand_apply', written)
  return demands[0]!
}

function publish(demand: Demand, shipper: Member): unknown {
  const { amt, resourceCodeList } = send(shipper, 'publish_dlvy_demand_apply', { id: demand.id } as never)!
  if (amt) send(shipper, 'cost_goods_faith_bank_account', { amt, resourceCodeList, type: 1 } as never)
  return Number(amt) / 100
}

function quote(demand: Demand, as: Member, chance: Chance): unknown {
  const { itemList, waitWeight, competeType } = send(as, 'query_dlvy_demand_detail', { id: demand.id } as never)!
  const item = itemList![0]!
  // Sooner or later somebody takes all that is left.
  const transportCapacity = transports.length > 3 ? Number(waitWeight) : chance.part(Number(waitWeight), 4)
  const price = Number(item.price) * chance.pick([1, 0.95, 0.9])
  const quoteAmount = competeType === 1 ? price : bigMultipy(price, transportCapacity, 2)
  const offer = { ...item, id: '' as const, demandItemId: item.id, transportCapacity, quotePrice: competeType === 1 ? null : price, quoteAmount }
  const asked = send(as, 'save_dlvy_quote', { demandId: demand.id, itemList: [offer], vehicleDTOList: chance.once(2) ? crews(chance) : [] })
  return [transportCapacity, quoteAmount, secure(as, chance, asked)]
}

function decide(demand: Demand, as: Member, chance: Chance): unknown {
  const quotes = send(as, 'query_dlvy_demand_detail', { id: demand.id, isQuote: 1 } as never)!.dlvyDemandQuoteWait!.dlvyQuoteVOList!
  const chosen = chance.once(2) ? quotes : [chance.pick(quotes)]
  const [status, isEnd] = chance.pick([[1, 0], [1, 0], [1, 1], [0, 0]] as const)
  const quoteList = chosen.map(({ id, vehicleList }) => ({ quoteId: id, dlvyVehicleInfoIdList: vehicleList!.filter(() => !chance.once(4)).map((one) => one.id) }))
  const asked = send(as, 'confirm_dlvy_quote', { status, demandId: String(demand.id), isEnd, quoteList, approvalOpinion: '' })
  return [chosen.length, status ? 'accepted' : 'rejected', isEnd && 'no more', secure(as, chance, asked)]
}

const demandDeeds: Partial<Record<string, typeof decide>> = {
  发布: publish,
  撤销: ({ id }, as) => send(as, 'revoke_dlvy_demand_apply', { id } as never),
  确认: decide,
}

function demandButtons(demand: Demand, shipper: Member, hauliers: readonly Member[], chance: Chance): Step[] {
  const own = stepsIn(demandSteps(async () => {}), demand as never).flatMap(({ label }): Step[] => {
    const take = demandDeeds[label]
    return take ? [{ by: shipper, label, leadsOn: demandRoad.includes(label), take: () => take(demand, shipper, chance) }] : []
  })
  const isOpen = demand.status === 1 || demand.status === 2
  const free = hauliers.filter((one) => isOpen && !transports.some(({ status, parties }) => status === 1 && standsFor(one, parties[CARRIER])))
  return [...own, ...free.map((as): Step => ({ by: as, label: '我要报价', leadsOn: true, isFree: true, take: () => quote(demand, as, chance) }))]
}

function writeBill(shipper: Member, carrier: Member, chance: Chance): void {
  const shared = termsBy(chance)
  const weight = chance.pick([32, 64, 640])
  const written: BillToSave = {
    ...shared,
    quoteCompanyId: carrier.companyId!,
    quoteCompanyName: carrier.companyName!,
    quoteUserId: carrier.userId,
    quoteUserName: carrier.userName,
    proxyUserPhone: carrier.mobile,
    endTime: null,
    publishDate: null,
    isSpecify: 1,
    isSpecifyName: '否',
    specifyCompanyIds: '',
    carTypeName: '',
    itemList: [{ ...goods, weight: String(weight), transportCapacity: String(weight), quotePrice: '38.5', quoteAmount: toFixed(weight * 38.5) }],
  }
  secure(shipper, chance, send(shipper, 'create_bill', written))
}

// How it ends

const ENDED = [9, 10, 19, 97, 99]

/** Nobody drives for an order that has ended, or for one that he was taken off. */
function checkTasks({ billCode, status, vehicles }: Transport): void {
  const idle = missions.find((mission) => mission.billCode === billCode && mission.stage < 2 && (ENDED.includes(status) || !vehicles.some((one) => one.mission === mission && one.phone === mission.phone)))
  if (idle) throw new Error(`${idle.phone} still has a task for nothing`)
}

function gainOf(transport: Transport, as: Member): number {
  const side = transport.parties.findIndex((party) => standsFor(as, party)) as FreightSide | -1
  if (side === -1) return 0
  const penalties = total(transport.payments.filter(({ kind }) => kind === 'penalty'), (one) => (one.side === side ? -1 : 1) * one.amount)
  if (transport.status !== 10) return penalties
  return penalties + (side === SHIPPER ? -1 : 1) * settledFreight(transport) - freightFee(transport, side)
}

const SHIPPERS = [1, 2, 1060]
/** The last settles elsewhere. */
const HAULIERS = [4, 1160, 1140]

export const beginTransport: Begin = (chance) => {
  const find = (userId: number) => members.find((member) => member.userId === userId)!
  const shipper = find(chance.pick(SHIPPERS))
  const hauliers = HAULIERS.filter(() => !chance.once(3)).map(find)
  if (!hauliers.length) hauliers.push(find(HAULIERS[0]!))
  const sides = [shipper, ...hauliers]
  for (const member of sides) endow(member, chance.pick([20_000_000, 20_000_000, 20_000_000, 8_200]))
  for (const list of [transports, demands, missions]) list.length = 0
  const demand = chance.once(3) ? null : writeDemand(shipper, chance)
  if (!demand) writeBill(shipper, chance.pick(hauliers), chance)
  // Some companies invoice past the platform.
  const isPast = chance.once(6)

  return {
    title: `${shipper.companyName} has ${demand ? `${demand.item.weight} t carried at ${demand.item.price}` : 'a waybill of its own'}`,
    sides,
    codes: () => [...demands.map(({ demandCode }) => demandCode), ...transports.flatMap(({ quoteCode, billCode }) => (billCode ? [quoteCode, billCode] : quoteCode))],
    steps() {
      for (const transport of transports) {
        checkTasks(transport)
        if (isPast) transport.invoiceType = 1
      }
      const onRoad = transports.flatMap((transport) => {
        const players = sides.filter((one) => transport.parties.some((party) => standsFor(one, party)))
        const code = transport.billCode
        const own = players.flatMap((as) => [...buttons(transport, as, chance), ...changesOf(transport, as, chance), ...officeOf(transport, as), ...(code ? [...signatures(code, as, chance), ...approvalButtons(code, as, chance)] : [])])
        return [...own, ...tasksOf(transport)]
      })
      return [...(demand ? demandButtons(demand, shipper, hauliers, chance) : []), ...onRoad, ...sides.flatMap((as) => [...openings(as), ...topUps(as)])]
    },
    outcome() {
      if ((demand && ![3, 99].includes(demand.status)) || transports.some(({ status }) => !ENDED.includes(status))) return null
      return sides.map((as) => total(transports, (transport) => gainOf(transport, as)))
    },
  } satisfies Trade
}
