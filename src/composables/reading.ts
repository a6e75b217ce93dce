// What is agreed is what was read: some decisions carry a record's id alone, and what stands on the server may not be what
// stands on the screen.
import type { LoadedRecord } from './useRecord'
import type { RecordList } from './useRecords'
import type { Fact } from '@/util/facts'

/** What a page tells of a record, card by card. */
type Cards = readonly (readonly Fact[])[]

/** A record that the user decides on or changes, and what he reads of it. */
export interface Judged<Record> {
  of: Pick<LoadedRecord<Record>, 'record' | 'isStale' | 'recheck'>
  /**
   * All that the user sees and the decision goes by, or that he can change, card by card, folded or not; never what moves by itself, or
   * merely goes back as it came. To reject a part, only that counts.
   */
  reads(record: Record, passes: boolean): Cards
}

/** What is decided on the cards of a list goes by what they tell. */
export function judgedCards<Row>(
  list: RecordList<Row>,
  isMeant: (row: Row) => boolean,
  reads: (row: Row) => readonly Fact[],
): Judged<Row[]> {
  return {
    of: {
      get record() {
        return list.rows.filter(isMeant)
      },
      get isStale() {
        return list.failed !== null
      },
      recheck: list.recheck,
    },
    reads: (rows) => rows.map(reads),
  }
}

/** In whatever order the server gives files and cards, and whether it writes 10 or 10.00. */
const wordsOf = ({ label, text, code = text, more = [], files = [] }: Fact): string =>
  [label, code, ...more.map((part) => part.text), ...files.map(({ id }) => id).toSorted()]
    .join(' ')
    .replace(/\.0+(?!\d)|(\.\d*?[1-9])0+(?!\d)/g, '$1')

const textOf = (card: readonly Fact[]): string => String(card.map(wordsOf))

const MOST_NAMED = 3

/** Without its unit, with what it reads now: who has typed something else there sees only his own. A bare number may be a code, and - is nothing. */
function nameOf({ label, text }: Fact): string {
  const name = label.replace(/([(（][元吨].*[)）])?：$/, '')
  return /^(\d*|-)$/.test(text) || text.length > 20 ? name : `${name} ${text}`.trim()
}

/** Names what reads otherwise now; the empty text when nothing does. */
export function changeOf(before: Cards, after: Cards): string {
  const now = after.map(textOf)
  if (String(before.map(textOf).toSorted()) === String(now.toSorted())) return ''
  const known = new Set(before.flat().map(wordsOf))
  const changed = after.flat().filter((fact) => !known.has(wordsOf(fact)))
  // A card that is gone, or has another one's figures now, is named by its first line.
  const gone = before.filter((card) => !now.includes(textOf(card))).flatMap((card) => card.slice(0, 1))
  const first = (changed.length ? changed : gone).toSorted((one, other) => Number(!one.strong) - Number(!other.strong))
  const names = [...new Set(first.map(nameOf))]
  const named = names.slice(0, MOST_NAMED).join('、') + (names.length > MOST_NAMED ? '等' : '')
  return `内容已变更${named && `：${named}`}。请核对后再操作。`
}

/**
 * Notes what the user has read when he taps. What it gives asks for the record once more, when the command is due, and tells what he
 * hasn't seen; the empty text for nothing.
 */
export function noted<Record>({ of, reads }: Judged<Record>, passes = true): () => Promise<string> {
  const before = reads(of.record!, passes)
  return async () => {
    await of.recheck()
    // The user has been told why it did not come.
    if (of.isStale) throw 'not asked'
    if (of.record === undefined) return '内容已变更，不能再操作。'
    return changeOf(before, reads(of.record, passes))
  }
}
