// What the companies of a session read of it in their inboxes.
import { toFixed } from '../../src/util/numbers'
import { SALE } from '../../src/util/statuses'
import { isEntrusted, type Session } from '../auctions'
import { sessionMenus } from '../commandMenus'
import { sendToAll } from '../inbox'
import type { Party } from '../parties'
import { now } from '../records'
import { when } from './notice'

type Line = [key: string, value: string]

/** A page of who holds a session … */
export const holderPage = ({ id, auctionSessionType }: Session, page = 'auctionDetail'): string =>
  `/pages/${auctionSessionType === SALE ? 'sellerCenter/auctionManage' : 'buyerCenter/biddingManage'}/${page}?id=${id}`

/** … and the page of who bids in it. */
export const hallPage = ({ id, auctionSessionType }: Session): string => `/pages/AuctionCenter/auctionDetail?id=${id}&type=${auctionSessionType}`

export const beginning = ({ schedule }: Session): Line => ['开始时间', when(schedule.beginTime)]

/** What was before is told by the inboxes' own seeds. */
const start = Date.now()

/** Everybody of the party who has a menu for auctions reads it, and how much money has come to his account. */
export function tell({ terms }: Session, party: Party, msgType: string, appJumpUrl: string, lines: Line[] = [], amount?: number): void {
  if (now() < start) return
  const all: Line[] = [['场次名称', terms.auctionSessionName], ...lines, ...(amount === undefined ? [] : [['金额', `${toFixed(amount)}元`] as Line])]
  const content = JSON.stringify(all.map(([key, value]) => ({ key, value })))
  sendToAll(party, [...sessionMenus, '我的竞价'], { msgType, jumpType: 'NEW', orderType: -1, content, appJumpUrl, performanceAmount: amount })
}

/** Its owner, and the auction company that it is entrusted to. */
export function tellHolders(session: Session, msgType: string, page = holderPage(session), lines?: Line[]): void {
  const { owner, house } = session
  for (const party of isEntrusted(session) ? [owner, house!] : [owner]) tell(session, party, msgType, page, lines)
}
