// What is on the market when the stand-in starts: over a thousand listings and some dozen demands.
import dayjs from 'dayjs'
import { RESOURCE_TYPE, type ResourceRecord } from '../src/commands/marketRecords'
import { deliveryTypeText } from '../src/features/trade/resource'
import { DAY, dayOf } from '../src/util/dates'
import { buyers, sellers, type Trader } from './traders'

export interface Resource extends ResourceRecord {
  /** Whose record it is. */
  userId: number
}

/** Breed, what it must measure up to, yuan a ton. */
export const goods = [
  ['重型折旧废钢', ['厚度≥10mm，单件≤800×500mm', '厚度≥8mm，钢板切割料', 'H型钢、槽钢剪切料，长≤1m'], 2480],
  ['中型折旧废钢', ['厚度6–10mm，剪切料', '厚度≥6mm，机械拆解件'], 2410],
  ['小型折旧废钢', ['厚度4–6mm，长≤600mm', '钢筋头、角铁，长≤500mm'], 2350],
  ['轻薄料折旧废钢', ['厚度1–3mm，统料', '彩钢瓦、铁皮，未打包'], 2080],
  ['折旧废钢打包块', ['400×400×600mm液压打包', '600×600×800mm液压打包'], 2260],
  ['折旧废钢破碎料', ['堆比重≥1.0t/m³，磁选', '堆比重≥1.2t/m³，水洗磁选'], 2430],
  ['涂镀折旧废钢', ['镀锌板边角料，厚度1–2mm', '彩涂卷切边，成卷'], 2190],
] as const

/** What can be traded. */
export const breeds: string[] = [...goods.map(([breed]) => breed), '报废车辆', '生铁', '钢屑']

/**
 * Any breed with 折旧废钢 in its name, which covers all seven in goods, falls under that kind. 生铁 is
 * matched exactly, and everything else, such as 报废车辆, 钢屑 or a breed not listed here, ends up as
 * 再生资源.
 */
export const kindOf = (breed: string): string => (breed.includes('折旧废钢') ? '折旧废钢' : breed === '生铁' ? '炉料' : '再生资源')

/** The same records at each start. */
export function createDice(seed: number): (sides: number) => number {
  // The seed must not be 0 or a multiple of 2147483647, or every roll gives 0. The product stays
  // below 2^53, so the arithmetic is exact. Seed 20260 makes the first state 977970460, and
  // roll(7) gives 5, the sixth of the goods.
  let state = seed
  return (sides) => (state = (state * 48271) % 2147483647) % sides
}

/**
 * Each roll moves the one shared state on, so adding, dropping or reordering a roll here changes
 * this record's later values and every record after it. A listing takes nine rolls, a demand ten,
 * since only a demand rolls its tax rate.
 */
function createResource(id: number, type: ResourceRecord['type'], owner: Trader, roll: (sides: number) => number): Resource {
  const isListing = type === RESOURCE_TYPE.listing
  const [breed, specs, basePrice] = goods[roll(goods.length)]!
  // An owner without a company trades 3 to 27 tons, a company 20 to 490 in tens. The smallest
  // trade below is therefore capped at the whole weight: with 4 tons it is 4, not 10.
  const weight = owner.companyId === null ? 3 + roll(25) : 20 + roll(48) * 10
  const isBaled = breed === '折旧废钢打包块'
  const start = dayjs().subtract(roll(25), 'day')
  // The start lies at most 24 days back and the end at least 30 days after it, so each record
  // still has six days or more to run when it is made. Only the distances are rolled: the dates,
  // and the codes built from them, move along with today.
  const end = start.add(30 + roll(30), 'day')
  const startTime = start.format('YYYY-MM-DD')
  const endTime = end.format('YYYY-MM-DD')
  const deliveryType = roll(3) === 0 ? 0 : 1
  const picture = 10 + roll(30)
  return {
    id,
    resourceCode: `${isListing ? 'ZY' : 'QG'}${start.format('YYMMDD')}${String(id).padStart(5, '0')}`,
    type,
    status: 1,
    disabled: 0,
    userId: owner.userId,
    companyId: owner.companyId,
    companyName: owner.companyName,
    shopId: owner.shopId,
    contacts: owner.contacts,
    phone: owner.phone,
    breed,
    spec: specs[roll(specs.length)]!,
    baseCinderRetention: isListing ? null : '0.5%',
    unqualifiedMaterialType: isListing ? null : '密闭容器、搪瓷件、油污料',
    sellerMaterialName: isListing ? owner.yard : null,
    deliveryCity: isListing ? owner.place : null,
    buyerMaterialName: isListing ? null : owner.yard,
    transportCity: isListing ? null : owner.place,
    num: isBaled ? Math.round(weight / 0.8) : null,
    numUnit: isBaled ? '个' : null,
    numNull: isBaled ? null : 1,
    weight,
    weightUnit: '吨',
    minTradeWeight: Math.min(10, weight),
    maxTradeWeight: weight,
    minTradeWeightUnit: '吨',
    lockNum: 0,
    lockWeight: 0,
    price: basePrice + (roll(31) - 15) * 10,
    taxRate: isListing ? owner.taxRate : [3, 13, 1][roll(3)]!,
    deliveryType,
    deliveryTypeStr: deliveryTypeText(deliveryType),
    deliveryEndTime: dayOf(endTime),
    transportEndTime: dayOf(endTime)! + 5 * DAY,
    startTime,
    endTime,
    startTimeStr: startTime,
    endTimeStr: endTime,
    remark: ['现货，随时可看料', '含税出厂价，可代叫车', '过磅以买方磅单为准', null][roll(4)]!,
    attachments: [{ id: 3000 + picture, name: `${breed}.svg`, path: `/img/goods-${picture}.svg` }],
    content: null,
  }
}

/** What the rolled records would show too seldom; each lies over one of the newest in the user's city. */
const oddListings: Partial<Resource>[] = [
  {
    content:
      '<p><strong>料场实拍，所见即所得。</strong></p><ul><li>每车附过磅单和验料视频</li><li>夹杂、密闭件超过 0.5% 整车可退</li></ul>' +
      '<p><img src="/img/goods-4.svg" alt="料堆"></p><script>document.title = "!"</script>',
  },
  { attachments: [] },
  { phone: null, minTradeWeightUnit: null },
  { breed: '折旧废钢打包块', spec: '600×600×800mm液压打包', numNull: null, num: 4, numUnit: '车', weight: 126.5, maxTradeWeight: 126.5 },
  { breed: '重型折旧废钢', spec: '报废自卸车整车，已排油', numNull: 1, weight: 3, weightUnit: '辆', minTradeWeight: 1, maxTradeWeight: 3, minTradeWeightUnit: '辆', price: 18600 },
]

/**
 * Only the fields named here replace rolled ones; the rest of the record stays as rolled. Three of
 * the four have no fixed quantity and differ in their trade limits: 10 to 500, 0 to 0, and 10 to
 * 0.
 */
const oddDemands: Partial<Resource>[] = [
  { num: '0', numUnit: '不限量', numNull: null, weight: '0', weightUnit: '不限量', minTradeWeight: 10, maxTradeWeight: 500 },
  { num: '0', numUnit: '不限量', numNull: null, weight: '0', weightUnit: '不限量', minTradeWeight: 0, maxTradeWeight: 0 },
  { attachments: [], num: null, numUnit: null, numNull: 1, weight: 12.5, minTradeWeight: 1, maxTradeWeight: 12.5 },
  { num: '0', numUnit: '不限量', numNull: null, weight: '0', weightUnit: '不限量', minTradeWeight: 10, maxTradeWeight: 0 },
]

export function createResources(): Resource[] {
  const roll = createDice(20260)
  // Owners take turns, so neither list of traders may be empty. Ids run from 1001 to 2080 here and
  // from 5001 to 5064 for demands, so they don't collide. Demands continue the same dice, so
  // another number of listings would change them too.
  const listings = Array.from({ length: 1080 }, (_, index) => createResource(1001 + index, RESOURCE_TYPE.listing, sellers[index % sellers.length]!, roll))
  const demands = Array.from({ length: 64 }, (_, index) => createResource(5001 + index, RESOURCE_TYPE.demand, buyers[index % buyers.length]!, roll))
  const overlay = (records: Resource[], odd: Partial<Resource>[]) => {
    const newest = records.filter(({ deliveryCity, transportCity }) => String(deliveryCity ?? transportCity).includes('苏州市')).toSorted(newestFirst)
    // The newest record itself is left as rolled, hence the + 1. Object.assign changes the very
    // objects that listings and demands hold, so the returned list shows the odd fields. It throws
    // if the city has no more records than there are odd ones.
    odd.forEach((fields, index) => Object.assign(newest[index + 1]!, fields))
  }
  overlay(listings, oddListings)
  overlay(demands, oddDemands)
  return [...listings, ...demands].toSorted(newestFirst)
}

/**
 * Dates written as YYYY-MM-DD sort correctly as text. On the same day the higher id goes first,
 * which puts demands before listings.
 */
const newestFirst = (a: Resource, b: Resource) => b.startTime.localeCompare(a.startTime) || b.id - a.id
