import type { Handlers } from '../handler'
import { depositOf } from '../shops'

export const handlers: Handlers = {
  get_account_amount_bank(_, { companyId }) {
    const { due, paid } = depositOf(companyId)
    return { shopDeposit: due, costShopDeposit: paid, waitShopDeposit: due - paid }
  },
}
