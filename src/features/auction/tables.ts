// The coded fields of sessions, dishes, bids and sign-ups.
import type { AuctionSignUp } from '@/commands/auctionRecords'
import type { Tone } from '@/util/facts'
import { optionList } from '@/util/lookup'
import { SIGN_UP } from '@/util/statuses'

export const sessionCategoryList = optionList(['定向', 0], ['非定向', 1])
export const PRICE_TYPE_OPTIONS = optionList(['按单价', 0], ['按总价', 1])
/** How reverse auctions are bid in. */
export const AUCTION_TYPE_OPTION = optionList(['公开竞价', 0], ['不公开竞价', 1])
/** Nobody sees the others' bids, so there is no step between them. */
export const isSealed = ({ bidType }: { bidType: number | null | '' }): boolean => bidType === 1
/** Most flags of a session say 0 for yes … */
export const YES_NO_OPTIONS = optionList(['是', 0], ['否', 1])
/** … and that of hazardous waste says 1. */
export const DANGER_OPTIONS = optionList(['是', 1], ['否', 0])
/** A bid that its reader has to choose or leave. */
export const UNDECIDED = 3
/** Of a bid, to who holds a reverse auction. */
export const IS_WON_OPTIONS = optionList(['是', 2], ['否', 0], ['待评定', UNDECIDED], ['未公开', 4])

const signUpMarks: Record<number, { text: string; tone: Tone }> = {
  [SIGN_UP.toReview]: { text: '待审核', tone: 'warn' },
  [SIGN_UP.accepted]: { text: '已通过', tone: 'good' },
  [SIGN_UP.rejected]: { text: '已驳回', tone: 'danger' },
}

/** Whatever isn't 1 counts as 0. */
export const dishTypeText = (code: number | null): string => (code === 1 ? '按总价' : '按单价')
export const dangerText = (flag: number | null): string => (flag === 1 ? '是' : '否')
/** Of the flags that say 0 for yes. */
export const yesText = (flag: number | null): string => (flag === 0 ? '是' : '否')

/** Compares strictly, as all statuses are. */
export const signUpMark = ({ status }: Pick<AuctionSignUp, 'status'>): { text: string; tone: Tone } =>
  (typeof status === 'number' && signUpMarks[status]) || { text: '', tone: 'plain' }

/** Where none was due there is nothing to tell, whatever became of it. */
export function depositState({ deposit, hasDeposit }: Pick<AuctionSignUp, 'deposit' | 'hasDeposit'>): string {
  const isFree = deposit !== null && Number(deposit) === 0
  if (isFree || hasDeposit === null) return '-'
  return ['未缴纳', '已缴纳', '已退回'][hasDeposit] ?? '-'
}
