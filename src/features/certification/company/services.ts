// What a company has on the platform besides its certification.
import type { CompanyProfile } from '@/commands/companyProfileRecords'
import { rateText } from '@/features/trade/rates'
import { pageKey } from '@/shell/stack'
import { fact, timeText, type Fact } from '@/util/facts'
import { BANK_ACCOUNT } from '@/util/statuses'

export const companyToManage = pageKey<Pick<CompanyProfile, 'id' | 'name'>>('companyToManage')

export const NOT_OPENED = '暂未开通'

type Profile = Partial<CompanyProfile>

export const companyFacts = ({ socialCreditCode, taxProv, roleType, taxRate, establishmentTime }: Profile): Fact[] => [
  fact('社会统一信用代码：', socialCreditCode),
  fact('纳税省份：', taxProv),
  fact('会员角色：', roleType),
  fact('开票税率：', rateText(taxRate)),
  fact('入驻时间：', establishmentTime),
]

export const backendFacts = ({ applyUserName, applyPhone, applyTime, expireTime }: Profile): Fact[] => [
  fact('主账号：', applyUserName),
  fact('主账户手机号：', applyPhone),
  fact('开通时间：', timeText(applyTime) || '-'),
  fact('到期时间：', timeText(expireTime) || '-'),
]

/** Not while the bank looks at its account. */
export const canEnd = ({ approvalStatus, bankOpenStatus }: Profile): boolean =>
  approvalStatus === '审批通过' && bankOpenStatus !== BANK_ACCOUNT.opening && bankOpenStatus !== BANK_ACCOUNT.changing

/** Others only invoice forward. */
export const choosesInvoicing = (roleType: string | undefined): boolean => roleType === '一般纳税人' || roleType === '个体工商户'

/** 1 forward, 2 reverse, 3 both; with anything else nothing is open. */
export const openFunctions = (type: string | undefined): string => (type && ['1', '2', '3'].includes(type) ? type : '')

/** What is applied for: what is ticked and not open yet. `open` is what `openFunctions` says. */
export function invoicingToOpen(open: string, ticked: readonly string[]): string | number {
  const added = ['1', '2'].filter((name) => ticked.includes(name) && name !== open)
  return !open && added.length === 2 ? 3 : added.join(',')
}
