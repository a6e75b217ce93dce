// The country as the e-invoice service divides it.
import type { DivisionNode, DivisionStreet } from '../src/commands/companyRecords'
import { regionTree, type RegionNode } from '../src/util/region'

const district = ({ label, value }: RegionNode): DivisionNode => ({ adDivisionName: label, adDivisionCode: value, adDivisionLevel: '3', children: [] })

/** The districts of a municipality lie right below it. */
const city = (region: RegionNode, province: string): DivisionNode[] =>
  [province, '县'].includes(region.label)
    ? (region.children ?? []).map(district)
    : [{ adDivisionName: region.label, adDivisionCode: region.value, adDivisionLevel: '2', children: (region.children ?? []).map(district) }]

/** The province with this code, which has four digits here. */
export const divisionsOf = (provinceCode: string): DivisionNode[] =>
  regionTree
    .filter(({ value }) => value.startsWith(provinceCode))
    .map(({ label, value, children = [] }) => ({ adDivisionName: label, adDivisionCode: value, adDivisionLevel: '1', children: children.flatMap((region) => city(region, label)) }))

const names = ['城关街道', '临澄街道', '兴澄街道', '胥口镇', '锦澄镇', '尧塘镇', '港澄镇', '开发区']

export const streetsOf = (adDivisionCode: string): DivisionStreet[] => names.map((streetName, index) => ({ streetName, streetCode: `${adDivisionCode}00${index + 1}` }))
