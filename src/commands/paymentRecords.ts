/** What is to be paid for new orders or listings. */
export interface PaymentPageInfo {
  /** Fen; a payment is due when it is above 0. */
  amt: number | null
  resourceCodeList: string[]
}
