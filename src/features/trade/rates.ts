// A tax rate is a number of percent. Some commands answer a fraction: it is converted where the reply is read.
import type { DecimalValue } from '@/commands/records'
import type { NumberLike } from '@/util/filters'
import type { OptionItem } from '@/util/lookup'

/** A record whose command gives the rate as a fraction, with the rate in percent. */
export const withPercentRate = <R extends { taxRate: DecimalValue }>(record: R): Omit<R, 'taxRate'> & { taxRate: number } => ({
  ...record,
  taxRate: Number((Number(record.taxRate) * 100).toFixed(4)),
})

/** Nothing where it has not been set yet. */
export const rateText = (percent: NumberLike): string => (percent === null || percent === undefined || percent === '' ? '' : `${percent}%`)

export const rateOptions = (rates: readonly number[]): OptionItem<number>[] => rates.map((rate) => ({ label: rateText(rate), value: rate }))
