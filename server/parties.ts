// Who trades with whom.
import type { Member } from './accounts'
import type { Trader } from './traders'

/** Who stands on one side of a deal. */
export interface Party {
  /** Below 0 for who has no account. */
  userId: number
  companyId: number | null
  name: string
  /** The person who trades. */
  contact: string
  mobile: string
}

/** Signs what nobody else stands for, and is paid past the members' accounts. */
export const platform: Party = { userId: -1, companyId: 0, name: '澄埠平台', contact: '平台运营', mobile: '13861780400' }

export const partyOf = (member: Member): Party => ({
  userId: member.userId,
  companyId: member.companyId,
  name: member.companyName ?? member.name ?? member.userName,
  contact: member.name ?? member.userName,
  mobile: member.mobile,
})

/** A company's people all stand for it. */
export const standsFor = ({ userId, companyId }: Member, party: Pick<Party, 'userId' | 'companyId'>): boolean =>
  party.userId === userId || (companyId !== null && party.companyId === companyId)

/** Who published a listing or a demand, or trades otherwise. */
export const traderParty = ({ userId, companyId, companyName, contacts, phone }: Pick<Trader, 'userId' | 'companyId' | 'companyName' | 'contacts' | 'phone'>): Party => ({
  userId,
  companyId,
  name: companyName,
  contact: contacts,
  mobile: phone ?? '',
})
