import { onMounted, ref, type Ref } from 'vue'

/** What stands far down a long form comes right after the page's first paint. */
export function usePainted(): Ref<boolean> {
  const painted = ref(false)
  onMounted(() => requestAnimationFrame(() => setTimeout(() => (painted.value = true))))
  return painted
}
