import { pageKey } from '@/shell/stack'

/** Ticks the agreement box of the page that offers it, when what was read is among its agreements. */
export const agreementAccepted = pageKey<(channel: number) => void>('agreementAccepted')

/** The article channel of the privacy policy, which has a page of its own. */
export const PRIVACY_CHANNEL = 23
