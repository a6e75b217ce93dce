// When a natural person supplies a company, the company invoices in the person's place. Both must have signed for that.
import { check_reverse_invoice } from '@/commands/market'
import type { ReverseInvoiceSignInfo } from '@/commands/marketRecords'
import { ask, toast, withMask } from '@/shell/feedback'
import { openPage, topPage } from '@/shell/stack'
import { readUser } from '@/store/session'

/** The company that is supplied. */
export interface Buyer {
  companyId: number
  companyName: string
  /** Percent. */
  taxRate: number
}

export const REVERSE_INVOICE_SIGN_STATUS = { none: 0, signing: 1, signed: 2 } as const

export const needsAgreement = (): boolean => readUser().registerProveType === 1

export const checkAgreement = ({ companyId, taxRate }: Buyer): Promise<ReverseInvoiceSignInfo> =>
  withMask(check_reverse_invoice({ companyId, taxRate })).then(({ data }) => data)

export const openSigning = ({ buzId, buzNo }: ReverseInvoiceSignInfo, companyName: string): Promise<void> =>
  openPage('pages/contractManage/index', { templeteType: 30, buzId, contractType: 30, companyName, buzNo })

/** Tells the person what is missing; true when nothing is. */
export function isSigned(info: ReverseInvoiceSignInfo, companyName: string): boolean {
  if (info.signStatus === REVERSE_INVOICE_SIGN_STATUS.signing) {
    toast('存在签署中的同意反向开票协议，请签署后再执行此操作。')
    return false
  }
  if (info.signStatus !== REVERSE_INVOICE_SIGN_STATUS.none) return true
  void offerSigning(info, companyName)
  return false
}

async function offerSigning(info: ReverseInvoiceSignInfo, companyName: string): Promise<void> {
  const confirmed = await ask('自然人与买家会员首次交易需签署同意反向开票协议，是否去签署？', { confirmText: '去签署' })
  if (confirmed) await openSigning(info, companyName)
}

/** Asked before a supply form opens; whoever may not supply yet has been told why. */
export async function maySupply(buyer: Buyer): Promise<boolean> {
  if (!needsAgreement()) return true
  const page = topPage.value
  const info = await checkAgreement(buyer)
  // Who has gone back meanwhile is led nowhere.
  return page === topPage.value && isSigned(info, buyer.companyName)
}
