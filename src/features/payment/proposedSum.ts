import { ref } from 'vue'
import type { NumberLike } from '@/util/filters'
import { toFixed } from '@/util/numbers'

/** The sum that a page proposes. What the user types instead stays, whatever the page loads later. */
export function proposedSum() {
  const amount = ref('')
  let proposed = ''

  function propose(sum: NumberLike): void {
    if (Number(amount.value) !== Number(proposed)) return
    const text = String(sum ?? '')
    // Nobody pays a part of a fen.
    amount.value = proposed = /\.\d{3}/.test(text) ? toFixed(text) : text
  }

  /** Something else is paid: the next sum takes the place of what stands there, and of nothing that is typed until it comes. */
  const renew = (): void => void (proposed = amount.value)

  return { amount, propose, renew }
}
