// What the records of all areas need.

export const HOUR = 3_600_000
/** Auctions and trucks keep to round times. */
export const thisHour = Math.floor(Date.now() / HOUR) * HOUR

let lastId = 9000
export const nextId = (): number => ++lastId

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
