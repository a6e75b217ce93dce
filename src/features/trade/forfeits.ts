// What is taken off a line's money for material that is too long, too thin, sealed, or bad otherwise.
import type { Forfeits } from '@/commands/orderRecords'
import { figureFault } from '@/util/pcValidate'

export const forfeitFields = ['oveForfeit', 'thiForfeit', 'obtForfeit', 'othForfeit'] as const satisfies (keyof Forfeits)[]

export const forfeitLabels: Record<keyof Forfeits, string> = {
  oveForfeit: '超尺扣罚金额',
  thiForfeit: '厚度扣罚金额',
  obtForfeit: '密闭器扣罚金额',
  othForfeit: '其他扣罚金额',
}

/** The message under a typed amount; there may be none. */
export const forfeitFault = figureFault('扣罚金额', 13)
