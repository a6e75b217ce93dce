// What the sides of a trade tell the platform about it. Its people hear of it, and unlock what they have looked into.
import { DESK_TIME, plan } from './agenda'
import type { News } from './inbox'
import { platform } from './parties'
import { now } from './records'

interface Lockable {
  lockStatus: 0 | 1 | 2
}

interface Book<Trade> {
  note: (trade: Trade, userName: string, businessName: string, result?: string) => void
  tell: (trade: Trade, side: 0 | 1, news: News) => void
  /** Where a side finds the trade. */
  allOf: (side: 0 | 1) => string
}

const SIDES = [0, 1] as const

/** Nobody changes anything until it is unlocked. */
export function lock<Trade extends Lockable>(trade: Trade, kind: Trade['lockStatus'], { note, tell, allOf }: Book<Trade>): void {
  trade.lockStatus = kind
  note(trade, platform.contact, '锁定')
  for (const side of SIDES) tell(trade, side, { msgType: '平台已锁定我的订单', jumpType: allOf(side) })
}

export function complain<Trade extends Lockable>(trade: Trade, side: 0 | 1, by: string, book: Book<Trade>): void {
  const { note, tell, allOf } = book
  note(trade, by, '投诉', '待平台处理')
  plan(now() + DESK_TIME, () => {
    note(trade, platform.contact, '投诉处理', '已处理')
    tell(trade, side, { msgType: '平台已处理我的投诉', jumpType: allOf(side) })
    if (!trade.lockStatus) return
    trade.lockStatus = 0
    for (const one of SIDES) tell(trade, one, { msgType: '平台已解锁我的订单', jumpType: allOf(one) })
  })
}
