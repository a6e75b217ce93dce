import { onPhone } from './device'
import type { Texts } from './types'

/** The browser's own texts; where it keeps none, they last as long as the page. */
function browserTexts(): Texts {
  try {
    localStorage.getItem('token')
    return localStorage
  } catch {
    const texts = new Map<string, string>()
    return {
      getItem: (key) => texts.get(key) ?? null,
      setItem: (key, value) => void texts.set(key, value),
      removeItem: (key) => void texts.delete(key),
      clear: () => texts.clear(),
    }
  }
}

const browser = browserTexts()
let texts = browser

/** Awaited before anything reads: a phone keeps the texts in its secure store, which answers later. */
export async function openStorage(): Promise<void> {
  if (onPhone) texts = await (await import('./secureTexts')).openSecureTexts()
}

const CONSENT = 'consent'

/** The version of the privacy prompt that was agreed to on this device, whoever logs in and out of it. */
export const readConsent = (): string => browser.getItem(CONSENT) ?? ''

export const writeConsent = (version: string): void => browser.setItem(CONSENT, version)

export const storage = {
  get: (key: string): string => texts.getItem(key) ?? '',
  set: (key: string, value: string): void => texts.setItem(key, value),
  remove: (key: string): void => texts.removeItem(key),
  /** All but this one text. */
  clear(lasting: string): void {
    const consent = readConsent()
    const text = storage.get(lasting)
    texts.clear()
    if (consent) writeConsent(consent)
    if (text) storage.set(lasting, text)
  },
}

/** A stored record; undefined when there is none or it cannot be read. */
export function readRecord<T extends object>(key: string): T | undefined {
  try {
    const value: unknown = JSON.parse(storage.get(key))
    return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as T) : undefined
  } catch {
    return undefined
  }
}
