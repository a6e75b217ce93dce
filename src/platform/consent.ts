// The consent to the privacy policy on this phone, whoever logs in and out of it.
import { platformName } from './device'
import { readConsent, writeConsent } from './storage'

/** Raised when the policy has something new to say. */
const VERSION = '1'

/** Only Android asks anew: elsewhere an earlier consent counts. */
export const hasConsent = (): boolean => (platformName === 'android' ? readConsent() === VERSION : readConsent() !== '')

let settle = () => {}
const given = new Promise<void>((resolve) => (settle = resolve))

/** By the prompt at the first start, or by the box that is ticked before a login. */
export function giveConsent(): void {
  writeConsent(VERSION)
  settle()
}

/** Resolves once the user has agreed, now or at an earlier start. */
export const consent = async (): Promise<void> => (hasConsent() ? undefined : given)
