import { provide, type InjectionKey } from 'vue'

/** True until somebody may be reading the page. */
export const stillForming: InjectionKey<() => boolean> = Symbol('stillForming')

/** A load's replies come close together: shortly after the first one, the page has its form and is read. */
export function useForming() {
  let readFrom = Infinity
  provide(stillForming, () => Date.now() < readFrom)
  return {
    begin: () => (readFrom = Infinity),
    arrived: () => (readFrom = Math.min(readFrom, Date.now() + 600)),
  }
}
