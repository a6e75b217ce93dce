import { computed, reactive, ref } from 'vue'
import { enterFigure, withEntries, type SettledEntry, type SettleLine, type SettleRules } from './line'
import { noneIfRefused } from '@/commands/reply'
import type { SettleTerms } from '@/commands/settlementRecords'
import { shop_info_detail } from '@/commands/shop'
import { withholdsTax } from '@/features/order/settlements'
import { settlementRates } from '@/features/trade/withholding'
import { readUser } from '@/store/session'
import { isLot } from '@/util/orderTables'

const shopOf = async (id: number | null | undefined) => (id ? (await shop_info_detail({ id }).catch(noneIfRefused)).data : null)

/** The lines of a settlement as they were `loaded`, with what was typed in them; which are ticked, and the rules that they share. */
export function useSettleLines(loaded: () => readonly SettleLine[] | undefined) {
  const typed = ref<Record<SettleLine['id'], readonly SettledEntry[]>>({})
  const ticked = ref(new Set<SettleLine['id']>())
  const rules = ref<SettleRules>()
  let hasRates = false

  const entriesOf = ({ id }: SettleLine) => typed.value[id] ?? []
  /** Each is reckoned by itself: what is typed in one leaves the others as they are. */
  const cells = computed(() => (loaded() ?? []).map((line) => computed(() => withEntries(line, entriesOf(line), rules.value!))))
  const lines = computed(() => cells.value.map(({ value }) => value))
  const type = (line: SettleLine, ...[field, text]: SettledEntry) =>
    void (typed.value[line.id] = enterFigure(line, entriesOf(line), field, text))

  /**
   * The user's own shop says at which rates taxes are withheld, or else the buyer's. They hold until the sheet has been sent. At
   * first the lines come without an answer, too; when they are looked at again, before they are sent, there has to be one.
   */
  async function readRules(terms: SettleTerms): Promise<SettleRules> {
    if (hasRates) return rules.value!
    const withholds = withholdsTax(terms)
    let config: string | null | undefined
    try {
      config = ((await shopOf(readUser().shopId)) ?? (await shopOf(terms.buyerShopId)))?.taxConfig
      hasRates = true
    } catch (failure) {
      if (rules.value && withholds) throw failure
    }
    return (rules.value = { rates: settlementRates(config, terms.cityTax), withholds, fixedPrice: isLot(terms) })
  }

  const isTicked = ({ id }: SettleLine) => ticked.value.has(id)
  const tick = (line: SettleLine) => void (isTicked(line) ? ticked.value.delete(line.id) : ticked.value.add(line.id))
  const chosen = computed(() => lines.value.filter(isTicked))
  const tickAll = () => (ticked.value = new Set(chosen.value.length === lines.value.length ? [] : lines.value.map(({ id }) => id)))

  /** A seller is not settled with whose taxes take all that he gets. */
  const leavesNothing = (some: readonly SettleLine[]): boolean =>
    Boolean(rules.value?.withholds) && some.some(({ settlementPayment }) => !(Number(settlementPayment) > 0))

  return reactive({ lines, typed, ticked, rules, readRules, type, isTicked, tick, chosen, tickAll, leavesNothing })
}
