// What is on the market with a deposit: its owner publishes it, takes it off, changes it, lets it run out and publishes the rest
// again; others take of it, by weight and by piece.
import { RESOURCE_TYPE, type ResourceType } from '../../src/commands/marketRecords'
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import { timestampToString } from '../../src/util/dates'
import type { Member } from '../accounts'
import { isOnMarket, resources, type Resource } from '../market'
import { orders, type Order } from '../orders'
import { DAY, total } from '../records'
import { checkGoods } from './laws'
import { orderTrade } from './order'
import { secure } from './orderCard'
import { byId, endow, photos, send, topUps, toSteps, wait, type Begin, type Chance, type Deeds, type Step, type Trade } from './play'

/** What the owner has, or wants, and under which records he has published it: each after the one before has expired. */
interface Goods {
  /**
   * Stays the same for the whole trade: with demand the owner buys, otherwise he sells.
   */
  type: ResourceType
  /**
   * Oldest first. Only publish appends, and recordOf takes the last one as current; the earlier
   * ones still count for checkGoods and deals.
   */
  records: Resource[]
  /**
   * All that there ever was, sold or not, over all records. It bears the same key as in a record
   * because checkGoods gets the goods themselves to compare with.
   */
  weight: number
  /**
   * 0 where pieces aren't counted, as Number('') is 0.
   */
  num: number
}

interface Turn {
  goods: Goods
  as: Member
  chance: Chance
}

/**
 * Needs a first record, so beginListing publishes before anything else asks for it.
 */
const recordOf = ({ records }: Goods): Resource => records.at(-1)!

/** Whoever is asked for a deposit may leave. */
function vouch({ as, chance }: Pick<Turn, 'as' | 'chance'>, asked: PaymentPageInfo | null): unknown {
  // Without an amount nothing is due and its empty value is returned; 'no deposit' means that he
  // was asked and left.
  if (!asked?.amt || chance.once(5)) return asked?.amt && 'no deposit'
  send(as, 'cost_goods_faith_bank_account', { amt: asked.amt, resourceCodeList: asked.resourceCodeList, type: 0 })
  return Number(asked.amt) / 100
}

type Quantities = Record<'weight' | 'num', string>

/** How the owner writes it down. */
function written(quantities: Quantities, chance: Chance) {
  // Both are reckoned from the moment of writing: the start at once, the end one or seven days
  // later.
  const [startTime, endTime] = [0, chance.pick([1, 7])].map((days) => timestampToString(Date.now() + days * DAY)) as [string, string]
  const goods = { breed: '重型废钢', spec: '厚度≥6mm', sellerMaterialName: '料场', weightUnit: '吨', numUnit: '个', taxRate: '13', deliveryType: 0, attachments: photos } as const
  return { startTime, endTime, item: [{ ...goods, ...quantities, price: chance.pick(['2510', '2080.01']), deliveryEndTime: endTime, transportEndTime: endTime }] } as const
}

function publish({ goods, as, chance }: Turn, quantities: Quantities, again?: Resource): unknown {
  const { item, ...days } = written(quantities, chance)
  const resourceCodeList = send(as, 'resource_save', { type: goods.type, ...days, item: [{ ...item[0], id: again?.id }] })
  // Goes by the newest record standing first. It is added before the deposit is asked for, so that
  // a record whose owner then leaves is still known and can be put up later.
  goods.records.push(resources[0]!)
  return [quantities, vouch({ as, chance }, send(as, 'get_resource_faith_amount', { resourceCodeList }))]
}

const quantitiesBy = (chance: Chance): Quantities => ({ weight: chance.pick(['240', '1280.5', '100.3333']), num: chance.pick(['', '363']) })

/** More comes in, or some of it was never there. */
function change({ goods, as, chance }: Turn): unknown {
  // A copy, because the update may write into the record itself; then the old weight would be lost
  // and the difference below would be 0.
  const before = { ...recordOf(goods) }
  const quantities = quantitiesBy(chance)
  const { startTime, endTime, item } = written(quantities, chance)
  send(as, 'resource_update', { type: goods.type, startTime, endTime, item: [{ ...item[0], id: before.id }] })
  // Only the difference is added, since goods also holds what was sold under earlier records. Of
  // 240, 100 are sold and 140 published again; changed to 240, that makes 240 + 240 - 140 = 340,
  // which is the 100 sold and the 240 left.
  goods.weight += Number(quantities.weight) - Number(before.weight)
  goods.num += Number(quantities.num) - Number(before.num)
  return quantities
}

/** What is left under any of the expired records; after all has been sold, what has come in since. */
function repeat(turn: Turn): unknown {
  const { goods, chance } = turn
  // Deleted records can't be taken up again. The current one is still there whenever own offers
  // this step, so the choice isn't empty.
  const again = chance.pick(goods.records.filter((record) => resources.includes(record)))
  const { weight, num } = again
  // The rest is in goods already and isn't added again. checkGoods thereby counts on the old
  // record giving it up: with 100 of 240 sold, 140 standing under both records would make 380.
  if (Number(weight)) return publish(turn, { weight: String(weight), num: Number(num) ? String(num) : '' }, again)
  const quantities = quantitiesBy(chance)
  goods.weight += Number(quantities.weight)
  goods.num += Number(quantities.num)
  return publish(turn, quantities, again)
}

const deeds: Deeds<Turn> = {
  批量上架: (turn) => vouch(turn, send(turn.as, 'resource_up', [recordOf(turn.goods).id])),
  下架: ({ goods, as }) => send(as, 'resource_down', [recordOf(goods).id]),
  修改资源: change,
  批量删除: ({ goods, as }) => send(as, 'resource_delete', [recordOf(goods).id]),
  // Longer than the seven days that written grants at most, so the record has run out whichever
  // end was drawn.
  等到失效: () => wait(9 * DAY),
  重新上架: repeat,
  /** What he read may be gone. */
  立即购买({ goods, as, chance }) {
    const { id, weight, num } = recordOf(goods)
    // Rounded up, so that pieces are whole and a small part still buys one: 0.2 becomes 1. An
    // empty num stays empty.
    const bought = { weight: String(chance.part(Number(weight), 4)), num: num && chance.once(2) ? String(Math.ceil(chance.part(Number(num)))) : '' }
    const { amt, resourceCodeList } = send(as, 'resource_submit', { id, ...bought })!
    return [bought, secure({ as, chance }, resourceCodeList[0]!, Number(amt))]
  },
}

/** An owner offers more than he may without a deposit, or asks for it, and two may answer. */
export const beginListing: Begin = (chance) => {
  // Emptied in place, as other modules hold the same array; deals then finds only orders of this
  // trade.
  orders.length = 0
  const type = chance.once(3) ? RESOURCE_TYPE.demand : RESOURCE_TYPE.listing
  const [owner, ...others] = (type === RESOURCE_TYPE.demand ? [1, 2, 3] : [2, 1, 1140]).map(byId) as [Member, Member, Member]
  const sides = [owner, ...others]
  // Has to come before publish, which may already take a deposit from the owner.
  for (const member of sides) endow(member, chance.pick([20_000_000, 20_000_000, 8_200]))
  const quantities = quantitiesBy(chance)
  const goods: Goods = { type, records: [], weight: Number(quantities.weight), num: Number(quantities.num) }
  publish({ goods, as: owner, chance }, quantities)
  // Drawn once, so that own and outcome agree on whether more is to come. With 0 the first record
  // is the last; with 2 there can be three.
  const repeats = chance.roll(3)

  // steps and outcome ask again and again, and this gives them the same Trade for an order each
  // time.
  const trades = new Map<Order, Trade>()
  const deals = () => orders.filter(({ lines }) => lines.some(({ resourceId }) => goods.records.some(({ id }) => id === resourceId)))
  // True once the current record has been deleted; earlier ones don't matter.
  const isGone = () => !resources.includes(recordOf(goods))
  const mayRepeat = () => goods.records.length <= repeats

  function own(): Step[] {
    const turn = { goods, as: owner, chance }
    const record = recordOf(goods)
    if (isGone()) return []
    if (record.disabled) return mayRepeat() ? toSteps(turn, [{ label: '重新上架' }], deeds, () => true).map((step) => ({ ...step, isFree: true as const })) : []
    const labels = isOnMarket(record) ? ['下架', '等到失效'] : ['批量上架', '修改资源', '批量删除', '等到失效']
    // Putting up and changing don't lead on: the trade ends with a record that is deleted or has
    // run out, and neither brings that about.
    return toSteps(
      turn,
      labels.map((label) => ({ label })),
      deeds,
      (label) => label !== '批量上架' && label !== '修改资源',
    )
  }
  // Orders that came to nothing count among the four as well, which keeps the trade from growing
  // without end.
  const free = (): Step[] =>
    isOnMarket(recordOf(goods)) && deals().length < 4
      ? others.flatMap((as) => toSteps({ goods, as, chance }, [{ label: '立即购买' }], deeds, () => true).map((step) => ({ ...step, isFree: true as const })))
      : []
  const traded = (): Trade[] =>
    deals().map((order) => {
      const trade = trades.get(order) ?? orderTrade(order, chance)
      trades.set(order, trade)
      return trade
    })

  return {
    title: `${recordOf(goods).resourceCode}: ${owner.companyName} ${type === RESOURCE_TYPE.demand ? 'buys' : 'sells'} ${goods.weight} t in ${goods.num} pieces`,
    sides,
    // Worked out at each call, because records and orders are added on the way. A code left out
    // here would hide its movements from checkEnd and checkNews.
    codes: () => [...goods.records.map(({ resourceCode }) => resourceCode), ...deals().map(({ orderCode }) => orderCode)],
    steps: () => [...own(), ...free(), ...traded().flatMap((trade) => (trade.outcome() ? [] : trade.steps())), ...sides.flatMap(topUps)],
    check: () => checkGoods(goods.records, goods),
    outcome() {
      const outcomes = traded().map((trade) => ({ trade, outcome: trade.outcome() }))
      const isOver = isGone() || (recordOf(goods).disabled === 1 && !mayRepeat())
      // An order still open holds up the end even when the goods are gone.
      if (!isOver || outcomes.some(({ outcome }) => !outcome)) return null
      // Adds up each member's share of every order. Whoever has no part in one is at index -1
      // there, finds undefined and gets 0 for it.
      return sides.map((member) => total(outcomes, ({ trade, outcome }) => outcome![trade.sides.indexOf(member)] ?? 0))
    },
  }
}
