// From the demand to the accepted quote.
import type { DemandToSave, QuoteToSave, TermsToSave } from '../../src/commands/freightRecords'
import { isLumpSum } from '../../src/features/freight/facts'
import { bigAdd, bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, DEMAND, isAmong, ROLE, SHIPPER, TRANSPORT, type DemandStatus } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { filesOf } from '../files'
import { actFor, capacityOf, demands, giveBillCode, makeTransport, report, reportAnswer, transports, type Demand, type Transport } from '../freight'
import { demandDue, putUp, release } from '../deposits'
import { Refusal } from '../handler'
import { sumMoved } from '../inbox'
import { partyOf, standsFor, type Party } from '../parties'
import { DAY, documentNo, nextId, now, total } from '../records'
import { depositDue } from './bonds'
import { settleUp } from './money'

/**
 * Compares the demand by identity, not by code: a changed demand has to remain the same object, or
 * its quotes would no longer be found. That is why changeDemand writes into the existing one.
 */
export const quotesOn = (demand: Demand): Transport[] => transports.filter((transport) => transport.demand === demand)

/**
 * A transport that is done is not in this list: its load was carried, so it must go on counting
 * against the demand's weight. Leaving it out of liveQuotes would offer the same goods again.
 */
const hasEnded = ({ status }: Transport) => isAmong(status, TRANSPORT.rejected, TRANSPORT.broken, TRANSPORT.withdrawn, TRANSPORT.void)

export const liveQuotes = (demand: Demand): Transport[] => quotesOn(demand).filter((quote) => !hasEnded(quote))
export const waitingQuotes = (demand: Demand): Transport[] => quotesOn(demand).filter(({ status }) => status === TRANSPORT.quoted)
/**
 * Whatever is live and past the quoted status has been accepted, so its capacity is taken from the
 * demand. A quote that still waits takes nothing, and several may together offer more than the
 * demand's weight.
 */
export const acceptedQuotes = (demand: Demand): Transport[] => liveQuotes(demand).filter(({ status }) => status !== TRANSPORT.quoted)

export const capacityIn = (quotes: Transport[]): number => quotes.reduce((sum, quote) => bigAdd(sum, capacityOf(quote)), 0)

/** What nobody has been asked to carry yet. */
export const waitWeight = (demand: Demand): number => Math.max(0, bigMinus(demand.item.weight, capacityIn(acceptedQuotes(demand))))

/** Nobody can quote after the last day. */
export function expireDemands(): void {
  // The last day itself still counts: an endTime at the start of a day expires one DAY later, not
  // at once. A demand without an endTime never expires here, and one that has been quoted on stays
  // open for the shipper's answer.
  const past = demands.filter(({ status, terms }) => status < DEMAND.quoted && terms.endTime && terms.endTime + DAY <= now())
  for (const demand of past) endDemand(demand, 99, '已失效')
}

/**
 * Closes a demand and gives its deposit back, whether it expired, was revoked or is fully taken.
 * The news is a function of the amount, as the sum comes from release.
 */
function endDemand(demand: Demand, status: DemandStatus, how: string): void {
  demand.status = status
  const { shipper, demandCode } = demand
  const news = { msgType: `物流需求${demandCode}${how}，诚信金已退还`, jumpType: 'NEW', appJumpUrl: '/pages/myLogistics/index' }
  release(shipper, demandCode, ['运单发票'], (amount) => ({ ...news, ...sumMoved(amount) }))
}

/** Whether a member's company may quote on it: carriers may, and companies that also drive for others. */
export function mayQuote({ shipper }: Demand, member: Member): boolean {
  const company = companies.find(({ id }) => id === member.companyId)
  return company !== undefined && isAmong(roleOf(company), ROLE.taxpayer, ROLE.carrier) && !standsFor(member, shipper)
}

/**
 * Null carriers means that the demand is open to everyone who may quote. For a directed one, a
 * member without a company is looked up as 0.
 */
const isFor = ({ carriers }: Demand, { companyId }: Member): boolean => !carriers || carriers.includes(companyId ?? 0)

type Entries = Pick<Demand, 'businessType' | 'publishDate' | 'carriers' | 'terms' | 'item'>

export const termsOf = (written: TermsToSave, contact: string): Demand['terms'] => ({
  goodsName: written.goodsName,
  deliveryTime: written.deliveryTime,
  startAddress: written.startAddress,
  startProvince: written.startProvince,
  startCity: written.startCity,
  startCounty: written.startCounty,
  startCode: written.startCode,
  deliveryMaterialName: written.deliveryMaterialName,
  endAddress: written.endAddress,
  endProvince: written.endProvince,
  endCity: written.endCity,
  endCounty: written.endCounty,
  endCode: written.endCode,
  transportMaterialName: written.transportMaterialName,
  num: written.num,
  deliveryPerson: written.deliveryPerson,
  deliveryPhone: written.deliveryPhone,
  receivePerson: written.receivePerson,
  receivePhone: written.receivePhone,
  settleType: written.settleType,
  amount: written.amount,
  carRemark: written.carRemark,
  remark: written.remark,
  competeType: written.competeType,
  transportType: written.transportType,
  demandPerson: contact,
  sysAttachmentList: filesOf(written.attachmentIds),
  endTime: null,
})

function entriesOf(written: DemandToSave, { contact }: Party): Entries {
  // A demand has one item, so just the first of the list is read.
  const [item] = written.itemList
  // Written as a negated comparison so that text that is no number is refused as well: NaN > 0 is
  // false, while NaN <= 0 would be false too and let it pass.
  if (!(Number(item.weight) > 0) || !(Number(item.price) > 0)) throw new Refusal('运输重量、拦标价必须大于0')
  // Zero is the value that means directed. The companies then come as one string: '12,15' becomes
  // [12, 15], which isFor compares with the member's companyId.
  const directed = written.isSpecify === 0
  if (directed && !written.specifyCompanyIds) throw new Refusal('请选择定向会员')
  return {
    businessType: written.businessType === 1 ? 1 : 0,
    publishDate: written.publishDate,
    carriers: directed ? written.specifyCompanyIds.split(',').map(Number) : null,
    terms: { ...termsOf(written, contact), endTime: written.endTime },
    item: {
      id: nextId(),
      breed: item.breed,
      spec: item.spec,
      weight: Number(item.weight),
      price: Number(item.price),
      maxPriceRate: Number(item.maxPriceRate),
      carType: item.carType,
      sysAttachmentList: filesOf(item.attachmentIds),
    },
  }
}

/**
 * The entries are spread first, so id, code and status set here win over them. The code is made
 * from the same id, and the newest demand stands first in the list.
 */
export function addDemand(shipper: Party, entries: Entries): Demand {
  const id = nextId()
  const demand: Demand = { ...entries, id, demandCode: documentNo('WL', id), status: DEMAND.draft, shipper, createTime: now() }
  demands.unshift(demand)
  return demand
}

export const writeDemand = (written: DemandToSave, member: Member): Demand => addDemand(partyOf(member), entriesOf(written, partyOf(member)))

/** His own, by its id or its code. */
export function findDemand(which: number | string, member: Member): Demand {
  // Someone else's demand is refused in the same words as one that doesn't exist, so the answer
  // doesn't reveal that it is there.
  const demand = openDemand(which, member)
  if (!standsFor(member, demand.shipper)) throw new Refusal('该物流需求不存在')
  return demand
}

/** One that carriers may read, too: until it is published, it is its shipper's alone. */
export function openDemand(which: number | string, member: Member): Demand {
  // Expiry has no timer here: it is brought up to date before the lookup, so that callers check a
  // status that is valid now.
  expireDemands()
  // A code such as 'WL12' turns into NaN as a number, which equals no id, so it can match by
  // demandCode alone.
  const demand = demands.find(({ id, demandCode }) => id === Number(which) || demandCode === which)
  if (!demand || (demand.status === DEMAND.draft && !standsFor(member, demand.shipper))) throw new Refusal('该物流需求不存在')
  return demand
}

function demandStatus({ status }: Demand, ...wanted: number[]): void {
  if (!wanted.includes(status)) throw new Refusal('物流需求状态已变更，请刷新后重试')
}

/** What has grown needs a larger deposit before it is on the market again. */
export function changeDemand(demand: Demand, written: DemandToSave): void {
  // Once there is a quote the entries are fixed, because the quote was priced against them and
  // carries a copy of the item.
  demandStatus(demand, 0, 1)
  // Writes into the same object: its quotes refer to it, and its demandCode, under which the
  // deposit was put up, has to stay.
  Object.assign(demand, entriesOf(written, demand.shipper))
  // Reads the new entries, so it must follow the assignment. Raised from 100 tons at 150 yuan
  // (15,000, no deposit) to 100 tons at 250 (25,000), a demand needs 2 per cent, 500 yuan, and
  // goes back to draft until that is paid.
  if (demand.status === DEMAND.published && depositDue(demand) > 0) demand.status = DEMAND.draft
}

/** With a deposit due, its payment publishes the demand. */
export function publishDemand(demand: Demand): void {
  demandStatus(demand, 0)
  // Same limit as in expireDemands, or a demand would expire at the next lookup. A null endTime
  // counts as 0 here and is refused.
  if (Number(demand.terms.endTime) + DAY <= now()) throw new Refusal('截至日期已过，请修改后再发布')
  if (depositDue(demand) === 0) demand.status = DEMAND.published
}

/** Publishes them with the deposit that is due. */
export function secureDemands(secured: readonly Demand[], amount: number): void {
  demandDue(amount, total(secured, depositDue))
  // A demand with a deposit due stays a draft in this round, which checks its status and last day.
  // That happens for the whole list before the first deposit is put up, so a refusal comes before
  // money moves.
  secured.forEach(publishDemand)
  for (const demand of secured) {
    putUp(demand.shipper, depositDue(demand), demand.demandCode)
    demand.status = DEMAND.published
  }
}

export function revokeDemand(demand: Demand): void {
  demandStatus(demand, 0, 1)
  endDemand(demand, 99, '已撤销')
}

/**
 * Checks a quote in the unit of its demand: the whole sum for a lump sum, else yuan per ton. The
 * item's price is in that same unit, so both are compared with it directly.
 */
function demandPrice({ terms, item }: Demand, figures: QuoteToSave['itemList'][number]): void {
  const asked = Number(isLumpSum(terms.competeType) ? figures.quoteAmount : figures.quotePrice)
  // maxPriceRate is the percentage by which a quote may exceed the price: with a price of 100 and
  // a rate of 5, 100 × 1.05 gives 105, and 105 itself is still accepted.
  const most = bigMultipy(item.price, bigAdd(1, bigMultipy(item.maxPriceRate, 0.01)), 2)
  if (!(asked > 0) || !(Number(figures.transportCapacity) > 0)) throw new Refusal('可供运力、报价必须大于0')
  if (asked > most) throw new Refusal(`报价不能超过${most}元`)
}

export function quote(demand: Demand, { itemList, vehicleDTOList }: Pick<QuoteToSave, 'itemList' | 'vehicleDTOList'>, member: Member): Transport {
  demandStatus(demand, 1, 2)
  if (!mayQuote(demand, member)) throw new Refusal('贵公司不能对该需求报价')
  if (!isFor(demand, member)) throw new Refusal('该场次为定向场次，仅定向会员可参与报价')
  // One open quote per company. After it was rejected, withdrawn or accepted the company may quote
  // again, for instance for the weight that is left.
  if (waitingQuotes(demand).some(({ parties }) => standsFor(member, parties[CARRIER]))) throw new Refusal('贵公司的报价正待需求方确认，不能重复报价')
  const [figures] = itemList
  if (!figures) throw new Refusal('请填写报价')
  demandPrice(demand, figures)
  // The item is copied into the quote with the offered capacity beside the demanded weight, and
  // demandItemId keeps the link to the demand's item. For a lump sum quotePrice stays null and
  // quoteAmount holds the price.
  const transport = makeTransport({
    demand,
    parties: [demand.shipper, partyOf(member)],
    terms: demand.terms,
    status: TRANSPORT.quoted,
    items: [
      {
        ...demand.item,
        demandItemId: demand.item.id,
        transportCapacity: Number(figures.transportCapacity),
        quotePrice: isLumpSum(demand.terms.competeType) ? null : Number(figures.quotePrice),
        quoteAmount: Number(figures.quoteAmount),
      },
    ],
    vehicles: vehicleDTOList,
  })
  demand.status = DEMAND.quoted
  report({ transport, side: CARRIER, by: partyOf(member).contact }, '提交报价', '待需求方确认', '报价方已报价待我确认', 'QUOTE_CONFIRM')
  return transport
}

/** Goes on waiting for quotes, for the shipper, or for nothing more. */
export function settleStatus(demand: Demand, isEnd = false): void {
  // Of 100 tons with 60 accepted, 40 are left and the demand goes on. With 60 and 50 accepted,
  // waitWeight is cut off at 0 and the demand ends, as it does when the shipper wants no more.
  if (isEnd || waitWeight(demand) === 0) {
    // Those still waiting are rejected before the demand closes, as decide would refuse to answer
    // them afterwards.
    for (const left of waitingQuotes(demand)) reject(left, '需求已完成确认')
    endDemand(demand, 3, '已完成确认')
  } else demand.status = waitingQuotes(demand).length ? DEMAND.quoted : DEMAND.published
}

/** What nobody carries after all can be given away anew: its shipper publishes it again, or gives it up. */
export function takeBack(demand: Demand): void {
  if (demand.status === DEMAND.taken && waitWeight(demand) > 0) demand.status = DEMAND.draft
}

/**
 * The order matters: the first text is for acceptance, the second for rejection.
 */
const answers = ['需求方已确认我的报价', '需求方已驳回我的报价'] as const

/**
 * Leaves the demand's status alone: whoever calls this settles that once, after the last
 * rejection. What the transport still holds goes back through settleUp.
 */
function reject(transport: Transport, opinion: string): void {
  transport.status = TRANSPORT.rejected
  reportAnswer(actFor(transport, SHIPPER), '报价确认', false, opinion, answers)
  settleUp(transport)
}

export interface Choice {
  transport: Transport
  /** Of the vehicles that the quote offers. */
  vehicleIds: number[]
}

/**
 * Answers one or several quotes of a demand in one go, all with the same verdict. Accepted ones
 * move on to the contract, rejected ones end, and then the demand's own status follows from what
 * is left.
 */
export function decide(demand: Demand, choices: Choice[], { accepts, isEnd, opinion, by }: { accepts: boolean; isEnd: boolean; opinion: string; by: string }): void {
  demandStatus(demand, 2)
  // Looks at every choice before the first is changed, so that a stale one doesn't leave the
  // others half answered.
  if (choices.some(({ transport }) => transport.status !== TRANSPORT.quoted)) throw new Refusal('报价状态已变更，请刷新后重试')
  for (const { transport, vehicleIds } of choices) {
    if (!accepts) {
      reject(transport, opinion)
      continue
    }
    transport.status = TRANSPORT.unsigned
    // Vehicles that were offered but not chosen are dropped for good; an empty vehicleIds leaves
    // none, and the carrier names them later through dispatch.
    transport.vehicles = transport.vehicles.filter(({ id }) => vehicleIds.includes(id)).map((vehicle) => ({ ...vehicle, state: 'confirmed' }))
    giveBillCode(transport)
    reportAnswer({ transport, side: SHIPPER, by }, '报价确认', true, opinion, answers)
  }
  // Must come after the loop: it reads the new statuses of the quotes to see what weight remains
  // and whether a quote still waits.
  settleStatus(demand, isEnd)
}
