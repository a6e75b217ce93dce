// The right to a session's commands: what the app's buttons offer to who holds it.
import { sessionActions, type SessionAction } from '../../src/features/auction/steps'
import { ROLE } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { ownSession, type Session } from '../auctions'
import { Refusal } from '../handler'
import { sessionRow } from './views'

/** The role of an auction company. */

/** The session, for who may do this with it now. */
export function demandAction(id: number | string, member: Member, action: SessionAction): Session {
  const session = ownSession(id, member)
  const company = companies.find((one) => one.id === member.companyId)
  const actions = sessionActions({ type: session.auctionSessionType }, sessionRow(session, member), company !== undefined && roleOf(company) === ROLE.auction)
  if (!actions.includes(action)) throw new Refusal('场次状态已变更，请刷新后重试')
  return session
}
