// What the seller shipped on a bill, by his weighbridge, as he enters it and the other side corrects it.
import { isCounted, typed } from './signLines'
import type { ShippedLine, ShippedLineToSave } from '@/commands/deliveryRecords'
import type { Reckoning } from '@/composables/merge'
import { bigMinus, toFixed } from '@/util/numbers'

type Figure = 'deliverNum' | 'tareWeight' | 'grossWeight' | 'deliverWeight'

/** Digits as they are typed; empty for none. */
export type ShippedRow = Omit<ShippedLine, Figure> & Record<Figure, string>

export const readShipped = (line: ShippedLine): ShippedRow => ({
  ...line,
  deliverNum: typed(line.deliverNum),
  tareWeight: typed(line.tareWeight),
  grossWeight: typed(line.grossWeight),
  deliverWeight: typed(line.deliverWeight) && toFixed(line.deliverWeight, 4),
})

/** Follows the weighbridge's figures; below 0 where the truck left lighter than it came. */
export function reweigh(row: ShippedRow): void {
  const { tareWeight, grossWeight } = row
  if (!isCounted(row)) row.deliverWeight = tareWeight || grossWeight ? toFixed(bigMinus(grossWeight, tareWeight), 4) : ''
}

export const shippedReckoning: Reckoning<ShippedRow> = { figures: ['tareWeight', 'grossWeight', 'deliverWeight'], anew: reweigh }

/** Nothing, or a sign alone, is none. */
const figure = (text: string): number => Number(text) || 0

export const toShipped = (row: ShippedRow): ShippedLineToSave => ({
  ...row,
  deliverNum: figure(row.deliverNum),
  tareWeight: figure(row.tareWeight),
  grossWeight: figure(row.grossWeight),
  deliverWeight: figure(row.deliverWeight),
})
