// When a natural person supplies a company, the company invoices in the person's place. Both must have signed for that.
import { check_reverse_invoice } from '@/commands/home'
import type { ReverseInvoiceSignInfo } from '@/commands/marketRecords'
import { ask, toast, withMask } from '@/shell/feedback'
import { give, openFirst, pageKey, topPage } from '@/shell/stack'
import { readUser } from '@/store/session'
import { MEMBER, REVERSE_INVOICE_SIGN_STATUS } from '@/util/statuses'

/** The company that is supplied. */
export interface Buyer {
  companyId: number
  companyName: string
  /** Percent. */
  taxRate: number
}

export const needsAgreement = (): boolean => readUser().registerProveType === MEMBER.person

/** The company that a person's agreement is made with, and named after. */
export const agreedWith = pageKey<{ companyName: string }>('agreed with')

export const openSigning = ({ buzId, buzNo }: ReverseInvoiceSignInfo, companyName: string): Promise<void> =>
  openFirst('pages/contractManage/index', { templeteType: 30, buzId, contractType: 30, buzNo }, give(agreedWith, { companyName }))

async function offerSigning(info: ReverseInvoiceSignInfo, companyName: string): Promise<void> {
  const confirmed = await ask('自然人与买家会员首次交易需签署同意反向开票协议，是否去签署？', { confirmText: '去签署' })
  if (confirmed) await openSigning(info, companyName)
}

/**
 * How the person stands to the company, told what is missing; null where the server says nothing of it. Who has gone back meanwhile
 * is told nothing, and led nowhere: that is undefined.
 */
export async function askAgreement({ companyId, companyName, taxRate }: Buyer): Promise<ReverseInvoiceSignInfo | null | undefined> {
  const page = topPage.value
  const { data } = await withMask(check_reverse_invoice({ companyId, taxRate }))
  if (page !== topPage.value) return undefined
  if (data?.signStatus === REVERSE_INVOICE_SIGN_STATUS.signing) toast('存在签署中的同意反向开票协议，请签署后再执行此操作。')
  if (data?.signStatus === REVERSE_INVOICE_SIGN_STATUS.none) void offerSigning(data, companyName)
  return data
}

/** Still to be signed, by one of the two or by both. */
export const isUnsigned = (info: ReverseInvoiceSignInfo | null | undefined): boolean =>
  info?.signStatus === REVERSE_INVOICE_SIGN_STATUS.none || info?.signStatus === REVERSE_INVOICE_SIGN_STATUS.signing

/** Asked before a supply form opens. */
export async function maySupply(buyer: Buyer): Promise<boolean> {
  if (!needsAgreement()) return true
  const info = await askAgreement(buyer)
  return info !== undefined && !isUnsigned(info)
}
