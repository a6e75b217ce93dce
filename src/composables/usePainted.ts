import { onMounted, ref, type Ref } from 'vue'

/** What would hold up the page's first paint comes right after it. */
export const afterPaint = (act: () => void): void => onMounted(() => requestAnimationFrame(() => setTimeout(act)))

/** Turns true for what stands far down a long form. */
export function usePainted(): Ref<boolean> {
  const painted = ref(false)
  afterPaint(() => (painted.value = true))
  return painted
}
