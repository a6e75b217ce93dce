import { computed, reactive, ref } from 'vue'
import { retyped, type SettleLine, type SettleRules } from './line'
import type { SettleTerms } from '@/commands/settlementRecords'
import { shop_info_detail } from '@/commands/shop'
import { withholdsTax } from '@/features/order/settlements'
import { settlementRates } from '@/features/trade/withholding'
import { readUser } from '@/store/session'
import { patch } from '@/util/fields'

/** None when there is no such shop, or when it can't be had. */
const shopOf = async (id: number | null | undefined) => (id ? (await shop_info_detail({ id }).catch(() => null))?.data : null)

/** The lines of a settlement, which of them are ticked, and the rules that they share. */
export function useSettleLines() {
  const lines = ref<SettleLine[]>([])
  const ticked = ref(new Set<SettleLine['id']>())
  const rules = ref<SettleRules>()

  /** The user's own shop says at which rates taxes are withheld, or else the buyer's. They hold until the sheet has been sent. */
  async function readRules(terms: SettleTerms): Promise<SettleRules> {
    if (rules.value) return rules.value
    const shop = (await shopOf(readUser().shopId)) ?? (await shopOf(terms.buyerShopId))
    return (rules.value = {
      rates: settlementRates(shop?.taxConfig, terms.cityTax),
      withholds: withholdsTax(terms),
      fixedPrice: terms.dishType === 1,
    })
  }

  const isTicked = ({ id }: SettleLine) => ticked.value.has(id)
  const tick = (line: SettleLine) => void (isTicked(line) ? ticked.value.delete(line.id) : ticked.value.add(line.id))
  const chosen = computed(() => lines.value.filter(isTicked))
  const tickAll = () => (ticked.value = new Set(chosen.value.length === lines.value.length ? [] : lines.value.map(({ id }) => id)))

  /** A seller is not settled with whose taxes take all that he gets. */
  const leavesNothing = (some: readonly SettleLine[]): boolean =>
    Boolean(rules.value?.withholds) && some.some(({ settlementPayment }) => !(Number(settlementPayment) > 0))

  /** Where somebody else has changed the figures of a line, too. */
  const reckon = (line: SettleLine, now: SettleLine) => patch(line, retyped(line, now, rules.value!))

  return reactive({ lines, ticked, rules, readRules, isTicked, tick, chosen, tickAll, leavesNothing, reckon })
}
