// What hangs on a company's role and on where it is registered.
import { rateOptions } from '@/features/trade/rates'
import { optionList, type OptionItem } from '@/util/lookup'
import { ROLE } from '@/util/statuses'

/** The roles that a company can take. */
export const companyRoles = optionList<number>(
  ['一般纳税人', ROLE.taxpayer],
  ['个体工商户', ROLE.soleTrader],
  ['物流供应商', ROLE.carrier],
  ['拍卖企业', ROLE.auction],
)

const upTo13 = Array.from({ length: 13 }, (_, index) => index + 1)

const ratesOfRole: Record<string, number[]> = {
  [ROLE.taxpayer]: [3, 6, 9, 13],
  [ROLE.soleTrader]: [1],
  [ROLE.carrier]: [6, 9],
  [ROLE.auction]: upTo13,
}

export const taxRates = (role: number | ''): OptionItem<number>[] => rateOptions(ratesOfRole[role] ?? [1, 3, 6, 9, 13])

export const cityTaxRates = rateOptions(upTo13)

/** What the city taxes where. */
const cityTaxOfArea: Record<string, number> = { 市区: 7, '县城、镇': 5, '非市区、县城或镇': 1 }

export const registerAreas = Object.keys(cityTaxOfArea).map((area) => ({ label: area, value: area }))

export const cityTaxOf = (area: string): number => cityTaxOfArea[area] ?? 1

/** Only these can be the branch of another company. */
export const canBeBranch = (role: number | ''): boolean => role === ROLE.taxpayer || role === ROLE.carrier

export const branchOptions = optionList<number>(['是', 1], ['否', 0])
