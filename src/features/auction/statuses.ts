// Where a session stands, in the words of whoever reads.
import type { Tone } from '@/util/facts'
import type { OptionItem } from '@/util/lookup'
import { SESSION } from '@/util/statuses'

interface SessionTab {
  label: string
  /** The statuses that it asks for. */
  value: readonly number[]
  /** Narrow it down; a page that lets them be ticked copies them. */
  chips?: readonly Required<OptionItem<number>>[]
}

export type Row = [code: number, label: string, tone: Tone]

// To who holds a session

const shared: Row[] = [
  [SESSION.depositDue, '待缴纳保证金返回', 'warn'],
  [SESSION.draft, '待提交', 'warn'],
  [SESSION.submitted, '提交待平台审核', 'brand'],
  [SESSION.changed, '变更待审核', 'brand'],
  [SESSION.ending, '终止待审核', 'brand'],
  [SESSION.signing, '签署中', 'brand'],
  [SESSION.unpublished, '待发布', 'brand'],
  [SESSION.coming, '待开始', 'warn'],
  [SESSION.running, '进行中', 'danger'],
  [SESSION.paused, '暂停中', 'danger'],
  [SESSION.ended, '已结束', 'plain'],
  [SESSION.aborted, '已流标', 'plain'],
  [SESSION.stopped, '已终止', 'plain'],
]

export const saleStatuses: readonly Row[] = [
  ...shared,
  [SESSION.entrusted, '提交待拍卖公司审核', 'brand'],
  [SESSION.unsigned, '待签署', 'warn'],
]

export const purchaseStatuses: readonly Row[] = [...shared, [SESSION.undecided, '待评定', 'warn']]

/** A tab of the list; of several statuses, each has its chip. */
function tab(label: string, ...statuses: (number | [label: string, code: number])[]): SessionTab {
  const value = statuses.map((status) => (typeof status === 'number' ? status : status[1]))
  const chips = statuses.flatMap((status) => (typeof status === 'number' ? [] : [{ label: status[0], value: status[1], checked: true }]))
  return chips.length ? { label, value, chips } : { label, value }
}

const draft = tab('待提交', SESSION.draft)
const later = [
  tab('待平台发布', SESSION.unpublished),
  tab('待开始', SESSION.coming),
  tab('进行中', ['进行中', SESSION.running], ['暂停中', SESSION.paused]),
]
const past = [tab('已流标', SESSION.aborted), tab('已终止', SESSION.stopped)]

export const saleTabs: readonly SessionTab[] = [
  draft,
  tab(
    '审核中',
    ['待平台审核', SESSION.submitted],
    ['待拍卖公司审核', SESSION.entrusted],
    ['变更待审核', SESSION.changed],
    ['终止待审核', SESSION.ending],
  ),
  tab('待签署', ['待签署', SESSION.unsigned], ['签署中', SESSION.signing]),
  ...later,
  tab('已结束', SESSION.ended),
  ...past,
]

export const purchaseTabs: readonly SessionTab[] = [
  draft,
  tab('审核中', ['待平台审核', SESSION.submitted], ['终止待审核', SESSION.ending]),
  ...later,
  tab('已结束', ['已结束', SESSION.ended], ['待评定', SESSION.undecided]),
  ...past,
]

// To who looks for a session to bid in

export const hallStatuses: readonly Row[] = [
  [SESSION.coming, '待开始', 'warn'],
  [SESSION.running, '进行中', 'danger'],
  [SESSION.paused, '暂停中', 'danger'],
  [SESSION.aborted, '已流拍', 'plain'],
  [SESSION.ended, '已结束', 'plain'],
  [SESSION.undecided, '待评定', 'plain'],
]

/** On the pages of the session itself. */
export const liveStatuses: readonly Row[] = [
  ...hallStatuses,
  [SESSION.closing, '已结束', 'plain'],
  [SESSION.changed, '变更审核中', 'plain'],
]

/** In the lists of one's own bids. */
export const competeStatuses: readonly Row[] = [
  [SESSION.depositDue, '待缴纳保证金返回', 'plain'],
  [SESSION.draft, '待发布', 'plain'],
  [SESSION.submitted, '发布待审核', 'plain'],
  [SESSION.changed, '变更待审核', 'plain'],
  [SESSION.unpublished, '待发布', 'plain'],
  [SESSION.ending, '终止待审核', 'plain'],
  [SESSION.coming, '待开始', 'warn'],
  [SESSION.running, '进行中', 'danger'],
  [SESSION.ended, '已结束', 'plain'],
  [SESSION.aborted, '已流标', 'plain'],
]

/** Compares strictly: each table has no word for some statuses. */
export function readStatus(rows: readonly Row[], status: unknown): { label: string; tone: Tone } {
  const [, label, tone] = rows.find(([code]) => code === status) ?? [0, '', 'plain' as const]
  return { label, tone }
}
