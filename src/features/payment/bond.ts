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
