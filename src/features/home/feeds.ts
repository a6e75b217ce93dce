import type { LicenceExpiry } from '@/commands/companyRecords'
import type { Place } from '@/commands/records'
import { placeText } from '@/features/trade/resource'
import type { Tone } from '@/util/facts'
import { SESSION } from '@/util/statuses'

/** Two by two on the first slide, the rest on a second one. */
export const hotSlides = <Row>(rows: Row[]): Row[][] => (rows.length > 4 ? [rows.slice(0, 4), rows.slice(4)] : [rows])

export const pairs = <Row>(rows: Row[]): Row[][] => rows.flatMap((_, index) => (index % 2 ? [] : [rows.slice(index, index + 2)]))

/** Parts "12.5万吨" into the number and its unit. */
export const readFigure = (text: string) => ({
  num: text.replace(/[\u0100-\uffff]/g, ''),
  unit: text.replace(/\d/g, '').replace('.', ''),
})

export function licenceNotice({ type, expireDay, day }: LicenceExpiry): string {
  if (expireDay && expireDay > 0) return `到期提示：${type}已过期${expireDay}天，请及时上传新证件`
  if (typeof day === 'number' && day >= 0) return `到期提示：${type}有效期还剩${day}天，请及时上传新证件`
  return ''
}

/** A truck goes to a city: the province before it would only push it out of the card. */
export const cityText = (place: Place): string => placeText(place).replace(/^[^市]{2,3}省/, '')

export const auctionStatus: Partial<Record<number, readonly [label: string, tone: Tone]>> = {
  [SESSION.coming]: ['待开始', 'warn'],
  [SESSION.running]: ['进行中', 'danger'],
  [SESSION.paused]: ['暂停中', 'danger'],
  [SESSION.closing]: ['已结束', 'plain'],
  [SESSION.aborted]: ['已流标', 'plain'],
  [SESSION.ended]: ['已结束', 'plain'],
  [SESSION.changed]: ['变更审核中', 'plain'],
  [SESSION.undecided]: ['待评定', 'plain'],
}
