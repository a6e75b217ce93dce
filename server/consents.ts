// The agreements by which buyer companies invoice in place of natural persons.
import type { ReverseInvoiceSignInfo } from '../src/commands/marketRecords'
import { REVERSE_INVOICE_SIGN_STATUS } from '../src/util/statuses'
import { companies } from './accounts'
import type { FindSignable } from './esign/documents'
import { Refusal } from './handler'
import { members } from './members'
import { partyOf } from './parties'
import { nextId } from './records'

interface Consent extends ReverseInvoiceSignInfo {
  userId: number
  companyId: number
}

export const consents: Consent[] = []

/**
 * Looking one up also creates it, with status none, so there is one consent for a person and
 * company. Its number is drawn once, 12 giving FXKP12, and the names in msg stay as they were at
 * that moment.
 */
export function consentOf(userId: number, companyId: number): Consent {
  const known = consents.find((one) => one.userId === userId && one.companyId === companyId)
  if (known) return known
  const buzId = nextId()
  const person = members.find((member) => member.userId === userId)?.name ?? '本人'
  const company = companies.find(({ id }) => id === companyId)?.name ?? '买方'
  const consent = {
    userId,
    companyId,
    signStatus: REVERSE_INVOICE_SIGN_STATUS.none,
    buzId,
    buzNo: `FXKP${buzId}`,
    msg: `${person}（出售者）同意由${company}就本次出售的报废产品反向开具发票，并代为办理增值税及附加税费、个人所得税的申报和缴纳。出售者保证所售货物来源合法，所填信息真实有效。`,
  }
  consents.push(consent)
  return consent
}

/** The first person has signed with some companies and is signing with others. */
for (const companyId of [101, 110, 112, 115]) consentOf(7, companyId).signStatus = REVERSE_INVOICE_SIGN_STATUS.signed
for (const companyId of [106, 113]) consentOf(7, companyId).signStatus = REVERSE_INVOICE_SIGN_STATUS.signing

/**
 * A dropped signing goes back to none, so check lets the person start again.
 */
const signStatuses = { dropped: REVERSE_INVOICE_SIGN_STATUS.none, sent: REVERSE_INVOICE_SIGN_STATUS.signing, signed: REVERSE_INVOICE_SIGN_STATUS.signed }

/** The person signs it alone: the company has agreed once for all. */
export const agreementContract: FindSignable = (isMeant, member) => {
  // Searches the member's own consents alone, by id or number, and creates none: consentOf must
  // have run before.
  const consent = consents.find(({ buzId, buzNo, userId }) => userId === member.userId && isMeant({ id: buzId, code: buzNo }))
  if (!consent) throw new Refusal('该协议不存在')
  // The lookbehind splits after each 。 and keeps it, so the two sentences of msg make two of the
  // four paragraphs.
  return {
    code: consent.buzNo,
    title: '同意反向开票协议',
    paragraphs: [`协议编号：${consent.buzNo}`, ...consent.msg.split(/(?<=。)/), '本协议自出售者完成电子签章之日起生效，在双方的每次交易中适用。'],
    own: partyOf(member),
    other: null,
    check() {
      // Relies on none being falsy; the other two statuses refuse a new signing.
      if (consent.signStatus) throw new Refusal(consent.signStatus === REVERSE_INVOICE_SIGN_STATUS.signing ? '该协议正在签署中' : '该协议已签署')
    },
    // Writes to the stored consent itself, so consentOf returns the new status.
    become: (state) => void (consent.signStatus = signStatuses[state]),
  }
}
