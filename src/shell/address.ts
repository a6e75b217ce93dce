import { isPagePath, type PagePath } from './pageTable'

export type PageQuery = Record<string, string>

/** What a caller may pass: texts and numbers; what is missing is left out. */
export type QueryValues = Record<string, string | number | boolean | null | undefined>

export interface PageAddress {
  path: PagePath
  query: PageQuery
}

export function toQuery(values: QueryValues = {}): PageQuery {
  const query: PageQuery = {}
  for (const [key, value] of Object.entries(values)) {
    if (value !== undefined && value !== null) query[key] = String(value)
  }
  return query
}

export function writeAddress({ path, query }: PageAddress): string {
  const pairs = Object.entries(query).map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
  return '/' + path + (pairs.length ? '?' + pairs.join('&') : '')
}

/** Reads "/pages/…?a=b", as the address bar and the server's messages hold it; null when it names no page. */
export function readAddress(text: string): PageAddress | null {
  const [, path = '', , pairs = ''] = /^#?\/?([^?]*)(\?(.*))?$/s.exec(text.trim()) ?? []
  if (!isPagePath(path)) return null
  const query: PageQuery = {}
  for (const pair of pairs.split('&')) {
    const at = pair.indexOf('=')
    const key = decode(at < 0 ? pair : pair.slice(0, at))
    if (key) query[key] = at < 0 ? '' : decode(pair.slice(at + 1))
  }
  return { path, query }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
