// How much of a listing or a demand can still be traded. By itself, for the server's stand-in counts so, too.
import type { ResourceRecord } from '@/commands/marketRecords'
import type { DecimalValue } from '@/commands/records'
import { bigMinus, toFixed } from '@/util/numbers'

export const leftOf = ({ weight, lockWeight, num, lockNum }: Pick<ResourceRecord, 'weight' | 'lockWeight' | 'num' | 'lockNum'>) => ({
  weight: Math.max(bigMinus(weight, lockWeight), 0),
  num: Math.max(bigMinus(num, lockNum), 0),
})

/** With what an expired record is published again. No more than the rest can be traded at a time. */
export function restOf(record: ResourceRecord) {
  const { num, weight } = leftOf(record)
  const limit = (traded: DecimalValue) => toFixed(weight > 0 ? Math.min(Number(traded), weight) : traded, 4)
  return {
    num: num > 0 ? String(num) : '',
    weight: toFixed(weight, 4),
    minTradeWeight: limit(record.minTradeWeight),
    maxTradeWeight: limit(record.maxTradeWeight),
  }
}
