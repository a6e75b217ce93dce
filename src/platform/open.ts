// What leaves the app: calls, web addresses, the clipboard.

/** Only web addresses are opened, whoever sent them. */
export const isWebAddress = (address: string): boolean => {
  try {
    return /^https?:$/.test(new URL(address, location.href).protocol)
  } catch {
    return false
  }
}

export function openBrowser(address: string): void {
  if (isWebAddress(address)) window.open(address, '_blank', 'noopener')
}

export function callPhone(number: string): void {
  location.href = `tel:${number.replace(/[^\d+]/g, '')}`
}

export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text)
