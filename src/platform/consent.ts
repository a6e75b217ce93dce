// The consent to the privacy policy on this phone, whoever logs in and out of it.
import { readConsent, writeConsent } from './storage'

/** Raised when the policy has something new to say. */
const VERSION = '1'

export const hasConsent = (): boolean => readConsent() === VERSION

let settle = () => {}
const given = new Promise<void>((resolve) => (settle = resolve))

/** By the prompt at the first start, or by the box that is ticked before a login. */
export function giveConsent(): void {
  writeConsent(VERSION)
  settle()
}

/** Resolves once the user has agreed, now or at an earlier start. */
export const consent = async (): Promise<void> => (hasConsent() ? undefined : given)
