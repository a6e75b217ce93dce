import { onMounted, ref, type Ref } from 'vue'

/** What would hold up the page's first paint comes right after it. */
export const afterPaint = (act: () => void): void => onMounted(() => requestAnimationFrame(() => setTimeout(act)))

let toCome = 0

/** What is still to be painted can't be checked. */
export const isWhole = (): boolean => toCome === 0

/** Turns true for what stands far down a long form. */
export function usePainted(): Ref<boolean> {
  const painted = ref(false)
  onMounted(() => (toCome += 1))
  afterPaint(() => {
    toCome -= 1
    painted.value = true
  })
  return painted
}
