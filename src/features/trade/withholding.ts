// A company that invoices in a natural person's place keeps back his taxes. What is left of a price is the person's hand price.
import type { TaxConfig, TaxRateSet } from '@/commands/shopRecords'
import type { NumberLike } from '@/util/filters'

const usualRates: TaxRateSet = { addTax: 1, personalTax: 0.5, vatSurcharge: 5 }

function parse(text: string | null | undefined): Partial<TaxConfig> {
  try {
    return { ...JSON.parse(text || '{}') }
  } catch {
    return {}
  }
}

/** The usual rates stand where a shop has set none. */
export function readTaxConfig(text: string | null | undefined): TaxConfig {
  const { payment, withholding } = parse(text)
  return { payment: { ...usualRates, ...payment }, withholding: { ...usualRates, ...withholding } }
}

/** A price includes 1 per cent of value-added tax; the taxes are reckoned on what it is without. */
const WITH_TAX = 1.01

/** The share of a price without tax that is kept back. */
function withheldShare({ addTax, personalTax, vatSurcharge }: TaxRateSet): number {
  const valueAdded = Number(addTax) / 100
  return valueAdded + Number(personalTax) / 100 + (valueAdded * Number(vatSurcharge)) / 100
}

/** Not rounded yet, as its reverse. Worked out in binary numbers, unlike other money here. */
export const calcHandPrice = (price: NumberLike, rates: TaxRateSet): number =>
  Number(price) - (Number(price) / WITH_TAX) * withheldShare(rates)

export const calcPriceFromHand = (hand: NumberLike, rates: TaxRateSet): number =>
  (WITH_TAX * Number(hand)) / (WITH_TAX - withheldShare(rates))

/** The rates of a settlement: a shop that has set none for what it pays over goes by the surcharge of its city. */
export function settlementRates(text: string | null | undefined, cityTax: NumberLike): TaxConfig {
  const config = parse(text)
  if (config.payment || !isObject(text)) return readTaxConfig(text)
  const rates = { ...usualRates, vatSurcharge: 5 + (Number(cityTax) || 0) }
  return { payment: rates, withholding: rates }
}

function isObject(text: string | null | undefined): boolean {
  try {
    const config: unknown = JSON.parse(text ?? '')
    return typeof config === 'object' && config !== null && !Array.isArray(config)
  } catch {
    return false
  }
}
