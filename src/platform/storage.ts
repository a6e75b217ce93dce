import { onPhone } from './device'
import type { Texts } from './types'
import { readObject } from '@/util/json'

/** What a browser has no room for, or won't keep, lasts as long as the page: it is `unkept`. */
function keptIn(place: 'localStorage' | 'sessionStorage'): Texts & { unkept: ReadonlyMap<string, string> } {
  const unkept = new Map<string, string>()
  const open = (): Storage | undefined => {
    try {
      return globalThis[place]
    } catch {
      return undefined
    }
  }
  return {
    unkept,
    getItem: (key) => unkept.get(key) ?? open()?.getItem(key) ?? null,
    setItem(key, value) {
      try {
        globalThis[place].setItem(key, value)
        unkept.delete(key)
      } catch {
        unkept.set(key, value)
      }
    },
    removeItem(key) {
      unkept.delete(key)
      open()?.removeItem(key)
    },
    clear() {
      unkept.clear()
      open()?.clear()
    },
  }
}

const browser = keptIn('localStorage')
const tab = keptIn('sessionStorage')
let texts: Texts = browser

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
  isKept: (key: string): boolean => !browser.unkept.has(key),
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

/** What belongs to the pages that are open: a browser keeps it for the tab alone. */
export const pageTexts = (): Texts => (onPhone ? texts : tab)

const DRAFT = 'draft'

/** What the open forms held when the app was closed. */
export const draftText = {
  get: (): string => pageTexts().getItem(DRAFT) ?? '',
  set: (text: string): void => void (text === draftText.get() || pageTexts().setItem(DRAFT, text)),
}

/** Each change that another tab makes. */
export const onOtherTab = (handler: () => void): void => addEventListener('storage', handler)

export const readRecord = <T extends object>(key: string): T | undefined => readObject(storage.get(key))
