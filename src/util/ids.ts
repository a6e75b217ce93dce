/** The same number, or the text as it came: an id that is too long for a number keeps its digits. */
export function exactNumber(text: string): number | string {
  const number = text.trim() ? Number(text) : NaN
  const isExact = Number.isSafeInteger(number) || (Number.isFinite(number) && text.replace(/\D/g, '').length < 16)
  return isExact ? number : text
}

/** The id that an address names, as records hold it: it can be compared with theirs, and sent. */
export const idFrom = (text: string | undefined): number => exactNumber(text ?? '') as number
