import type { DecimalValue } from './records'

/** The money of the user's accounts, in yuan. */
export interface FundsAccountAmount {
  name: string
  /** Two ids of the same account. */
  bankUserId: string
  meruserid: string
  usableamount: DecimalValue | null
  reserveMobile: string | null
  /** The shop's faith deposit: due in all, paid, and still to pay. */
  shopDeposit: number
  costShopDeposit: number
  waitShopDeposit: number
}
