import { part } from '@/shell/parts'
import type { RegionNode } from '@/util/region'

/** The tree of all regions is heavy: it comes when one is to be chosen. */
export const loadRegions = part(() => import('@/util/region'))

/** A chosen region by its codes or its names; enough to open the picker there again. */
export interface ChosenArea {
  provinceCode?: string | null
  cityCode?: string | null
  areaCode?: string | null
  province?: string
  city?: string
  area?: string
}

export interface AreaSelection extends ChosenArea {
  /** The names from the province down, joined by ",". */
  fullAreaTextInitial: string
  /** The same with nothing between them. */
  fullAreaText: string
  provinceCode: string
  cityCode: string
  areaCode: string
}

/** The regions that were chosen, from the province down; none when the tree does not hold them all. */
export function findRegions(tree: RegionNode[], chosen: ChosenArea): RegionNode[] {
  const { province, city, area, provinceCode = province, cityCode = city, areaCode = area } = chosen
  const found: RegionNode[] = []
  for (const wanted of [provinceCode, cityCode, areaCode]) {
    if (!wanted) break
    const region: RegionNode | undefined = (found.at(-1)?.children ?? tree).find(({ value, label }) => value === wanted || label === wanted)
    if (!region) return []
    found.push(region)
  }
  return found
}

export function toSelection(regions: RegionNode[]): AreaSelection {
  const names = regions.map(({ label }) => label)
  const [province, city, area] = regions
  return {
    fullAreaTextInitial: names.join(','),
    fullAreaText: names.join(''),
    provinceCode: province?.value ?? '',
    cityCode: city?.value ?? '',
    areaCode: area?.value ?? '',
    ...(province && { province: province.label }),
    ...(city && { city: city.label }),
    ...(area && { area: area.label }),
  }
}
