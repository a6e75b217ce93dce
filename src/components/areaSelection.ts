import type { RegionNode } from '@/util/region'

/** The codes of a chosen region; enough to open the picker there again. */
export interface AreaCodes {
  provinceCode?: string | null
  cityCode?: string | null
  areaCode?: string | null
}

export interface AreaSelection extends AreaCodes {
  /** The names from the province down, joined by ",". */
  fullAreaTextInitial: string
  /** The same with nothing between them. */
  fullAreaText: string
  provinceCode: string
  cityCode: string
  areaCode: string
  province?: string
  city?: string
  area?: string
}

/** The regions behind the codes, from the province down; none when the tree does not hold them all. */
export function findRegions(tree: RegionNode[], { provinceCode, cityCode, areaCode }: AreaCodes): RegionNode[] {
  const found: RegionNode[] = []
  for (const code of [provinceCode, cityCode, areaCode]) {
    if (!code) break
    const region: RegionNode | undefined = (found.at(-1)?.children ?? tree).find(({ value }) => value === code)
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
