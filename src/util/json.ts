// Texts that somebody else has written, or an older version of the app.

/** What a text says; undefined when it cannot be read. */
export function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** The record that a text holds; undefined when it holds none. */
export function readObject<T extends object>(text: string): T | undefined {
  const value = parse(text)
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as T) : undefined
}
