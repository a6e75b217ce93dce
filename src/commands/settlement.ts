/*
 * Binds the settlement requests to the names the server knows them by, with the types of what is
 * sent and what comes back. Reads go through `question`, changes through `command`. New sheets and
 * changed ones have separate commands, both to send and to decide on.
 */
import { command, question } from './client'
import type { RecordPage } from './records'
import type {
  SettleDetail,
  SettlementConfirmation,
  SettlementDecision,
  SettlementOrder,
  SettlementRow,
  SettlementSearch,
  SettlementUpdate,
  SheetToChange,
  WaitSettle,
} from './settlementRecords'

/** Voids lines, whose ids are joined with ",". */
export const cancel_settlement = command<{ ids: string }>('cancel_settlement')
export const page_settle = question<SettlementSearch, RecordPage<SettlementRow>>('page_settle')
export const query_settle_confirm = question<{ orderId: number }, SettlementConfirmation | null>('query_settle_confirm')
export const query_settle_detail = question<{ settlementApplyId: number }, SettleDetail | null>('query_settle_detail')
export const query_settle_detail_update = question<{ settlementApplyId: number }, SheetToChange | null>('query_settle_detail_update')
export const query_wait_settle = question<{ orderId: number }, WaitSettle | null>('query_wait_settle')
export const query_wait_settle_merge = question<{ orderId: number; idList: number[] }, WaitSettle | null>('query_wait_settle_merge')
export const settlement_order = command<SettlementOrder>('settlement_order')
/**
 * In `status` 0 agrees and 1 rejects, so testing it for truth would turn the answer round.
 */
export const settlement_order_confirm = command<SettlementDecision>('settlement_order_confirm')
/**
 * `settleTime` is ISO text here but a number in `settlement_order`, and there is no `isMerge`, so
 * the two bodies aren't interchangeable.
 */
export const update_settlement = command<SettlementUpdate>('update_settlement')
export const update_settlement_confirm = command<SettlementDecision>('update_settlement_confirm')
