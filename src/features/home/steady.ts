import { onScopeDispose, provide, ref, type InjectionKey, type Ref } from 'vue'

/** True once somebody may be reading the page. */
export const beingRead: InjectionKey<Ref<boolean>> = Symbol('beingRead')

/** A load's replies come close together: shortly after the first one, the page has its form and is read. */
export function useForming() {
  const read = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  provide(beingRead, read)
  onScopeDispose(() => clearTimeout(timer))

  function begin(): void {
    clearTimeout(timer)
    timer = undefined
    read.value = false
  }
  const arrived = () => void (timer ??= setTimeout(() => (read.value = true), 600))
  return { begin, arrived }
}
