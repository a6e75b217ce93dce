/** A to-do message, as a push notification carries it. It names only the records that it concerns. */
export interface TodoMessage {
  id: number
  /** 0 unread, 1 read. */
  readerStatus: number
  /** The title. It names the other side of the deal, and so tells on which side the reader stands. */
  msgType: string | null
  jumpType: string | null
  orderId?: number | null
  deliveryId?: number | null
  transportId?: number | null
  settleId?: number | null
  quoteId?: number | null
  quoteCode?: string | null
  billId?: number | null
  demandId?: number | null
  /** "/pages/…?id=5", where the server itself names the page. */
  appJumpUrl?: string | null
}

/** A to-do message as the inbox lists it, with what its card shows. */
export interface InboxMessage extends TodoMessage {
  updateTime: number | null
  /** JSON text of a list of `{ key, value }`, or empty. */
  content?: string | null
  /** The order's source; -1 for none. */
  orderType?: number | string | null
  orderCode?: string | null
  billCode?: string | null
  transportNo?: string | null
  deliveryNo?: string | null
  settlementNo?: string | null
  companyName?: string | null
  resourceCompanyName?: string | null
  /** Yuan. */
  goodsAmount?: number | null
  performanceAmount?: number | null
  shopDepositAmount?: number | null
}
