import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { useRecords, type LoadMode, type RecordList } from './useRecords'
import { masks } from '@/shell/feedback'

interface Row {
  id: number
  read?: boolean
}

interface Request {
  pageNo: number
  pageSize: number
  filter: { breed: string }
  answer: (rows: Row[] | null, more?: boolean) => Promise<void>
  fail: () => Promise<void>
}

const rowsFrom = (first: number, count = 10): Row[] => Array.from({ length: count }, (_, index) => ({ id: first + index }))

let sent = 0
vi.mock('@/commands/changes', () => ({ changesSoFar: () => sent }))

let requests: Request[]
let list: RecordList<Row>
let page: EffectScope
let typed: { breed: string }

const settled = () => new Promise<void>((resolve) => setTimeout(resolve))

const open = (byLastPage = false) =>
  page.run(() =>
    useRecords<Row, Row, { breed: string }>(
      (page, filter) =>
        new Promise((resolve, reject) => {
          requests.push({
            ...page,
            filter,
            answer: (list, isLastPage) => (resolve({ data: list && { list, isLastPage } }), settled()),
            fail: () => (reject('系统异常'), settled()),
          })
        }),
      undefined,
      { filter: () => typed, byLastPage },
    ),
  )!

beforeEach(() => {
  requests = []
  typed = { breed: '' }
  page = effectScope()
  list = open()
})
afterEach(() => page.stop())

/** Sends a load and gives its last request. */
function ask(mode: LoadMode): Request {
  void list.load(mode)
  return requests.at(-1)!
}

const ids = () => list.rows.map(({ id }) => id)

it.each([
  ['exactly 10 rows', rowsFrom(1), undefined, true],
  ['fewer', rowsFrom(1, 9), undefined, false],
  ['an empty reply', null, undefined, false],
  ['10 rows of the last page', rowsFrom(1), true, false],
  ['a few rows, more by the reply’s own word', rowsFrom(1, 3), false, true],
  ['no rows, whatever the reply says', [], false, false],
] as const)('tells whether another page follows: %s', async (_, rows, isLastPage, follows) => {
  list = open(isLastPage !== undefined)
  await ask('refresh').answer(rows && [...rows], isLastPage)
  expect(list).toMatchObject({ more: follows, loading: null, pageNo: 1 })
  expect(list.rows).toHaveLength(rows?.length ?? 0)
})

it('adds the next page, without the rows that slid into it', async () => {
  await ask('down').answer(rowsFrom(1))
  const second = ask('more')
  void list.load('more')
  expect(requests).toHaveLength(2)
  expect(second.pageNo).toBe(2)
  await second.answer(rowsFrom(10, 3))
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])
  expect(list.more).toBe(false)
})

it('asks for later pages with the filter of the first', async () => {
  typed.breed = '重废'
  await ask('search').answer(rowsFrom(1))
  typed.breed = '剪切'
  expect(ask('more').filter).toEqual({ breed: '重废' })
  expect(ask('down').filter).toEqual({ breed: '剪切' })
})

it('refreshes in its place, but begins at the top with another filter', async () => {
  await ask('refresh').answer(rowsFrom(1))
  await ask('refresh').answer(rowsFrom(2))
  expect(list.searches).toBe(0)
  typed.breed = '重废'
  await ask('refresh').answer(rowsFrom(3))
  expect(list).toMatchObject({ searches: 1, pageNo: 1 })
})

it('shows the answer to the newest question only', async () => {
  const slow = ask('search')
  const quick = ask('search')
  expect(masks).toHaveLength(1)
  await quick.answer(rowsFrom(20, 2))
  expect(masks).toHaveLength(0)
  await slow.answer(rowsFrom(1))
  expect(ids()).toEqual([20, 21])
  expect(list).toMatchObject({ more: false, searches: 1, loading: null })

  const late = ask('down')
  await ask('search').fail()
  await late.answer(rowsFrom(1))
  expect(ids()).toEqual([20, 21])
})

it.each(['down', 'search', 'more', 'refresh'] as const)('keeps everything when "%s" fails, and can try it again', async (mode) => {
  await ask('down').answer(rowsFrom(1))
  await ask(mode).fail()
  expect(list).toMatchObject({ failed: mode, loading: null, pageNo: 1, more: true })
  expect(list.rows).toHaveLength(10)
  expect(masks).toHaveLength(0)

  const again = ask(mode)
  expect(again.pageNo).toBe(mode === 'more' ? 2 : 1)
  await again.answer(rowsFrom(50, 1))
  expect(list.failed).toBeNull()
  expect(ids().at(-1)).toBe(50)
})

it('shows nothing of the tab before, also when the new one does not come', async () => {
  await ask('down').answer(rowsFrom(1))
  void list.load('tab')
  expect(list).toMatchObject({ rows: [], pageNo: 0 })
  await requests.at(-1)!.fail()
  expect(list).toMatchObject({ rows: [], failed: 'refresh' })
})

it('adds nothing to rows that a failed search has left behind', async () => {
  await ask('down').answer(rowsFrom(1))
  await ask('search').fail()
  await list.load('more')
  expect(requests).toHaveLength(2)
})

/** Loads so many full pages and refreshes them: gives the requests for that. */
async function refreshAll(pages: number): Promise<Request[]> {
  await ask('down').answer(rowsFrom(1), false)
  for (let page = 1; page < pages; page++) await ask('more').answer(rowsFrom(page * 10 + 1), false)
  void list.load('refresh')
  return requests.slice(pages)
}

it.each([
  ['a row has gone', 2, [rowsFrom(2), rowsFrom(12, 9)], rowsFrom(2, 19), 2, false],
  ['a new one has come between the pages', 2, [rowsFrom(1), rowsFrom(10)], rowsFrom(1, 19), 2, true],
  ['hardly any is left', 3, [rowsFrom(1, 3), [], []], rowsFrom(1, 3), 1, false],
  ['new ones have come above more rows than are asked for again', 12, Array.from({ length: 10 }, (_, page) => rowsFrom(page * 10 - 1)), rowsFrom(-1, 122), 12, true],
] as const)('brings all loaded pages up to date in tens, as they came: %s', async (_, loaded, pages, rows, pageNo, more) => {
  const again = await refreshAll(loaded)
  expect(again.map(({ pageNo, pageSize }) => [pageNo, pageSize])).toEqual(pages.map((_, at) => [at + 1, 10]))
  // The last one may be the first to come.
  for (const [at, request] of [...again.entries()].toReversed()) await request.answer([...pages[at]!])
  expect(ids()).toEqual(rows.map(({ id }) => id))
  expect(list).toMatchObject({ pageNo, more, searches: 0 })
})

it('goes by the reply’s own word in every page that it refreshes', async () => {
  list = open(true)
  const [first, second, third] = await refreshAll(3)
  await first!.answer(rowsFrom(1, 8), false)
  await second!.answer(rowsFrom(11), true)
  await third!.answer(rowsFrom(11), true)
  expect(ids()).toEqual([...rowsFrom(1, 8), ...rowsFrom(11)].map(({ id }) => id))
  expect(list).toMatchObject({ pageNo: 2, more: false })
})

it('stays as it was when one of the refreshed pages does not come', async () => {
  const [first, second, third] = await refreshAll(3)
  await first!.answer(rowsFrom(5))
  await second!.fail()
  expect(list).toMatchObject({ failed: 'refresh', loading: null, pageNo: 3 })
  await third!.answer(rowsFrom(25))
  expect(ids()).toEqual(rowsFrom(1, 30).map(({ id }) => id))
})

it('brings rows up to date however deep they lie, once the user has done something', async () => {
  await refreshAll(12)
  sent += 1
  void list.load('refresh')
  expect(requests.slice(-12).map(({ pageNo }) => pageNo)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])
  // The last row is gone.
  for (const request of requests.slice(-12)) await request.answer(rowsFrom(request.pageNo * 10 - 9, request.pageNo < 12 ? 10 : 9), false)
  expect(ids()).toEqual(rowsFrom(1, 119).map(({ id }) => id))
})

it('asks again what it has asked, whatever has been typed since, also where a row has slid to the next page; the next refresh takes that', async () => {
  await ask('down').answer(rowsFrom(1))
  typed.breed = '重废'
  void list.recheck()
  const [first, second] = requests.slice(1)
  expect([first!.filter, second!.filter]).toEqual([{ breed: '' }, { breed: '' }])
  await first!.answer(rowsFrom(0))
  await second!.answer(rowsFrom(10, 1))
  expect(ids()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
  expect(list.searches).toBe(0)
  expect(ask('refresh').filter).toEqual({ breed: '重废' })
})

it('takes its mask along when the page is left', async () => {
  const late = ask('search')
  page.stop()
  expect(masks).toHaveLength(0)
  await late.answer(rowsFrom(1))
  expect(list.rows).toHaveLength(0)
})

it('is looked at no more once the page is left', async () => {
  void list.recheck()
  page.stop()
  await requests[0]!.answer(rowsFrom(1))
  expect(requests).toHaveLength(1)
})
