// Who signs a contract, and as what.
import type { SignerContract, SignUseInfo, SignUserDTO } from '@/commands/esignRecords'
import { CONTRACT_TEMPLATE_TYPE_ENUM as KIND } from '@/util/codeTables'

type Texts = Pick<SignUserDTO, 'signName' | 'signPhone' | 'signCompany'>

const texts = (signName?: string | null, signPhone?: string | null, signCompany?: string | null): Texts => ({
  signName: signName ?? '',
  signPhone: signPhone ?? '',
  signCompany: signCompany ?? '',
})

/**
 * Who starts it comes first. A person agrees alone to being invoiced for; the two companies of an auction sign without their
 * contact persons.
 */
export function signParties(templeteType: number | '', own: Partial<SignUseInfo>, other: Partial<SignerContract>): SignUserDTO[] {
  const isAlone = templeteType === KIND.invoiceTemplate
  const starter: SignUserDTO = { type: 1, signerType: isAlone ? 0 : 1, ...texts(own.senderName, own.mobile, own.ownCompanyName) }
  if (isAlone) return [starter]

  const { signerType = 1, signerName } = other
  const counterpart: SignUserDTO = { type: 2, signerType, ...texts(other.userName, other.mobile, signerName) }
  if (templeteType === KIND.auctionContractTemplate) return [starter, counterpart]

  const contact: SignUserDTO = { type: 3, signerType: 0, ...texts(own.contractUserName, own.contractUserMobile, own.ownCompanyName) }
  const otherContact: SignUserDTO = { type: 4, signerType: 0, ...texts(other.contractUserName, other.contractMobile, signerName) }
  return [starter, counterpart, contact, ...(other.signerType === 1 ? [otherContact] : [])]
}

const isMailAddress = (text: string) => /^[a-z\d]+([-_.][a-z]+)*@([a-z\d]+[-.])+[a-z]{2,5}$/i.test(text)

const MOST = 20

/** What is wrong with a mobile number or an e-mail address. A long one that is typed isn't cut: it might be somebody else's then. */
export function contactFault(contact: string, isTyped: boolean): string {
  if (isMailAddress(contact)) return isTyped && contact.length > MOST ? `邮箱最多${MOST}位，请改用较短的邮箱或手机号` : ''
  if (contact.includes('@')) return '邮箱的格式错误'
  return /^1\d{10}$/.test(contact) ? '' : '手机号码的格式错误'
}
