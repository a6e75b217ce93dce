// Heavy data: only the pages that need regions load it.
import { useCascaderAreaData } from '@vant/area-data'

export interface RegionNode {
  /** The administrative code. */
  value: string
  label: string
  children?: RegionNode[]
}

type AreaOption = ReturnType<typeof useCascaderAreaData>[number]

const toRegion = ({ text, value, children }: AreaOption): RegionNode => ({
  value,
  label: text,
  ...(children?.length && { children: children.map(toRegion) }),
})

/** Provinces, their cities, their counties. */
export const regionTree: RegionNode[] = useCascaderAreaData().map(toRegion)

type Entries = readonly (string | number | null | undefined)[]

/** Walks down the tree; below a level that is not found, nothing is found. */
function translate(entries: Entries, from: 'value' | 'label', to: 'value' | 'label'): (string | null)[] {
  let nodes: RegionNode[] | undefined = regionTree
  return [0, 1, 2].map((level) => {
    const node: RegionNode | undefined = nodes?.find((region) => region[from] === String(entries[level]))
    nodes = node?.children
    return node?.[to] ?? null
  })
}

export const addressCodeToText = (codes: Entries) => translate(codes, 'value', 'label')
export const addressTextToCode = (names: Entries) => translate(names, 'label', 'value')
