import { page_user_bank_flow } from '@/commands/funds'
import type { PaymentFlowResult } from '@/commands/paymentRecords'
import { withMask } from '@/shell/feedback'
import type { NumberLike } from '@/util/filters'
import { wholeDays } from '@/util/dates'
import { bigAdd } from '@/util/numbers'

/**
 * What the account's movements tell of a payment whose reply was lost: undefined unless just this sum has been moved for
 * these codes since that day.
 */
export async function findPayment(
  codes: string,
  { time, amount }: { time: number; amount?: NumberLike },
): Promise<PaymentFlowResult | undefined> {
  const [startTime = 0, endTime = 0] = wholeDays([time, Date.now()], undefined)
  const search = { transtype: 0, transtypeName: '全部', startTime, endTime, platType: 1, bankType: 0, pageNo: 1, pageSize: 50 } as const
  const { data } = await withMask(page_user_bank_flow(search)).catch(() => ({ data: null }))
  const moved = (data?.list ?? []).filter(({ relationCode }) => relationCode?.split(',').every((code) => codes.split(',').includes(code)))
  const sum = moved.reduce((whole, { transamt }) => bigAdd(whole, transamt), 0)
  if (!moved.length || sum !== Number(amount)) return undefined
  return { status: 2, relationCode: codes, finishTime: moved[0]!.ordertime }
}
