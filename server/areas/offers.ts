import type { Handlers } from '../handler'
import { yards } from '../yards'

export const handlers: Handlers = {
  query_warehouse_address: (asked, user) => {
    const companyId = asked?.companyId ?? user.companyId
    return yards.filter((yard) => yard.companyId === companyId)
  },
}
