import { ref } from 'vue'
import type { NumberLike } from '@/util/filters'
import { toFixed } from '@/util/numbers'

/** The sum that a page proposes. What the user types instead stays, whatever the page loads later. */
export function proposedSum() {
  const amount = ref('')
  let proposed = ''

  /** Anew: for something else. */
  function propose(sum: NumberLike, anew = false): void {
    if (!anew && Number(amount.value) !== Number(proposed)) return
    const text = String(sum ?? '')
    // Nobody pays a part of a fen.
    amount.value = proposed = /\.\d{3}/.test(text) ? toFixed(text) : text
  }

  return { amount, propose }
}
