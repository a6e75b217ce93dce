// What a company takes part in: the sessions that it signed up for or follows, and the dishes that it bids for.
import { readStatus, type Row as StatusRow } from './statuses'
import type { AuctionSide } from './sides'
import { dishTypeText, sessionCategoryList } from './tables'
import {
  page_auction_compete_bid_price,
  page_auction_compete_bid_price_buyer,
  page_auction_compete_sign_up,
  page_auction_compete_sign_up_buyer,
  page_auction_compete_sign_up_star,
} from '@/commands/auction'
import type { AuctionCompeteRow, CompeteSearch } from '@/commands/auctionHallRecords'
import { wholeDays } from '@/util/dates'
import { codeFact, fact, pair, timeText, weighed, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { optionList, type OptionItem } from '@/util/lookup'
import { showAmount } from '@/util/numbers'
import { PURCHASE, SALE } from '@/util/statuses'

/**
 * `name` is what a page's query opens a tab by and what the code below compares with; `bids` is
 * sent to the server as `tab`. Its presence also decides the fields, the chips ticked at first and
 * the command.
 */
export const AUCTION_TABLIST_OPTION = [
  { label: '已报名', name: 'first' },
  { label: '进行中', name: 'second', bids: '0' },
  { label: '已中标', name: 'third', bids: '1' },
  { label: '未中标', name: 'fourth', bids: '2' },
  { label: '已关注', name: 'five' },
] as const satisfies { label: string; name: string; bids?: string }[]

/** Those with `bids` list what the company bids for, the others what it signed up for or follows. */
export type CompeteTab = { label: string; name: (typeof AUCTION_TABLIST_OPTION)[number]['name']; bids?: string }

// Codes

const signUpStates: readonly StatusRow[] = [
  [-1, '等待保证金缴纳成功', 'warn'],
  [0, '未报名', 'plain'],
  [1, '待审核', 'warn'],
  [2, '已通过', 'good'],
  [3, '已驳回', 'danger'],
]

/**
 * Each row is the server's code, its text and its tone.
 */
const saleBidStates: readonly StatusRow[] = [
  [0, '未竞价', 'warn'],
  [1, '淘汰', 'danger'],
  [2, '领先', 'good'],
  [3, '竞价成功', 'plain'],
]

/**
 * Cut by position, not by code: the first three sale rows must stay those of 0, 1 and 2. Code 3 is
 * written anew because it has another tone here.
 */
const purchaseBidStates: readonly StatusRow[] = [
  ...saleBidStates.slice(0, 3),
  [3, '竞价成功', 'danger'],
  [4, '未公开', 'danger'],
  [5, '待评定', 'danger'],
]

export const AUCTION_SIGN_STATUS_OPTION = optionList(['未报名', 0], ['已报名', 1])
export const AUCTION_COMPETION_STATUS_OPTION = optionList(['未竞价', 0], ['已竞价', 1])

/**
 * A tab that is left out has no chips, and its search names no states.
 */
type Chips = Partial<Record<CompeteTab['name'], readonly OptionItem<number>[]>>

/**
 * The order here is also the order in which the codes are sent, whatever the order of tapping.
 */
const saleChips: Chips = {
  first: optionList(['待审核', 1], ['已通过', 2], ['已驳回', 3]),
  second: optionList(['淘汰', 1], ['领先', 2], ['未竞价', 0]),
}

const purchaseChips: Chips = {
  second: optionList(['淘汰', 1], ['领先', 2], ['未竞价', 0], ['未公开', 4], ['待评定', 5]),
  fourth: optionList(['淘汰', 1], ['未竞价', 0]),
}

// Searching

type Days = [number, number] | null

/**
 * Both the start values and the list of names that a `TextField` may have.
 */
const texts = {
  auctionSessionName: '',
  auctionSessionCode: '',
  dishName: '',
  dishCode: '',
  resourceCompanyName: '',
  auctionCompanyName: '',
}

/**
 * Where a filter starts, and what `isNarrowed` measures against. It is one shared object: changed
 * in place, it would make a narrowed list pass for a whole one.
 */
export const blankFilter = {
  ...texts,
  begins: null as Days,
  ends: null as Days,
  wins: null as Days,
  /** Null until a chip has been tapped. */
  statuses: null as number[] | null,
  isSignUp: null as number | '' | null,
  isBidPrice: null as number | '' | null,
}

export type CompeteFilter = typeof blankFilter

type TextField = readonly [name: keyof typeof texts, label: string, length: number]

const name: TextField = ['auctionSessionName', '场次名称：', 30]
const code: TextField = ['auctionSessionCode', '场次编号：', 20]
const owner: TextField = ['resourceCompanyName', '委托公司：', 20]
const house: TextField = ['auctionCompanyName', '拍卖公司：', 20]

/** What a tab can be searched for. */
export function filterFieldsOf({ type }: AuctionSide, tab: CompeteTab) {
  const isSale = type === SALE
  // Bids in a sale are searched by the dish's name, those in a purchase by the session's. Only
  // sales have an auction company to search for.
  const ofBids: TextField[] = isSale
    ? [code, ['dishName', '拼盘名称：', 20], ['dishCode', '拼盘编号：', 20], owner, house]
    : [name, code, ['dishCode', '招标号：', 20], owner]
  const ofSignUps: TextField[] = [name, code, owner, ...(isSale ? [house] : [])]
  return {
    texts: tab.bids ? ofBids : ofSignUps,
    chips: (isSale ? saleChips : purchaseChips)[tab.name],
    wins: tab.name === 'third',
    follows: tab.name === 'five',
  }
}

/** Those of bids begin ticked, those of sign-ups don't. */
export const chosenChips = (side: AuctionSide, tab: CompeteTab, { statuses }: Pick<CompeteFilter, 'statuses'>): number[] =>
  statuses ?? (tab.bids ? (filterFieldsOf(side, tab).chips ?? []).map(({ value }) => value) : [])

/**
 * Takes from the filter only what this tab shows, so entries made for another tab don't narrow it
 * unseen. Parts that don't apply are spread from a false value and leave no key behind, whereas an
 * empty text or range is sent as an empty string. The caller adds the paging.
 */
export function toCompeteSearch(side: AuctionSide, tab: CompeteTab, filter: CompeteFilter): Omit<CompeteSearch, 'pageNo' | 'pageSize'> {
  const { texts, chips, wins, follows } = filterFieldsOf(side, tab)
  // Names both ends of a range: 'beginTime' with the same day twice gives `beginTimeStart` at its
  // midnight and `beginTimeEnd` 86,399,000 ms later.
  const range = <Name extends string>(name: Name, days: Days) => {
    const [from, to] = wholeDays(days, '')
    return { [`${name}Start`]: from, [`${name}End`]: to }
  }
  // Still holds codes that this tab may have no chip for; they drop out below, where the tab's own
  // chips are gone through. With 0 and 2 tapped, the sign-ups to a sale, whose chips are 1, 2 and
  // 3, send [2]. If all were unticked, the empty list is sent too, because an empty array counts
  // as tapped.
  const chosen = chosenChips(side, tab, filter)
  return {
    ...Object.fromEntries(texts.map(([name]) => [name, filter[name]])),
    ...range('beginTime', filter.begins),
    ...range('endTime', filter.ends),
    ...(wins && range('winTime', filter.wins)),
    // Of what is sold, nothing is left out until a chip has been tapped.
    ...(chips &&
      (filter.statuses || side.type === PURCHASE) && { statusList: chips.flatMap(({ value }) => (chosen.includes(value) ? value : [])) }),
    ...(follows && { isSignUp: filter.isSignUp ?? '', isBidPrice: filter.isBidPrice ?? '' }),
    ...(side.type === PURCHASE && { auctionSessionType: PURCHASE }),
    ...(tab.bids && { tab: tab.bids }),
  }
}

/** Whether the tab shows only a part: what filters another one counts for nothing here. */
export function isNarrowed(side: AuctionSide, tab: CompeteTab, filter: CompeteFilter): boolean {
  // The states are compared apart from the rest, as the ticks that the user sees. Within the
  // search they would differ as soon as a chip had been tapped, even with the same ones ticked
  // again. Sorting makes [0, 2, 1] equal to [1, 2, 0], and `toSorted` leaves the filter's own
  // array as it was.
  const asked = (entries: CompeteFilter) =>
    JSON.stringify([
      toCompeteSearch(side, tab, { ...entries, statuses: null }),
      filterFieldsOf(side, tab).chips && chosenChips(side, tab, entries).toSorted(),
    ])
  return asked(filter) !== asked(blankFilter)
}

/**
 * Follows come first, since they have one command for both sides; there only `auctionSessionType`
 * in the search tells a purchase. The other tabs have a command for each side.
 */
export function commandOf({ type }: AuctionSide, { bids, name }: CompeteTab) {
  if (name === 'five') return page_auction_compete_sign_up_star
  if (bids) return type === SALE ? page_auction_compete_bid_price : page_auction_compete_bid_price_buyer
  return type === SALE ? page_auction_compete_sign_up : page_auction_compete_sign_up_buyer
}

// Reading

const orDash = (amount: NumberLike): string => (Number(amount) ? showAmount(amount) : '-')

/**
 * The text and the tone both come from the row that `readStatus` finds for the code.
 */
const marked = (label: string, rows: readonly StatusRow[], status: unknown): Fact => {
  const { label: text, tone } = readStatus(rows, status)
  return fact(label, text, { tone })
}

/**
 * Only the number 1 is a yes. A missing flag reads as no.
 */
const yes = (flag: unknown): string => (flag === 1 ? '是' : '否')

/** How the company stands with the session, or with the dish. */
function standing(side: AuctionSide, { name, bids }: CompeteTab, row: AuctionCompeteRow): Fact[] {
  const isSale = side.type === SALE
  // Follows are asked about before `bids`: that tab has none either and would otherwise be shown a
  // sign-up's state.
  if (name === 'five') return pair(fact('是否报名：', yes(row.isSignUp)), fact('是否竞价：', yes(row.isBidPrice)))
  if (!bids) return [marked('报名状态：', signUpStates, row.status), fact('审批意见：', row.approvalOpinion)]
  const state = marked('竞价状态：', isSale ? saleBidStates : purchaseBidStates, row.status)
  if (name === 'second') return [state]
  // Reached by the won and the lost alike, so a dish without a time or an order shows '-'.
  return [state, fact('中标时间：', timeText(row.winTime) || '-'), fact(isSale ? '竞拍订单号：' : '中标订单号：', row.orderCode || '-')]
}

/** First what decides: which goods, at which price, and how it stands. The session's name and state are in the card's head. */
export function competeFacts(side: AuctionSide, tab: CompeteTab, row: AuctionCompeteRow): Fact[] {
  const isSale = side.type === SALE
  // Stresses the price that matters on the tab: the offer and the current price where the company
  // bids, the starting price elsewhere.
  const strong = { strong: true } as const
  // An offer or a current price that is missing shows as 0.00, a starting price or an estimate
  // that is missing or 0 as '-'. The name under 委托公司 comes from another field for a purchase than
  // for a sale.
  return [
    fact('品名：', row.breed),
    fact('规格：', row.spec),
    ...pair(
      fact('重量：', weighed(row.weight, row.weightUnit)),
      fact('报盘方式：', dishTypeText(row.dishType)),
      ...(tab.bids ? [fact('出价(元)：', showAmount(row.offerPrice ?? undefined), strong)] : []),
      ...(tab.name === 'second' ? [fact('当前价：', showAmount(row.curPrice ?? undefined), strong)] : []),
      fact('起拍价(元)：', orDash(row.startPrice), tab.bids ? {} : strong),
      ...(isSale ? [fact('评估价(元)：', orDash(row.estimatePrice))] : []),
    ),
    ...standing(side, tab, row),
    fact('开始时间：', timeText(row.beginTime) || '-'),
    fact('结束时间：', timeText(row.endTime) || '-'),
    fact(side.place.label, row[side.place.name]),
    fact('委托公司：', (isSale ? row.resourceCompanyName : row.companyName) || '-'),
    ...(isSale ? [fact('拍卖公司：', row.auctionCompanyName || '-')] : []),
    fact('场次编号：', row.auctionSessionCode),
    codeFact('场次类别：', row.isSpecify, sessionCategoryList),
    fact(`${side.dish}号：`, row.dishCode),
  ]
}
