/** Key-value texts that outlive the app's run. Where the browser keeps none, they last as long as the page. */
function openStorage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'> {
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

const texts = openStorage()

export const storage = {
  get: (key: string): string => texts.getItem(key) ?? '',
  set: (key: string, value: string): void => texts.setItem(key, value),
  remove: (key: string): void => texts.removeItem(key),
  clear: (): void => texts.clear(),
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
