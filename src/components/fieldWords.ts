/** A label as it reads alone, in a heading or a message. */
export const bareLabel = (label: string): string => label.replace(/[：:]$/, '')

export const toChoose = (label: string): string => `请选择${bareLabel(label)}`
