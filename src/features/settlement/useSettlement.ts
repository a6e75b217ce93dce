import { computed, reactive, ref } from 'vue'
import type { SettleLine, SettleRules } from './line'
import type { SettleTerms } from '@/commands/settlementRecords'
import { shop_info_detail } from '@/commands/shop'
import { withholdsTax } from '@/features/order/settlements'
import { settlementRates } from '@/features/trade/withholding'
import { readUser } from '@/store/session'

/** None when there is no such shop, or when it can't be had. */
const shopOf = async (id: number | null | undefined) => (id ? (await shop_info_detail({ id }).catch(() => null))?.data : null)

/** The lines of a settlement, which of them are ticked, and the rules that they share. */
export function useSettleLines() {
  const lines = ref<SettleLine[]>([])
  const ticked = ref(new Set<number>())
  const rules = ref<SettleRules>()

  /** The user's own shop says at which rates taxes are withheld, or else the buyer's. */
  async function readRules(terms: SettleTerms): Promise<SettleRules> {
    const shop = (await shopOf(readUser().shopId)) ?? (await shopOf(terms.buyerShopId))
    return (rules.value = {
      rates: settlementRates(shop?.taxConfig, terms.cityTax),
      withholds: withholdsTax(terms),
      fixedPrice: terms.dishType === 1,
    })
  }

  const isTicked = ({ source }: SettleLine) => ticked.value.has(source.id)
  const tick = (line: SettleLine) => void (isTicked(line) ? ticked.value.delete(line.source.id) : ticked.value.add(line.source.id))
  const chosen = computed(() => lines.value.filter(isTicked))
  const tickAll = () => (ticked.value = new Set(chosen.value.length === lines.value.length ? [] : lines.value.map(({ source }) => source.id)))

  /** A seller is not settled with whose taxes take all that he gets. */
  const leavesNothing = (some: readonly SettleLine[]): boolean =>
    Boolean(rules.value?.withholds) && some.some(({ settlementPayment }) => !(Number(settlementPayment) > 0))

  let loaded = '[]'
  function load(list: SettleLine[]): void {
    lines.value = list
    loaded = JSON.stringify(list)
  }
  const isEdited = () => JSON.stringify(lines.value) !== loaded

  return reactive({ lines, load, isEdited, ticked, rules, readRules, isTicked, tick, chosen, tickAll, leavesNothing })
}
