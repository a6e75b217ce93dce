import { toFen } from './money'
import type { BondPayment } from '@/commands/paymentRecords'

export interface Bond {
  /** Yuan. */
  amount: number
  codes: string[]
}

/** `from` names the page that made what the bonds are for. Several waybills are secured at once, each by its own bond. */
export function toBondPayment(from: string | undefined, bonds: Bond[]): BondPayment {
  const shares = bonds.map(({ amount, codes }) => ({
    transamt: toFen(amount),
    relationCode: codes.join(','),
    performanceType: 1 as const,
    performanceBusinessType: from === 'waybill' || from === 'quotationIndex' ? (1 as const) : (0 as const),
  }))
  if (from === 'waybill') {
    return { transamt: shares.reduce((sum, { transamt }) => sum + transamt, 0), lfCostBankBalanceReqList: shares }
  }
  return { jumpType: from === 'cart' ? 'V_3' : from === 'quotationIndex' ? '' : 'V_2', ...shares[0]! }
}

/** What the page says comes next; where that is another page, it leads there itself. */
export const afterBond = (from: string | undefined): string | undefined =>
  ({ cart: '订单已提交，等待卖家确认', ImmediateOrder: '订单已提交，等待卖家确认', resourceSubmit: '供货已提交，等待买家确认' })[from ?? '']
