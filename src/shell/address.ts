import { isPagePath, pageWindow, readersOf, type PagePath, type QueryOf } from './pageTable'
import { readObject } from '@/util/json'

/** The texts of an address, no others than its page takes. */
export type PageQuery = Readonly<Record<string, string>>

/** What a caller may pass; what is missing is left out. */
export type QueryFor<Path extends PagePath> = keyof QueryOf<Path> extends never
  ? Record<string, never>
  : { readonly [Key in keyof QueryOf<Path>]?: QueryOf<Path>[Key] | (string extends QueryOf<Path>[Key] ? number : never) | null }

export interface PageAddress {
  path: PagePath
  query: PageQuery
}

const takes = (path: PagePath, key: string): boolean => Object.hasOwn(readersOf(path), key)

export const toQuery = (path: PagePath, values: object = {}): PageQuery =>
  Object.fromEntries(Object.entries(values).flatMap(([key, value]) => (takes(path, key) && value != null ? [[key, String(value)]] : [])))

export const readQuery = (path: PagePath, query: PageQuery): object =>
  Object.fromEntries(Object.entries(query).map(([key, text]) => [key, readersOf(path)[key]!(text)]))

export function writeAddress({ path, query }: PageAddress): string {
  const pairs = Object.entries(query).map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
  return '/' + path + (pairs.length ? '?' + pairs.join('&') : '')
}

/** The server, and links of older versions, name what is to be paid by a record: its numbers count, its sums don't. */
const NUMBERS_IN_INFO = { code: /"resourceCodeList":\s*\[?\s*"([^"]+)/, id: /"orderId":\s*"?(\d+)/ }

/** Reads "/pages/…?id=5", as the app and its server write it; null when it names no page. */
export function readAddress(text: string): PageAddress | null {
  const [, path = '', , pairs = ''] = /^#?\/?([^?]*)(\?(.*))?$/s.exec(text.trim()) ?? []
  if (!isPagePath(path)) return null
  const query: Record<string, string> = {}
  for (const pair of pairs.split('&')) {
    const at = pair.indexOf('=')
    const key = decode(at < 0 ? pair : pair.slice(0, at))
    const value = at < 0 ? '' : decode(pair.slice(at + 1))
    if (takes(path, key)) query[key] = value
    if (key !== 'info') continue
    for (const name of ['code', 'id'] as const) {
      const number = NUMBERS_IN_INFO[name].exec(value)?.[1]
      if (number && takes(path, name)) query[name] ??= number
    }
  }
  return { path, query }
}

/** The same of a link, which anybody may have written: it names one record, and none that its page doesn't show. */
export function readLink(text: string): PageAddress | null {
  const address = readAddress(text)
  if (!address) return null
  const { id: _, ...others } = address.query
  if (pageWindow(address.path).needsOpener) return { ...address, query: {} }
  return others.code === undefined ? address : { ...address, query: others }
}

/** The record that the server sends along in an address of its own. */
export const readInfo = (text: string): object | undefined => readObject(decode(/[?&]info=([^&]*)/.exec(text)?.[1] ?? ''))

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
