import { onPhone } from './device'
import type { Texts } from './types'
import { readObject } from '@/util/json'

function ownTexts(): Texts | undefined {
  try {
    localStorage.getItem('token')
    return localStorage
  } catch {
    return undefined
  }
}

const own = ownTexts()

/** What the browser has no room for lasts as long as the page. */
const unkept = new Map<string, string>()

const browser: Texts = {
  getItem: (key) => unkept.get(key) ?? own?.getItem(key) ?? null,
  setItem(key, value) {
    unkept.set(key, value)
    try {
      own?.setItem(key, value)
      if (own) unkept.delete(key)
    } catch {
      // It is full.
    }
  },
  removeItem(key) {
    unkept.delete(key)
    own?.removeItem(key)
  },
  clear() {
    unkept.clear()
    own?.clear()
  },
}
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
  /** Whether it will be there when the app is opened again. */
  isKept: (key: string): boolean => !unkept.has(key),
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

const DRAFT = 'draft'

/** What a form held when the app was closed. A browser keeps it for the tab alone. */
export const draftText = {
  get(): string {
    try {
      return onPhone ? storage.get(DRAFT) : (sessionStorage.getItem(DRAFT) ?? '')
    } catch {
      return ''
    }
  },
  set(text: string): void {
    if (text === draftText.get()) return
    try {
      if (onPhone) storage.set(DRAFT, text)
      else sessionStorage.setItem(DRAFT, text)
    } catch {
      // It is full, or keeps nothing.
    }
  },
}

/** Each change that another tab makes. */
export const onOtherTab = (handler: () => void): void => addEventListener('storage', handler)

export const readRecord = <T extends object>(key: string): T | undefined => readObject(storage.get(key))
