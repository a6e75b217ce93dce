import { pageKey } from '@/shell/stack'

/** Ticks the agreement box of the page that offers it. */
export const agreementAccepted = pageKey<() => void>('agreementAccepted')
