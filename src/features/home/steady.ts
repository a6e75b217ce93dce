import type { InjectionKey, Ref } from 'vue'

/** True once somebody may be reading the page. */
export const beingRead: InjectionKey<Ref<boolean>> = Symbol('beingRead')
