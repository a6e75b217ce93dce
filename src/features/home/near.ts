import { onScopeDispose, ref, watch, type Ref } from 'vue'

/** True from when the element has come near the view, where it may stand from the start: until then nobody misses what is in it. */
export function useNear(element: Readonly<Ref<HTMLElement | null>>, fromStart = false): Ref<boolean> {
  const near = ref(fromStart)
  let views: IntersectionObserver | undefined
  watch(
    element,
    (place) => {
      views?.disconnect()
      if (!place || near.value) return
      views = new IntersectionObserver((entries) => (near.value ||= entries.some((entry) => entry.isIntersecting)), {
        root: place.closest('.page-body'),
        rootMargin: '0px 0px 60%',
      })
      views.observe(place)
    },
    { flush: 'post' },
  )
  watch(near, () => views?.disconnect())
  onScopeDispose(() => views?.disconnect())
  return near
}
