import { onMounted, ref, type Ref } from 'vue'

/** False until the page has first been painted: what stands further down a long form comes right after it. */
export function usePainted(): Ref<boolean> {
  const painted = ref(false)
  onMounted(() => requestAnimationFrame(() => setTimeout(() => (painted.value = true))))
  return painted
}
