// What is on the market with a deposit: its owner publishes it, takes it off or lets it run out, and others buy of it.
import dayjs from 'dayjs'
import { RESOURCE_TYPE } from '../../src/commands/marketRecords'
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import type { Member } from '../accounts'
import { isOnMarket, resources, type Resource } from '../market'
import { orders, type Order } from '../orders'
import { DAY, total } from '../records'
import { orderTrade } from './order'
import { secure } from './orderCard'
import { byId, endow, photos, send, topUps, toSteps, wait, type Begin, type Chance, type Deeds, type Step, type Trade } from './play'

interface Turn {
  record: Resource
  as: Member
  chance: Chance
}

/** Whoever is asked for a deposit may leave. */
function vouch({ as, chance }: Pick<Turn, 'as' | 'chance'>, asked: PaymentPageInfo | null): unknown {
  if (!asked?.amt || chance.once(5)) return asked?.amt && 'no deposit'
  send(as, 'cost_goods_faith_bank_account', { amt: asked.amt, resourceCodeList: asked.resourceCodeList, type: 0 })
  return Number(asked.amt) / 100
}

const deeds: Deeds<Turn> = {
  批量上架: (turn) => vouch(turn, send(turn.as, 'resource_up', [turn.record.id])),
  下架: ({ record, as }) => send(as, 'resource_down', [record.id]),
  批量删除: ({ record, as }) => send(as, 'resource_delete', [record.id]),
  等到失效: () => wait(9 * DAY),
  立即购买({ record: { id, weight, lockWeight }, as, chance }) {
    const bought = chance.part(Number(weight) - lockWeight, 4)
    const { amt, resourceCodeList } = send(as, 'resource_submit', { id, weight: String(bought) })!
    return [bought, secure({ as, chance }, resourceCodeList[0]!, Number(amt))]
  },
}

function publish(owner: Member, chance: Chance): Resource {
  const [startTime, endTime] = [dayjs(), dayjs().add(chance.pick([1, 7]), 'day')].map((day) => day.format('YYYY-MM-DD')) as [string, string]
  const goods = { breed: '重型废钢', spec: '厚度≥6mm', sellerMaterialName: '卖家料场', weightUnit: '吨', taxRate: '13', deliveryType: 0, attachments: photos } as const
  const item = { ...goods, weight: chance.pick(['240', '1280.5']), price: chance.pick(['2510', '2080.01']), deliveryEndTime: endTime, transportEndTime: endTime }
  const resourceCodeList = send(owner, 'resource_save', { type: RESOURCE_TYPE.listing, startTime, endTime, item: [item] })
  vouch({ as: owner, chance }, send(owner, 'get_resource_faith_amount', { resourceCodeList }))
  return resources[0]!
}

/** A seller offers more than he may without a deposit, and two may buy. */
export const beginListing: Begin = (chance) => {
  orders.length = 0
  const [owner, ...buyers] = [2, 1, 1140].map(byId) as [Member, Member, Member]
  const sides = [owner, ...buyers]
  for (const member of sides) endow(member, chance.pick([20_000_000, 20_000_000, 8_200]))
  const record = publish(owner, chance)
  const trades = new Map<Order, Trade>()
  const sales = () => orders.filter(({ lines }) => lines.some(({ resourceId }) => resourceId === record.id))

  const own = (): Step[] => {
    if (!resources.includes(record) || record.disabled) return []
    const labels = isOnMarket(record) ? ['下架', '等到失效'] : ['批量上架', '批量删除', '等到失效']
    return toSteps({ record, as: owner, chance }, labels.map((label) => ({ label })), deeds, (label) => label !== '批量上架')
  }
  const free = (): Step[] =>
    isOnMarket(record) && sales().length < 2
      ? buyers.flatMap((as) => toSteps({ record, as, chance }, [{ label: '立即购买' }], deeds, () => true).map((step) => ({ ...step, isFree: true as const })))
      : []
  const sold = (): Trade[] =>
    sales().map((order) => {
      const trade = trades.get(order) ?? orderTrade(order, chance)
      trades.set(order, trade)
      return trade
    })

  return {
    title: `${record.resourceCode}: ${owner.companyName} sells ${record.weight} t at ${record.price}`,
    sides,
    codes: () => [record.resourceCode, ...sales().map(({ orderCode }) => orderCode)],
    steps: () => [...own(), ...free(), ...sold().flatMap((trade) => (trade.outcome() ? [] : trade.steps())), ...sides.flatMap(topUps)],
    outcome() {
      const outcomes = sold().map((trade) => ({ trade, outcome: trade.outcome() }))
      const isOver = !resources.includes(record) || record.disabled === 1
      if (!isOver || outcomes.some(({ outcome }) => !outcome)) return null
      return sides.map((member) => total(outcomes, ({ trade, outcome }) => outcome![trade.sides.indexOf(member)] ?? 0))
    },
  }
}
