// Who may do what, as far as it hangs on certification.
import type { Member } from './accounts'
import { Refusal } from './handler'

/** A company's own people act for it once it is certified. */
const isCompanyUser = ({ registerProveType }: Member): boolean => registerProveType === 2 || registerProveType === 3

/** Trading takes a certified person, and for a company's people the certified company. */
export function demandTrader(member: Member): void {
  if (member.proveType === 0) throw new Refusal('请先完成认证', 403)
  if (isCompanyUser(member)) demandCompany(member)
}

/** What only certified companies do. */
export function demandCompany({ proveType }: Member): void {
  if (proveType === 0) throw new Refusal('请先完成认证', 403)
  if (proveType !== 2) throw new Refusal('请先完成企业认证', 409)
}
