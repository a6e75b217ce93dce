// What owners do with their listings and demands: publish, change, take back, publish again.
import dayjs from 'dayjs'
import { RESOURCE_TYPE, type ResourceType, type WrittenResource } from '../src/commands/marketRecords'
import type { PaymentPageInfo } from '../src/commands/paymentRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { deliveryTypeText, tradeUnit } from '../src/features/trade/resource'
import { dayOf, todayText } from '../src/util/dates'
import { bigMinus } from '../src/util/numbers'
import { companies, type Member } from './accounts'
import { daily } from './agenda'
import { demandDue, putUp } from './deposits'
import { filesOf } from './files'
import { Refusal } from './handler'
import { faithDue, isSoldOut, moveGoods, putOnMarket, resources, takeOffMarket, type Resource } from './market'
import { standsFor } from './parties'
import { documentNo, nextId, total } from './records'
import { demandCentre } from './rights'

/** What runs past its last day leaves the market by itself. */
function expireRecords(): void {
  // The filter builds a new array before the loop starts, so changes made along the way don't
  // disturb it. Dates are compared as YYYY-MM-DD text, which sorts like the calendar. A record
  // with endTime 2025-03-10 still stands on the 10th and expires on the 11th.
  for (const record of resources.filter(({ disabled, endTime }) => !disabled && endTime < todayText())) {
    record.disabled = 1
    takeOffMarket(record, '已失效')
  }
}
daily(expireRecords)

/** Sellers publish listings, buyers demands. */
export const demandPublisher = (member: Member, type: number): void => demandCentre(member, type === RESOURCE_TYPE.listing ? 'sellerCenter' : 'buyerCenter')

/**
 * A record that doesn't exist and one that belongs to somebody else are refused with the same
 * words. The right to publish is asked for last, since it depends on the type of the record found.
 */
export function ownRecord(member: Member, isIt: (record: Resource) => boolean): Resource {
  const record = resources.find(isIt)
  if (!record || !standsFor(member, record)) throw new Refusal('该资源不存在或已删除')
  demandPublisher(member, record.type)
  return record
}

/**
 * Taken once, when the module loads: the pictures of the resources that stand there by then, under
 * their numeric ids. Pictures of later records aren't in it.
 */
const drawn = new Map(resources.flatMap(({ attachments }) => attachments ?? []).map((picture) => [picture.id, picture]))

/**
 * Ids come as text joined by ",", while the map's keys are numbers, hence Number(id). What isn't
 * among the seeded pictures is looked up with filesOf.
 */
const picturesOf = (ids: string): AttachmentRecord[] => ids.split(',').flatMap((id) => drawn.get(Number(id)) ?? filesOf(id))

type Published = Pick<Resource, 'type' | 'startTime' | 'endTime'>

/** Nothing but what the owner can write is taken over. */
function fieldsOf(written: WrittenResource, { type, startTime, endTime }: Published) {
  // The checks below throw before any object is built, so callers can rely on a refusal leaving
  // their records as they were. Written as !(x > 0), they also refuse text that is no number,
  // because NaN is greater than nothing.
  const pictures = picturesOf(written.attachments)
  const { weight, weightUnit, deliveryType } = written
  if (!written.breed || !written.spec || !(Number(written.price) > 0) || !pictures.length) throw new Refusal('资源信息不完整')
  if (weightUnit !== '不限量' && !(Number(weight) > 0)) throw new Refusal('重量不正确')
  // Without a number above 0 the record goes by weight alone: num and numUnit become null and
  // numNull 1. The three fields must change together.
  const counts = Number(written.num) > 0 || written.numUnit === '不限量'
  return {
    type,
    startTime,
    endTime,
    startTimeStr: startTime,
    endTimeStr: endTime,
    breed: written.breed,
    spec: written.spec,
    baseCinderRetention: written.baseCinderRetention,
    unqualifiedMaterialType: written.unqualifiedMaterialType,
    sellerMaterialName: written.sellerMaterialName ?? null,
    deliveryCity: written.deliveryCity ?? null,
    buyerMaterialName: written.buyerMaterialName ?? null,
    transportCity: written.transportCity ?? null,
    num: counts ? written.num : null,
    numUnit: counts ? written.numUnit : null,
    numNull: counts ? null : (1 as const),
    weight,
    weightUnit,
    minTradeWeight: written.minTradeWeight,
    maxTradeWeight: written.maxTradeWeight,
    minTradeWeightUnit: written.minTradeWeightUnit ?? weightUnit,
    price: written.price,
    taxRate: Number(written.taxRate),
    deliveryType,
    deliveryTypeStr: deliveryTypeText(deliveryType),
    deliveryEndTime: dayOf(written.deliveryEndTime),
    transportEndTime: dayOf(written.transportEndTime),
    remark: written.remark ?? null,
    attachments: pictures,
  }
}

/**
 * amt is the sum in hundredths. Rounding removes the error of binary fractions: 1.15 * 100 gives
 * 114.99999999999999 and becomes 115. vouchFor hands the sum on without this factor.
 */
export const faithFor = (records: readonly Resource[]): PaymentPageInfo => ({
  amt: Math.round(total(records, faithDue) * 100),
  resourceCodeList: records.map(({ resourceCode }) => resourceCode),
})

/** Publishes them with the deposit that is due. */
export function vouchFor(codes: readonly string[], amount: number, member: Member): void {
  // All codes are resolved before anything is put up, so one unknown, foreign or disabled record
  // stops the whole batch.
  const records = codes.map((code) => ownRecord(member, ({ resourceCode, disabled }) => resourceCode === code && !disabled))
  demandDue(amount, total(records, faithDue))
  for (const record of records) putUp(record, faithDue(record), record.resourceCode)
  putOnMarket(records)
}

const startsNow = ({ startTime }: Resource) => startTime === todayText()

/** What is published again leaves the record under which it has expired: that keeps what was sold, and goes without any. */
function takeOver(member: Member, { id, weight, num }: WrittenResource): void {
  // An id that isn't a number becomes NaN and matches no record, so a first publication changes
  // nothing here. A record that is still valid is left alone too.
  const expired = resources.find((record) => record.id === Number(id) && record.disabled && standsFor(member, record))
  if (!expired || expired.weightUnit === '不限量') return
  // Of 100 with 60 published again 40 stay; with 120 it is 0, not -20.
  expired.weight = Math.max(0, bigMinus(expired.weight, weight))
  if (expired.num !== null) expired.num = isSoldOut(expired) ? 0 : Math.max(0, bigMinus(expired.num, num))
  if (!expired.weight && !expired.lockWeight) resources.splice(resources.indexOf(expired), 1)
}

export function createRecord(member: Member, written: WrittenResource, published: Published): Resource {
  const id = nextId()
  const record: Resource = {
    id,
    resourceCode: documentNo(published.type === RESOURCE_TYPE.listing ? 'ZY' : 'QG', id),
    status: 0,
    disabled: 0,
    userId: member.userId,
    companyId: member.companyId,
    companyName: member.companyName ?? member.name ?? member.userName,
    shopId: companies.find((company) => company.id === member.companyId)?.shopId ?? null,
    contacts: member.name ?? member.userName,
    phone: member.mobile,
    lockNum: 0,
    lockWeight: 0,
    content: null,
    ...fieldsOf(written, published),
  }
  // Stands after the record is built, because fieldsOf may refuse what was written, and then the
  // expired record must keep its goods.
  takeOver(member, written)
  resources.unshift(record)
  if (startsNow(record)) putOnMarket([record])
  return record
}

/** Of what is on the market only the price can change. */
export function changeRecord(record: Resource, written: WrittenResource, published: Published): void {
  if (record.disabled) throw new Refusal('该资源已失效')
  if (record.status !== 1) {
    // The record's own type wins over the one passed in, so a change can't turn a listing into a
    // demand.
    const changed = fieldsOf(written, { ...published, type: record.type })
    if (record.lockWeight && tradeUnit(changed) !== tradeUnit(record)) throw new Refusal('已有成交，单位不能修改')
    // Fills the same object, so id, resourceCode and the locked amounts stay. Both refusals come
    // before it.
    Object.assign(record, changed)
  } else if (Number(written.price) > 0) record.price = written.price
  else throw new Refusal('资源信息不完整')
  if (startsNow(record)) putOnMarket([record])
}

/** The stand-in's own users find something under every tab: what waits, what is on the market, what has expired. */
function seed(userId: number, type: ResourceType) {
  // Needs at least eight records of the user: three to take off the market, four to expire, and
  // one more that stays on it.
  const [first, second, third, ...others] = resources.filter((record) => record.userId === userId && record.type === type).toReversed()
  for (const record of [first!, second!, third!]) takeOffMarket(record, '已下架')
  // A part of it was sold or bought before.
  moveGoods(first!, Number(first!.weight) / 4, Math.floor(Number(first!.num) / 4))
  for (const [days, record] of others.slice(0, 4).entries()) {
    // The four end 1, 10, 19 and 28 days ago, so even the first, with days 0, is already past its
    // last day.
    const end = dayjs().subtract(days * 9 + 1, 'day')
    const [startTime, endTime] = [end.subtract(30, 'day').format('YYYY-MM-DD'), end.format('YYYY-MM-DD')]
    const deadline = dayOf(endTime)
    Object.assign(record, { startTime, endTime, startTimeStr: startTime, endTimeStr: endTime, deliveryEndTime: deadline, transportEndTime: deadline })
    record.disabled = 1
    // Moves 0, 5, 10 and 15, but no more than the record's weight.
    moveGoods(record, Math.min(days * 5, Number(record.weight)), 0)
  }
  return { draft: third!, expired: others[3]!, onMarket: others.at(-1)! }
}
for (const userId of [3, 7]) seed(userId, RESOURCE_TYPE.listing)

/** What tests ask for of the seller's goods and of the buyer's demands. */
export const seededResources = { listing: seed(2, RESOURCE_TYPE.listing), demand: seed(1, RESOURCE_TYPE.demand) }
