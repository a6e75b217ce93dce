import { accountOf, usableOf } from '../bank'
import type { Handlers } from '../handler'
import { depositOf } from '../shops'

export const handlers: Handlers = {
  get_account_amount_bank(_, member) {
    const { name, bankUserId, meruserid, reserveMobile, ...account } = accountOf(member)
    const { due, paid } = depositOf(member.companyId)
    return {
      name,
      bankUserId,
      meruserid,
      reserveMobile,
      usableamount: usableOf({ name, bankUserId, meruserid, reserveMobile, ...account }),
      shopDeposit: due,
      costShopDeposit: paid,
      waitShopDeposit: due - paid,
    }
  },
}
