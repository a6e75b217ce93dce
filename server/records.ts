// What the records of all areas need.

export { total } from '../src/util/numbers'

export const HOUR = 3_600_000
export const DAY = 24 * HOUR
/** Auctions and trucks keep to round times. */
export const thisHour = Math.floor(Date.now() / HOUR) * HOUR

let ago = 0
export const now = (): number => Math.round(Date.now() - ago)

/** Lets something happen in the past, as seeds need it. */
export function at<Result>(time: number, happen: () => Result): Result {
  ago = Date.now() - time
  try {
    return happen()
  } finally {
    ago = 0
  }
}

let lastId = 9000
export const nextId = (): number => ++lastId

/** The number on a document: its kind, the day, and its id. */
export const documentNo = (kind: string, id: number): string => `${kind}${new Date(now() + 8 * HOUR).toISOString().slice(2, 10).replaceAll('-', '')}${id}`

/** What a search asks for in a text; an empty field asks for nothing. */
export const has = (text: string | null | undefined, part: string | undefined): boolean => (text ?? '').includes(part?.trim() ?? '')

/** The commands have three pairs of names for the page that they ask for. */
interface PageAsked {
  pageNo?: number
  currentPage?: number
  pageSize?: number
  numPerPage?: number
}

export function pageOf<Row>(rows: readonly Row[], asked: PageAsked): { list: Row[]; isLastPage: boolean } {
  const size = asked.pageSize ?? asked.numPerPage ?? 10
  const end = (asked.pageNo ?? asked.currentPage ?? 1) * size
  return { list: rows.slice(end - size, end), isLastPage: end >= rows.length }
}

/** The names that rows of a table of seeds have. */
export type NameIn<Rows extends readonly (readonly unknown[])[]> = Extract<Rows[number][number], { name: string }>['name']
