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

/** What was done with a line. Its goods tell it from others, where the server has stored it anew. */
interface SettleRow {
  id: SettleLine['id']
  goods: string
  isChecked: boolean
  /** What was typed in it. */
  entries: readonly SettledEntry[]
}

/** Before anything is done with them. */
export const settleRows = (lines: readonly SettleLine[]): SettleRow[] =>
  lines.map(({ id, breed, spec, signed, isMerged }) => ({
    id,
    goods: [breed, spec, signed.weight, isMerged].join(' '),
    isChecked: false,
    entries: [],
  }))

/** The lines of a settlement as they were `loaded`, with what was typed in them; which are ticked, and the rules that they share. */
export function useSettleLines(loaded: () => readonly SettleLine[] | undefined) {
  const rows = ref<SettleRow[]>([])
  const byId = computed(() => new Map(rows.value.map((row) => [row.id, row])))
  const rules = ref<SettleRules>()
  let hasRates = false

  const entriesOf = ({ id }: SettleLine) => byId.value.get(id)?.entries ?? []
  /** In the order in which the user sees them, however the server gives them. */
  const inOrder = computed(() => {
    const now = new Map(loaded()?.map((line) => [line.id, line]))
    return rows.value.flatMap(({ id }) => now.get(id) ?? [])
  })
  /** Each is reckoned by itself: what is typed in one leaves the others as they are. */
  const cells = computed(() => inOrder.value.map((line) => computed(() => withEntries(line, entriesOf(line), rules.value!))))
  const lines = computed(() => cells.value.map(({ value }) => value))
  const type = (line: SettleLine, ...[field, text]: SettledEntry) =>
    void (byId.value.get(line.id)!.entries = enterFigure(line, entriesOf(line), field, text))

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

  const isTicked = ({ id }: SettleLine) => byId.value.get(id)?.isChecked ?? false
  const tick = (line: SettleLine) => void (byId.value.get(line.id)!.isChecked = !isTicked(line))
  const chosen = computed(() => lines.value.filter(isTicked))
  function tickAll(): void {
    const isChecked = chosen.value.length < lines.value.length
    for (const row of rows.value) row.isChecked = isChecked
  }

  /** The withheld taxes would take all that the seller gets. */
  const leavesNothing = (some: readonly SettleLine[]): boolean =>
    Boolean(rules.value?.withholds) && some.some(({ settlementPayment }) => !(Number(settlementPayment) > 0))

  return reactive({ lines, rows, rules, readRules, type, isTicked, tick, chosen, tickAll, leavesNothing })
}
