// A company that invoices in a natural person's place keeps back his taxes. What is left of a price is the person's hand price.
import type { TaxConfig, TaxRateSet } from '@/commands/shopRecords'
import type { NumberLike } from '@/util/filters'
import { readObject } from '@/util/json'
import { bigAdd, bigMinus, exact, toFixed } from '@/util/numbers'

const usualRates: TaxRateSet = { addTax: 1, personalTax: 0.5, vatSurcharge: 5 }

/** Undefined for a shop that has set nothing. */
const parse = (text: string | null | undefined) => readObject<Partial<TaxConfig>>(text ?? '')

/** The usual rates stand where a shop has set none. */
export function readTaxConfig(text: string | null | undefined): TaxConfig {
  const { payment, withholding } = parse(text) ?? {}
  return { payment: { ...usualRates, ...payment }, withholding: { ...usualRates, ...withholding } }
}

/** A price of 101 includes 1 of value-added tax; the taxes are reckoned on the 100 without it. */
const WITH_TAX = 101

type Decimal = ReturnType<typeof exact>

const cents = (amount: Decimal): number => amount.decimalPlaces(2).toNumber()

/** Value-added tax, income tax, and the surtaxes that go by the first: in per cent of a price without tax. */
const percentages = ({ addTax, personalTax, vatSurcharge }: TaxRateSet): Decimal[] => [
  exact(addTax),
  exact(personalTax),
  exact(addTax).times(exact(vatSurcharge)).div(100),
]

/** What the seller keeps of a price of 101. */
const kept = (rates: TaxRateSet): Decimal => percentages(rates).reduce((rest, tax) => rest.minus(tax), exact(WITH_TAX))

export const calcHandPrice = (price: NumberLike, rates: TaxRateSet): number => cents(exact(price).times(kept(rates)).div(WITH_TAX))

export const calcPriceFromHand = (hand: NumberLike, rates: TaxRateSet): number => cents(exact(hand).times(WITH_TAX).div(kept(rates)))

/** All taxes as a part of a price without tax. */
const taxPart = ({ addTax, personalTax, vatSurcharge }: TaxRateSet): number =>
  Number(addTax) / 100 + Number(personalTax) / 100 + (Number(addTax) * Number(vatSurcharge)) / 10_000

// A shop's price table is reckoned in binary numbers, by the app and by who reads it elsewhere: half a fen falls as it does there.

export const tableHandPrice = (price: NumberLike, rates: TaxRateSet): number =>
  Number(toFixed(Number(price) - (Number(price) / 1.01) * taxPart(rates)))

export const tablePriceFromHand = (hand: NumberLike, rates: TaxRateSet): number =>
  Number(toFixed((1.01 * Number(hand)) / (1.01 - taxPart(rates))))

/** What a buyer keeps back of an amount, what he pays over in the seller's name, and what is left to pay. Each tax is rounded by itself. */
export function taxesOf(amount: NumberLike, { withholding, payment }: TaxConfig) {
  const share = (percent: Decimal) => cents(exact(amount).times(percent).div(WITH_TAX))
  const taxesAt = (rates: TaxRateSet) => {
    const taxes = percentages(rates).map(share)
    return [...taxes, taxes.reduce(bigAdd)] as [number, number, number, number]
  }
  const [vatPaid, incomeTaxPaid, surTaxPaid, totalTaxPaid] = taxesAt(withholding)
  const [unVatPaid, unIncomeTaxPaid, unSurTaxPaid, unTotalTaxPaid] = taxesAt(payment)
  return {
    exclusiveTaxAmount: share(exact(100)),
    vatPaid,
    incomeTaxPaid,
    surTaxPaid,
    totalTaxPaid,
    unVatPaid,
    unIncomeTaxPaid,
    unSurTaxPaid,
    unTotalTaxPaid,
    settlementPayment: bigMinus(amount, totalTaxPaid, 2),
  }
}

/** The rates of a settlement: a shop that has set none for what it pays over goes by the surcharge of its city. */
export function settlementRates(text: string | null | undefined, cityTax: NumberLike): TaxConfig {
  const config = parse(text)
  if (!config || config.payment) return readTaxConfig(text)
  const rates = { ...usualRates, vatSurcharge: 5 + (Number(cityTax) || 0) }
  return { payment: rates, withholding: rates }
}
