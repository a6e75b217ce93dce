import { onMounted, type Ref } from 'vue'
import type { SwipeInstance } from 'vant'
import { isOnTop, onShow } from '@/shell/page'

/** Slides that were built behind another page had no width: they are measured once their page comes to the front. */
export function measureSlides(swipe: Readonly<Ref<SwipeInstance | null>>): void {
  const onTop = isOnTop()
  let measured = false
  onMounted(() => (measured = onTop()))
  onShow(() => {
    if (!measured) swipe.value?.resize()
    measured = true
  })
}
