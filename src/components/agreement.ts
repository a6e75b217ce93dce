import { pageKey } from '@/shell/stack'

/** Ticks the agreement box of the page that offers it. */
export const agreementAccepted = pageKey<() => void>('agreementAccepted')

/** The article channel of the privacy policy, which has a page of its own. */
export const PRIVACY_CHANNEL = 23
