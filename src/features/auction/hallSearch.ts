// What the hall list is asked for.
import type { HallSearch } from '@/commands/auctionHallRecords'
import { DAY, today, wholeDays } from '@/util/dates'
import { optionList } from '@/util/lookup'
import { SESSION } from '@/util/statuses'

/**
 * There is no option for SESSION.undecided: toHallSearch adds it when 已结束 is chosen.
 */
export const hallStatusOptions = optionList<number>(
  ['待开始', SESSION.coming],
  ['进行中', SESSION.running],
  ['已结束', SESSION.ended],
  ['已流拍', SESSION.aborted],
  ['暂停中', SESSION.paused],
)

/** By how many days from today on a session begins. */
export const beginOptions = optionList<number>(['全部', -1], ['今天', 0], ['未来3天', 3], ['未来一周', 7])

/**
 * A function, so that each call gives a fresh object that can be changed. In days, null means that
 * no range has been picked.
 */
export const newHallFilter = () => ({ name: '', code: '', company: '', days: null as [from: number, to: number] | null })

interface HallQuestion extends ReturnType<typeof newHallFilter> {
  type: HallSearch['auctionSessionType']
  goods: string
  statuses: number[]
  /**
   * A value of beginOptions; below 0 it sets no limit.
   */
  begins: number
}

export function toHallSearch({ type, name, code, company, days, goods, statuses, begins }: HallQuestion): HallSearch {
  // Both ends count: 0 gives today twice, 3 gives today and the day three days on.
  const soon = begins < 0 ? null : ([today(), today() + begins * DAY] as const)
  // A range picked by hand wins over begins, though begins is still sent as beginTimeStatus.
  const [beginTimeStart, beginTimeEnd] = wholeDays(days ?? soon, '')
  return {
    auctionSessionType: type,
    auctionSessionName: name,
    auctionSessionCode: code,
    auctionCompanyName: company,
    breedSpec: goods,
    beginTimeStatus: begins,
    beginTimeStart,
    beginTimeEnd,
    // What waits for its winner has ended too.
    statusList: statuses.includes(SESSION.ended) ? [...statuses, SESSION.undecided] : statuses,
  }
}
