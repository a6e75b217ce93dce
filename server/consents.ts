// The agreements by which buyer companies invoice in place of natural persons.
import type { ReverseInvoiceSignInfo } from '../src/commands/marketRecords'
import { companies } from './accounts'
import { members } from './members'
import { nextId } from './records'

interface Consent extends ReverseInvoiceSignInfo {
  userId: number
  companyId: number
}

export const consents: Consent[] = []

export function consentOf(userId: number, companyId: number): Consent {
  const known = consents.find((one) => one.userId === userId && one.companyId === companyId)
  if (known) return known
  const buzId = nextId()
  const person = members.find((member) => member.userId === userId)?.name ?? '本人'
  const company = companies.find(({ id }) => id === companyId)?.name ?? '买方'
  const consent = {
    userId,
    companyId,
    signStatus: 0,
    buzId,
    buzNo: `FXKP${buzId}`,
    msg: `${person}（出售者）同意由${company}就本次出售的报废产品反向开具发票，并代为办理增值税及附加税费、个人所得税的申报和缴纳。出售者保证所售货物来源合法，所填信息真实有效。`,
  }
  consents.push(consent)
  return consent
}

/** The first person has signed with some companies and is signing with others. */
for (const companyId of [101, 110, 112, 115]) consentOf(7, companyId).signStatus = 2
for (const companyId of [106, 113]) consentOf(7, companyId).signStatus = 1
