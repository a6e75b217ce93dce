// What a company can do with a session that it holds, by how it stands. The app offers it, and the stand-in allows no more.
import type { AuctionBid, AuctionSession, AuctionType } from '@/commands/auctionRecords'
import { SALE, SESSION } from '@/util/statuses'

export type SessionAction =
  | '查看'
  | '场次提交'
  | '重新发起'
  | '场次变更'
  | '删除场次'
  | '撤销提交'
  | '撤销变更'
  | '撤销终止'
  | '申请终止'
  | '发起签署'
  | '审核'
  | '场次评定'

type Row = Pick<AuctionSession, 'status' | 'sessionSource' | 'showResubmit'>

/** An auction company leads what is its own; what was entrusted to it, it only reviews. */
export function sessionActions(
  { type }: { type: AuctionType },
  { status, sessionSource, showResubmit }: Row,
  isAuctionCompany: boolean,
): SessionAction[] {
  const isSale = type === SALE
  const leads = !isAuctionCompany || sessionSource === 1
  const canEnd: number[] = [SESSION.coming, SESSION.unpublished, ...(isSale ? [SESSION.unsigned, SESSION.signing] : [])]
  const table: [SessionAction, boolean][] = [
    ['查看', true],
    ['场次提交', status === SESSION.draft],
    ['重新发起', status === SESSION.aborted && showResubmit === 'Y'],
    ['场次变更', status === SESSION.draft],
    ['删除场次', status === SESSION.draft],
    ['撤销提交', leads && (status === SESSION.submitted || (isSale && status === SESSION.entrusted))],
    ['撤销变更', leads && isSale && status === SESSION.changed],
    ['撤销终止', leads && status === SESSION.ending],
    ['申请终止', leads && canEnd.includes(status)],
    ['发起签署', isSale && status === SESSION.unsigned],
    ['审核', isSale && isAuctionCompany && sessionSource === 0 && status === SESSION.entrusted],
    ['场次评定', !isSale && status === SESSION.undecided],
  ]
  return table.flatMap(([action, isThere]) => (isThere ? action : []))
}

/** What every company could do: all that is offered as long as the user's role is not known. */
export const commonActions = (side: { type: AuctionType }, row: Row): SessionAction[] =>
  sessionActions(side, row, true).filter((action) => sessionActions(side, row, false).includes(action))

/** What brings the session on. */
export const isNextStep = (action: SessionAction): boolean => ['场次提交', '重新发起', '发起签署', '审核', '场次评定'].includes(action)

/** Who wins the first dish wins the session: the bids for the others are not chosen from. */
export const bidsToChoose = ({ auctionDishList }: Pick<AuctionSession, 'auctionDishList'>): AuctionBid[] =>
  auctionDishList[0]?.auctionDishWinBidList ?? []
