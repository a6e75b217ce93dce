import { isPagePath, pageWindow, type PagePath } from './pageTable'

/**
 * All that an address may bring to a page. Anybody can write one and send it to a user who is logged in: it names records
 * and ways to look at them, never a sum, a price, a person or a whole record. Those come from the server, or in
 * memory from the page before (`give`).
 */
const ADDRESS_KEYS = [
  // Records, by their id or number.
  'id',
  'code',
  'auctionSessionCode',
  'buzId',
  'buzNo',
  'dishId',
  'quoteCode',
  'quoteId',
  'selectedRow',
  'shopId',
  'subOrderCode',
  // The side that looks, the part that shows, the step that is taken.
  'activeTab',
  'baiWangInvoiceType',
  'companyReAuth',
  'contractType',
  'current',
  'customType',
  'edit',
  'flag',
  'from',
  'fromUs',
  'ifOpen',
  'isIncome',
  'onlyPrice',
  'orderUserType',
  'personAuth',
  'prop',
  'signUp',
  'status',
  'tab',
  'tabIndex',
  'templeteType',
  'type',
  // Where the way leads on, and what is looked for. Web pages are outside, and are shown as such.
  'backUrl',
  'params',
  'queryValue',
] as const

type AddressKey = (typeof ADDRESS_KEYS)[number]

export type PageQuery = { [Key in AddressKey]?: string }

/** What a caller may pass: texts and numbers; what is missing is left out. */
export type QueryValues = { [Key in AddressKey]?: string | number | boolean | null }

export interface PageAddress {
  path: PagePath
  query: PageQuery
}

const isAddressKey = (key: string): key is AddressKey => (ADDRESS_KEYS as readonly string[]).includes(key)

export function toQuery(values: QueryValues = {}): PageQuery {
  const query: PageQuery = {}
  for (const [key, value] of Object.entries(values)) {
    if (isAddressKey(key) && value !== undefined && value !== null) query[key] = String(value)
  }
  return query
}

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
  const query: PageQuery = {}
  for (const pair of pairs.split('&')) {
    const at = pair.indexOf('=')
    const key = decode(at < 0 ? pair : pair.slice(0, at))
    const value = at < 0 ? '' : decode(pair.slice(at + 1))
    if (isAddressKey(key)) query[key] = value
    if (key !== 'info') continue
    for (const name of ['code', 'id'] as const) {
      const number = NUMBERS_IN_INFO[name].exec(value)?.[1]
      if (number) query[name] ??= number
    }
  }
  return { path, query }
}

/** The same of a link, which anybody may have written: it names one record, and none that its page doesn't show. */
export function readLink(text: string): PageAddress | null {
  const address = readAddress(text)
  if (address && pageWindow(address.path).needsOpener) address.query = {}
  else if (address?.query.code !== undefined) delete address.query.id
  return address
}

/** The record that the server sends along in an address of its own. */
export function readInfo(text: string): object | undefined {
  try {
    const info: unknown = JSON.parse(decode(/[?&]info=([^&]*)/.exec(text)?.[1] ?? ''))
    return typeof info === 'object' && info !== null ? info : undefined
  } catch {
    return undefined
  }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
