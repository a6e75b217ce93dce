/** A label as it reads alone, in a heading or a message. */
export const bareLabel = (label: string): string => label.replace(/[：:]$/, '')

export const toChoose = (label: string): string => `请选择${bareLabel(label)}`

const dateUnits: Record<string, string> = { year: '年', month: '月', day: '日' }

/** The entries of a date picker's columns. */
export const withDateUnit = <Option extends { text?: string | number }>(column: string, option: Option): Option => ({
  ...option,
  text: `${option.text}${dateUnits[column] ?? ''}`,
})
