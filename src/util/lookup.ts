export interface OptionItem<V = number | string> {
  label: string
  value: V
  /** Only in lists that serve as filter chips. */
  checked?: boolean
}

export const optionList = <V>(...rows: [label: string, value: V][]): OptionItem<V>[] => rows.map(([label, value]) => ({ label, value }))

type List<T> = readonly T[] | null | undefined

/** Compares strictly: a code that is a text does not match a number. */
export const getLabelName = (value: unknown, list?: List<OptionItem<unknown>>): string =>
  list?.findLast((item) => item.value === value)?.label ?? ''

export const getLabelValue = <V>(label: unknown, list?: List<OptionItem<V>>): V | '' =>
  list?.findLast((item) => item.label === label)?.value ?? ''

export const pickProperty = <T, P extends keyof T>(list: List<T>, key: keyof T, value: unknown, prop: P): T[P] | undefined =>
  list?.find((item) => item[key] === value)?.[prop]

export const isEmpty = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || (typeof value === 'object' && !Object.keys(value).length)

/** The step that a record waits for, if it waits for this user: the road names the steps that bring it on, in their order. */
export const nextOf = <Step>(road: readonly Step[], offered: readonly Step[]): Step | undefined =>
  road.find((step) => offered.includes(step))
