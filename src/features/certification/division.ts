// Addresses as the e-invoice service divides the country.
import type { DivisionNode } from '@/commands/companyRecords'
import { bwProvinceCode } from '@/util/bwProvinces'
import { textsOf } from '@/util/fields'

export interface Division {
  province: string
  provinceCode: string
  /** Empty where the district lies right below the province. */
  city: string
  area: string
  street: string
  streetCode: string
  /** The rest of the address. */
  address: string
}

const named = ['province', 'city', 'area', 'street', 'streetCode', 'address'] as const

/** Each record calls them otherwise. */
export const readDivision = (stored: Record<(typeof named)[number], string | null | undefined>): Division => ({
  ...textsOf(named, stored),
  provinceCode: bwProvinceCode(stored.province),
})

/** What a new choice of a street, a district or a province leaves of the old address. */
const noStreet = { street: '', streetCode: '', address: '' }
export const noArea = { city: '', area: '', ...noStreet }

export const withStreet = (street: string, streetCode = ''): Partial<Division> => ({ ...noStreet, street, streetCode })

/** A city with its district, or a district alone. */
export const withArea = (chosen: readonly DivisionNode[]): Partial<Division> => ({
  ...noStreet,
  city: chosen.length > 1 ? chosen[0]!.adDivisionName : '',
  area: chosen.at(-1)?.adDivisionName ?? '',
})

const find = (nodes: readonly DivisionNode[] | null | undefined, name: string) =>
  nodes?.find(({ adDivisionName }) => adDivisionName === name)

export const findProvince = (tree: readonly DivisionNode[], { province }: Division) => find(tree, province)

/** The district whose streets are to be had. */
export function findArea(tree: readonly DivisionNode[], division: Division): DivisionNode | undefined {
  const cities = findProvince(tree, division)?.children
  const city = find(cities, division.city)
  return find(city?.adDivisionLevel === '2' ? city.children : cities, division.area)
}
