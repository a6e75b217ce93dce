// The shops: each company has one, with those who follow it, what it pays or asks, and the deposit that vouches for it.
import type { ReceiptPriceRow, ShopInfo, TransportPriceRow } from '../src/commands/shopRecords'
import { readTaxConfig, tableHandPrice } from '../src/features/trade/withholding'
import { AUDIT, REVIEW } from '../src/util/statuses'
import { companies, roleOf, type Company, type Member } from './accounts'
import { askForApproval } from './approvals'
import type { Owner } from './bank'
import { shopMenus } from './commandMenus'
import { depositFor, putUp, release } from './deposits'
import { Refusal } from './handler'
import { members } from './members'
import { partyOf, standsFor, type Party } from './parties'
import { DAY, nextId, now } from './records'
import { ownerOf, type Kept } from './registry'
import { goods } from './resourceSeeds'
import { buyers, sellers } from './traders'

/**
 * attentionStatus is left out because it depends on who is looking; attentionOf works it out for
 * each member.
 */
export interface Shop extends Omit<ShopInfo, 'attentionStatus' | 'isUnFreeDepose'> {
  roleType: number
}

/**
 * Priced rows take their yard and place from here, whichever way the company trades.
 */
const traders = [...buyers, ...sellers]

/** Introduction, business, area, kinds of goods. */
const texts: Record<number, [string, string, string, string]> = {
  101: ['电炉短流程配套加工，24小时过磅卸货，当天出磅单', '废钢收购、剪切、打包、破碎', '苏州、无锡、常州、嘉兴', '重废、剪切料、破碎料收购'],
  102: ['厂矿废钢打包回收，自有抓机三台', '工厂边角料、拆除废钢回收', '苏南及浙北', '厂矿废钢回收、加工、配送'],
  104: ['自有车辆46台，沿江钢厂长期承运', '废钢、钢坯、型材公路运输', '江苏、浙江、上海、安徽', '9.6米、13米高栏，沿江短驳'],
  106: ['年产钢320万吨，废钢日耗2600吨，现款现结', '电炉炼钢', '长三角沿江各港', '电炉炼钢，常年收重废'],
  110: [
    '四十年老料场，门口即205省道，大车可直接进厂，卸货不排队，磅差超过三十公斤当场复磅',
    '工业下脚料、机械拆解料、报废设备、报废车辆拆解件的收购、分拣、剪切和配送',
    '邯郸、邢台、安阳、聊城、濮阳、长治、晋城',
    '重废、中废、钢板料、破碎料',
  ],
  112: ['家门口收料，现金结算', '农机、车床、旧设备拆解', '清苑及周边乡镇', '中废、轻薄料'],
}

/**
 * Rates by company id. openShop stores them as JSON text, and a company without an entry gets
 * null.
 */
const taxConfigs: Record<number, object> = {
  101: { payment: { addTax: 1, personalTax: 0.5, vatSurcharge: 5 }, withholding: { addTax: 1, personalTax: 0.5, vatSurcharge: 5 } },
  110: { payment: { addTax: 1, personalTax: 0.5, vatSurcharge: 12 }, withholding: { addTax: 1, personalTax: 0.25, vatSurcharge: 6 } },
  112: { payment: { addTax: 0, personalTax: 0, vatSurcharge: 0 }, withholding: { addTax: 0, personalTax: 0, vatSurcharge: 0 } },
}

/** Some look whom they let in, one takes nobody. */
const doors: Record<number, 1 | 2> = { 101: 1, 106: 1, 114: 2 }

/**
 * The index only numbers the pictures: shop 3 has /img/shop-3.svg as its picture and
 * /img/shop-23.svg as its code.
 */
export function openShop(company: Company, index: number): Shop {
  // The first member found for the company is the shop's contact; a company without members has
  // none.
  const keeper = members.find(({ companyId }) => companyId === company.id)
  const [introduction, mainBusiness, coverage, businessScope] = texts[company.id] ?? [null, null, null, null]
  // One shop stays without contact, phone and pictures, so that the pages also meet an empty one.
  const isBlank = company.id === 103
  return {
    id: company.shopId!,
    companyId: company.id,
    companyName: company.name,
    taxRate: company.taxRate,
    roleType: roleOf(company),
    introduction,
    mainBusiness,
    coverage,
    businessScope,
    contacts: (!isBlank && keeper?.userName) || null,
    phone: (!isBlank && keeper?.mobile) || null,
    attachment: isBlank ? null : { id: 2900 + index, name: '店铺.svg', path: `/img/shop-${index}.svg` },
    qrAttachment: isBlank ? null : { id: 2940 + index, name: '二维码.svg', path: `/img/shop-${index + 20}.svg` },
    attentionOption: doors[company.id] ?? 0,
    taxConfig: taxConfigs[company.id] ? JSON.stringify(taxConfigs[company.id]) : null,
  }
}

/**
 * Must stand before receiptPrices, whose rows look up their shop's tax rates here while the module
 * loads.
 */
export const shops = companies.map(openShop)

/**
 * An id may come as text. One that is no number becomes NaN, which equals nothing, and is refused
 * like an unknown id.
 */
export function findShop(id: number | string): Shop {
  const shop = shops.find((shop) => shop.id === Number(id))
  if (!shop) throw new Refusal('该店铺不存在')
  return shop
}

/**
 * A member without a shop is told to get his company certified first, with code 409, instead of
 * hearing that the shop doesn't exist.
 */
export function ownShop({ shopId }: Member): Shop {
  if (!shopId) throw new Refusal('请先完成企业认证', 409)
  return findShop(shopId)
}

// Followers

interface Follow extends Pick<Party, 'userId' | 'companyId'> {
  shopId: number
  /**
   * When the following began, in the same unit as now(); followedBy counts the days from it.
   */
  since: number
  /** Where the shop looks whom it lets in. */
  approval?: { auditStatus: number }
}

const followSeeds: [userId: number, companyId: number | null, shops: number[]][] = [
  [1, 101, [502, 506, 509, 510, 512, 504, 516]],
  [2, 102, [501, 515]],
  [7, null, [501, 503, 506, 510, 512, 513, 515]],
]

/**
 * The dates are spread out, 3, 20, 37 days back and so on. The list is replaced on unfollowing,
 * hence `let`.
 */
let follows: Follow[] = followSeeds.flatMap(([userId, companyId, shopIds]) =>
  shopIds.map((shopId, index) => ({ userId, companyId, shopId, since: now() - (3 + index * 17) * DAY })),
)

const followOf = (member: Member, shopId: number) => follows.find((follow) => follow.shopId === shopId && standsFor(member, follow))

/** Who has been refused may ask again. */
export function attentionOf(member: Member, shop: Shop): ShopInfo['attentionStatus'] {
  // Nobody follows his own shop, so it has no status at all. follow() depends on this too: null is
  // not '未关注', so it refuses.
  if (shop.id === member.shopId) return null
  const follow = followOf(member, shop.id)
  // A follow without an approval, as the seeds and the open shops have it, counts as accepted.
  const status = follow?.approval?.auditStatus ?? REVIEW.accepted
  // A rejected request reads as not following, which is what lets follow() accept a new one.
  return !follow || status === REVIEW.rejected ? '未关注' : status === REVIEW.open ? '关注审核中' : '已关注'
}

export const followedBy = (member: Member): { shop: Shop; days: number }[] =>
  shops.flatMap((shop) => {
    // A request that still waits for its answer is left out.
    const follow = attentionOf(member, shop) === '已关注' && followOf(member, shop.id)
    // Full days only: 3.9 days count as 3.
    return follow ? { shop, days: Math.floor((now() - follow.since) / DAY) } : []
  })

export function unfollow(member: Member, shopId: number): void {
  // Removes the very record that was found, by identity. If there is none, the list keeps its
  // entries and nothing is refused.
  const gone = followOf(member, shopId)
  follows = follows.filter((follow) => follow !== gone)
}

export function follow(member: Member, shop: Shop): void {
  // Both refusals come before any change, so a refused call leaves the old follow as it was.
  if (attentionOf(member, shop) !== '未关注') throw new Refusal('不能重复关注')
  if (shop.attentionOption === 2) throw new Refusal('该店铺不接受关注')
  // Clears away a rejected request. followOf returns the first match, so the old rejection would
  // otherwise hide the new request.
  unfollow(member, shop.id)
  const { userId, companyId, name, contact, mobile } = partyOf(member)
  const request = { companyId: shop.companyId, auditType: AUDIT.follower, flowCompanyName: name }
  const details = { flowCompanyName: name, applyUser: contact, applyUserMobile: mobile }
  // Only a shop with option 1 is asked. The approval is kept with the follow, and attentionOf
  // reads its status on each call.
  const approval = shop.attentionOption === 1 ? askForApproval(request, details) : undefined
  follows.push({ userId, companyId, shopId: shop.id, since: now(), approval })
}

// Faith deposits

/** Yuan that a shop's deposit comes to. */
const deposits: Record<number, number> = { 101: 5000, 102: 5000, 103: 5000 }

export function depositOf(owner: Owner): { due: number; paid: number } {
  // An owner without a company, or whose company has no entry, owes 0; what he paid is then 0 as
  // well, without a look at the deposits.
  const due = deposits[owner.companyId ?? 0] ?? 0
  return { due, paid: due && depositFor(owner, '') }
}

export const payDeposit = (owner: Owner, amount: number): void => putUp(owner, amount, '')

export const returnDeposit = (owner: Owner): void => release(owner, '', shopMenus, (shopDepositAmount) => ({ msgType: '店铺诚信金已解冻', jumpType: 'MY_SHOP', shopDepositAmount }))

// Prices

const findGoods = (name: string) => goods.find(([breed]) => breed.includes(name))!

/** Goods, specification, lowest and highest price, tax rate, delivery and remark. */
type PriceSeed = [name: string, spec: number, min: number, max: number, taxRate: number, deliveryType?: 0 | 1, remark?: string]

/**
 * The second field is the place of the specification in the list of its goods. A price of 0 at one
 * end means that this end is not given.
 */
const usualPrices: PriceSeed[] = [
  ['重型', 0, 2460, 2520, 13, 1, '当天过磅当天结算'],
  ['重型', 1, 2390, 2440, 1],
  ['中型', 0, 2350, 2410, 1, 1, '夹杂、密闭件超过0.5%按比例扣重；超长料另扣切割费30元/吨；雨天湿料按2%扣水'],
  ['破碎', 1, 0, 2460, 3],
  ['打包', 0, 2230, 0, 3, 0, '满30吨上门装车'],
]

const smallPrices: PriceSeed[] = [
  ['中型', 0, 2280, 2330, 1],
  ['轻薄', 0, 1950, 2010, 1, 0, '家电外壳、彩钢瓦都收'],
  ['小型', 1, 2240, 2240, 3],
]

/**
 * Company 106 asks 30 more, but an end of 0 stays 0: 2460 to 2520 becomes 2490 to 2550, while 0 to
 * 2460 becomes 0 to 2490. Company 115 drops delivery and remark, so priceRow's defaults apply.
 */
const prices: Record<number, PriceSeed[]> = {
  101: usualPrices,
  106: usualPrices.map(([name, spec, min, max, ...rest]) => [name, spec, min && min + 30, max && max + 30, ...rest]),
  107: usualPrices.slice(0, 2),
  110: smallPrices,
  112: smallPrices.slice(1),
  113: smallPrices,
  114: usualPrices,
  115: smallPrices.map(([name, spec, min, max]) => [name, spec, min, max, 0]),
}

/** What a seller keeps of the prices: only at 1 per cent does the shop withhold his taxes. */
function handPrices(taxConfig: string | null | undefined, { minPrice, maxPrice, taxRate }: Pick<ReceiptPriceRow, 'minPrice' | 'maxPrice' | 'taxRate'>) {
  // Of the two sets of rates, the one for withholding counts here, not the one for payment.
  const { withholding } = readTaxConfig(taxConfig)
  const handOf = (price: number | string) => (taxRate === 1 ? tableHandPrice(price, withholding) : price)
  return { minHomePrice: handOf(minPrice), maxHomePrice: handOf(maxPrice) }
}

/**
 * Builds a row from its seed. Without a delivery type it gets 1, and without a remark an empty
 * text.
 */
function priceRow(companyId: number, [name, spec, minPrice, maxPrice, taxRate, deliveryType = 1, remark = '']: PriceSeed): Kept<ReceiptPriceRow> {
  const [breed, specs] = findGoods(name)
  const shop = shops.find((shop) => shop.companyId === companyId)
  // A company that is not among the traders gets a general name for its yard and its own address
  // as the place.
  const yard = traders.find((trader) => trader.companyId === companyId)
  return {
    id: nextId(),
    owner: companyId,
    companyId,
    breed,
    spec: specs[spec]!,
    minPrice,
    maxPrice,
    ...handPrices(shop?.taxConfig, { minPrice, maxPrice, taxRate }),
    unit: '元/吨',
    deliveryType,
    buyerMaterialName: yard?.yard ?? '收购站大院',
    transportCity: yard?.place ?? companies.find(({ id }) => id === companyId)!.address,
    taxRate,
    remark,
  }
}

/**
 * Object keys are text, so the company id is turned back into a number; otherwise it would match
 * neither shop nor company.
 */
export const receiptPrices = Object.entries(prices).flatMap(([id, rows]) => rows.map((row) => priceRow(Number(id), row)))

/** The rates of a shop have changed: so has what its sellers keep. */
export function reckonHandPrices({ companyId, taxConfig }: Shop): void {
  // Changes the rows in place, from each row's own prices and tax rate. The shop must already hold
  // its new rates when this is called.
  for (const row of receiptPrices) if (row.owner === companyId) Object.assign(row, handPrices(taxConfig, row))
}

const routes: [owner: number, start: string, end: string, carType: number, price: number, remark: string | null][] = [
  [104, '江苏省-常州市-武进区', '江苏省-苏州市-张家港市', 2, 46, '回程有货可议'],
  [104, '江苏省-苏州市-吴江区', '江苏省-苏州市-张家港市', 3, 38.5, null],
  [104, '江苏省-南通市-海门区', '江苏省-无锡市-江阴市', 4, 52, '含过江费'],
  [104, '上海市-上海市-宝山区', '江苏省-苏州市-太仓市', 5, 41, null],
]

/**
 * Each row gets an id and its owner, which saveTable needs to tell whose it is.
 */
export const transportPrices = routes.map(([owner, startAddress, endAddress, carType, price, remark]): Kept<TransportPriceRow> => ({
  id: nextId(),
  owner,
  startAddress,
  endAddress,
  carType,
  price,
  remark,
}))

/** Takes out what was deleted, changes what has an id, and adds the rest below. */
export function saveTable<Row extends object>(table: Kept<Row>[], rows: (Partial<Row> & { id?: number })[], deleteIds: number[], member: Member): void {
  // The owner comes from the member, and decides below which rows he can delete or change.
  const owner = ownerOf(member)
  // Another owner's row stays, even if its id is among those to delete.
  const kept = table.filter((row) => row.owner !== owner || !deleteIds.includes(row.id))
  // Refilled in place, since the tables are constants that others hold as well.
  table.splice(0, table.length, ...kept)
  for (const row of rows) {
    // Both id and owner must match. A row with someone else's id, or with one deleted just above,
    // is therefore added as a new row. The fresh id and the owner are set last, so they win over
    // whatever was sent.
    const known = table.find(({ id, owner: whose }) => id === row.id && whose === owner)
    if (known) Object.assign(known, row)
    else table.push({ ...row, id: nextId(), owner } as Kept<Row>)
  }
}
