// Who gives up an account or his membership leaves nothing behind: neither money nor a deal that waits for him.
import { MEMBER } from '../src/util/statuses'
import type { Member } from './accounts'
import { accountOf, demandEmpty } from './bank'
import { hasEnded as isCarried, transports } from './freight'
import { Refusal } from './handler'
import { hasEnded, orders } from './orders'
import { standsFor } from './parties'

export function demandNothingOpen(member: Member): void {
  // An employee leaves what belongs to his company.
  if (member.registerProveType === MEMBER.employee) return
  for (const account of [accountOf(member), accountOf(member, 1)]) if (account) demandEmpty(account)
  const open = [...orders.filter((order) => !hasEnded(order)), ...transports.filter((transport) => !isCarried(transport))]
  if (open.some(({ parties }) => parties.some((party) => standsFor(member, party)))) throw new Refusal('还有未完成的订单，请先完成后再注销')
}
