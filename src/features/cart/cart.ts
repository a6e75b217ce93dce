// What the buyer ticks and types in the cart, and what is ordered of it.
import type { CartGroup, CartItem, CartOrder } from '@/commands/marketRecords'
import { firstFailure } from '@/composables/useSubmit'
import { UNLIMITED } from '@/features/trade/resource'
import { pageKey } from '@/shell/stack'
import { bigMultipy, total } from '@/util/numbers'
import { isSized } from '@/util/pcValidate'

export type CartEntry = 'weight' | 'num'

export interface CartLine extends CartItem {
  saleWeight: string
  saleNum: string
  buyerMaterialName: string
  transportCity: string
  isChecked: boolean
  /** The one thing that the buyer is told now. */
  fault: { entry: CartEntry; text: string } | null
}

export interface SellerLines {
  companyName: string
  lines: CartLine[]
}

/** What the cart hands to the checkout. */
export const goodsToOrder = pageKey<{ sellers: SellerLines[] }>('goods to order')

/** What the buyer has ticked and typed so far stays on every line that can still be bought. */
export function readCart(groups: CartGroup[] | null, before: readonly SellerLines[] = []): SellerLines[] {
  const known = new Map(linesOf(before).map((line) => [line.id, line]))
  return (groups ?? []).map(({ companyName, item }) => ({
    companyName,
    lines: item.map((fresh) => readLine(fresh, known.get(fresh.id))),
  }))
}

function readLine(fresh: CartItem, before: Partial<CartLine> = {}): CartLine {
  const { saleWeight = '', saleNum = '', buyerMaterialName = '', transportCity = '', isChecked = false } = isValid(fresh) ? before : {}
  const line = { ...fresh, saleWeight, saleNum, buyerMaterialName, transportCity, isChecked, fault: null }
  if (isChecked) checkLine(line)
  return line
}

export const linesOf = (groups: readonly SellerLines[]): CartLine[] => groups.flatMap(({ lines }) => lines)

/** A listing that ended stays in the cart until the buyer removes it, but it cannot be bought. */
export const isValid = ({ status }: Pick<CartItem, 'status'>): boolean => status === 0

/** How much of what can be bought is ticked; null when nothing can. */
export function tickedOf(lines: readonly CartLine[]): 'none' | 'some' | 'all' | null {
  const valid = lines.filter(isValid)
  if (!valid.length) return null
  const count = valid.filter(({ isChecked }) => isChecked).length
  return count === 0 ? 'none' : count === valid.length ? 'all' : 'some'
}

const faults: Record<CartEntry, (line: CartLine) => string> = {
  weight(line) {
    const { saleWeight, weight: left, minTradeWeight: min, maxTradeWeight: max } = line
    const [weight, isLimited] = [Number(saleWeight), line.weightUnit !== UNLIMITED]
    return firstFailure([
      [!saleWeight, '重量不能为空!'],
      [weight === 0, '重量不能为0'],
      [weight > Number(left ?? Infinity), `最大重量不能超过${left}`],
      [!isSized(saleWeight, 6, 4), '重量请保留6位正整数,4位小数'],
      [isLimited && weight < Number(min), `最大重量不能小于${min}`],
      [isLimited && Number(max) > 0 && weight > Number(max), `最大重量不能大于${max}`],
    ])
  },
  num({ saleNum, num: left }) {
    return firstFailure([
      [saleNum !== '' && Number(saleNum) === 0, '数量不能为0'],
      [Number(saleNum) > Number(left ?? Infinity), `最大数量不能超过${left}`],
      [!/^\d{0,6}$/.test(saleNum), '最多为6位正整数'],
    ])
  },
}

/** Checks what is asked and keeps the first fault; true when there is none. */
export function checkLine(line: CartLine, entries: readonly CartEntry[] = ['weight', 'num']): boolean {
  const found = entries.map((entry) => ({ entry, text: faults[entry](line) }))
  line.fault = found.find(({ text }) => text) ?? null
  return !line.fault
}

export function tick(line: CartLine, isChecked: boolean): void {
  if (!isValid(line)) return
  line.isChecked = isChecked
  if (isChecked) checkLine(line)
  else line.fault = null
}

/** Ticks all that can be bought, or unticks it when all of it was ticked. */
export function tickAll(lines: readonly CartLine[]): void {
  const isChecked = tickedOf(lines) !== 'all'
  for (const line of lines) tick(line, isChecked)
}

export const tickedGroups = (groups: readonly SellerLines[]): SellerLines[] =>
  groups
    .map(({ companyName, lines }) => ({ companyName, lines: lines.filter(({ isChecked }) => isChecked) }))
    .filter(({ lines }) => lines.length)

/** What goes to the checkout together has one seller, one tax rate and one way of delivery. */
export const fitTogether = (lines: readonly CartLine[]): boolean =>
  new Set(lines.map(({ companyName, taxRate, deliveryType }) => [companyName, taxRate, deliveryType].join())).size < 2

export const lineAmount = ({ saleWeight, price }: CartLine): number => bigMultipy(saleWeight, price, 2)

/** The amount is rounded line by line, as each becomes an order. */
export const totalsOf = (lines: readonly CartLine[]): { amount: number; weight: number } => ({
  amount: total(lines, lineAmount),
  weight: total(lines, ({ saleWeight }) => saleWeight),
})

export const toOrder = (line: CartLine): CartOrder => ({
  id: line.id,
  companyId: line.companyId,
  companyName: line.companyName,
  mobile: line.mobile,
  amount: lineAmount(line),
  num: line.saleNum,
  weight: line.saleWeight,
  buyerMaterialName: line.buyerMaterialName,
  transportCity: line.transportCity,
})
