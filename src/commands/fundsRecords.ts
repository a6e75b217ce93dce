/** The money of the user's accounts, in yuan. */
export interface FundsAccountAmount {
  /** The shop's faith deposit: due in all, paid, and still to pay. */
  shopDeposit: number
  costShopDeposit: number
  waitShopDeposit: number
}
