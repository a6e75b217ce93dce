// What is taken off a line's money for material that is too long, too thin, sealed, or bad otherwise.
import type { Forfeits } from '@/commands/orderRecords'
import { firstFailure } from '@/composables/useSubmit'
import { isSized } from '@/util/pcValidate'

export const forfeitFields = ['oveForfeit', 'thiForfeit', 'obtForfeit', 'othForfeit'] as const satisfies (keyof Forfeits)[]

export const forfeitLabels: Record<keyof Forfeits, string> = {
  oveForfeit: '超尺扣罚金额',
  thiForfeit: '厚度扣罚金额',
  obtForfeit: '密闭器扣罚金额',
  othForfeit: '其他扣罚金额',
}

/** The message under a typed amount; there may be none. */
export const forfeitFault = (text: string): string =>
  firstFailure([
    [!isSized(text, 13), '扣罚金额请保留13位正整数,2位小数'],
    [text !== '' && Number(text) === 0, '扣罚金额不能为0'],
  ])
