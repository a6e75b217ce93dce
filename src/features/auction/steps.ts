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

/**
 * An auction company leads what is its own; what was entrusted to it, it only reviews. `listed` are the statuses of the tab that
 * shows the session: most of what can be done goes by that.
 */
export function sessionActions(
  { type }: { type: AuctionType },
  { status, sessionSource, showResubmit }: Row,
  isAuctionCompany: boolean,
  listed: readonly number[] = [status],
): SessionAction[] {
  const isSale = type === SALE
  const leads = !isAuctionCompany || sessionSource === 1
  const isDraft = listed.includes(SESSION.draft)
  const canEnd: number[] = [SESSION.coming, SESSION.unpublished, ...(isSale ? [SESSION.unsigned, SESSION.signing] : [])]
  const table: [SessionAction, boolean][] = [
    ['查看', true],
    ['场次提交', isDraft],
    ['重新发起', listed.includes(SESSION.aborted) && showResubmit === 'Y'],
    ['场次变更', isDraft],
    ['删除场次', isDraft],
    ['撤销提交', leads && (status === SESSION.submitted || (isSale && status === SESSION.entrusted))],
    ['撤销变更', leads && isSale && status === SESSION.changed],
    ['撤销终止', leads && status === SESSION.ending],
    ['申请终止', leads && listed.some((one) => canEnd.includes(one))],
    ['发起签署', isSale && status === SESSION.unsigned],
    ['审核', isSale && isAuctionCompany && sessionSource === 0 && status === SESSION.entrusted],
    ['场次评定', !isSale && status === SESSION.undecided],
  ]
  return table.flatMap(([action, isThere]) => (isThere ? action : []))
}

/** What every company could do: all that is offered as long as the user's role is not known. */
export const commonActions = (side: { type: AuctionType }, row: Row, listed?: readonly number[]): SessionAction[] =>
  sessionActions(side, row, true, listed).filter((action) => sessionActions(side, row, false, listed).includes(action))

/** What brings the session on. */
export const isNextStep = (action: SessionAction): boolean => ['场次提交', '重新发起', '发起签署', '审核', '场次评定'].includes(action)

/** Who wins the first dish wins the session: the bids for the others are not chosen from. */
export const bidsToChoose = ({ auctionDishList }: Pick<AuctionSession, 'auctionDishList'>): AuctionBid[] =>
  auctionDishList[0]?.auctionDishWinBidList ?? []
