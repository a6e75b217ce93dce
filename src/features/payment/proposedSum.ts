import { ref } from 'vue'
import type { NumberLike } from '@/util/filters'

/** The sum that a page proposes. What the user types instead stays, whatever the page loads later. */
export function proposedSum() {
  const amount = ref('')
  let proposed = ''

  /** Anew: for something else. */
  function propose(sum: NumberLike, anew = false): void {
    if (!anew && Number(amount.value) !== Number(proposed)) return
    amount.value = proposed = String(sum ?? '')
  }

  return { amount, propose }
}
