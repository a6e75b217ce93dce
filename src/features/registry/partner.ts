// Simple-levy partners: who is taxed at 13 per cent keeps his suppliers at 3, who is taxed at 3 his customers at 13.
import type { UserInfo } from '@/commands/accountRecords'
import type { CompanyUser } from '@/commands/companyRecords'
import type { SimpleProxyUser } from '@/commands/registryRecords'
import { ROLE_TYPE_OPTIONS_ALL } from '@/util/codeTables'
import { codeFact, fact, type Fact } from '@/util/facts'
import type { OptionItem } from '@/util/lookup'

interface PartnerSide {
  word: '供应商' | '客户'
  /** The partners' tax rate. */
  taxRate: 3 | 13
  /** The partner's half of a record. */
  half: (partner: SimpleProxyUser) => [company: string, role: number, address: string, creditCode: string, contact: string, phone: string]
}

const suppliers: PartnerSide = {
  word: '供应商',
  taxRate: 3,
  half: (it) => [it.companyProxyName, it.roleType, it.address, it.socialCreditCode, it.proxyUserName, it.proxyUserPhone],
}

const customers: PartnerSide = {
  word: '客户',
  taxRate: 13,
  half: (it) => [it.companyName, it.userRoleType, it.userAddress, it.userSocialCreditCode, it.userName, it.userPhone],
}

export const partnerSide = ({ taxRate }: Partial<UserInfo>): PartnerSide => (Number(taxRate) === 13 ? suppliers : customers)

export function partnerFacts(partner: SimpleProxyUser, { word, half }: PartnerSide): Fact[] {
  const [company, role, address, creditCode, contact, phone] = half(partner)
  return [
    fact(`${word}名称：`, company, { strong: true }),
    codeFact('会员角色：', role, ROLE_TYPE_OPTIONS_ALL),
    fact('公司地址：', address),
    fact('社会统一信用代码：', creditCode),
    fact('联系人：', contact),
    fact('联系方式：', phone),
  ]
}

/** Two people of one name are told apart by their phone numbers. */
export const contactOptions = (users: readonly CompanyUser[]): OptionItem<number>[] =>
  users.map(({ id, name, mobile }) => {
    const isDouble = users.some((other) => other.id !== id && other.name === name)
    return { label: isDouble && mobile ? `${name}(${mobile})` : name, value: id }
  })
