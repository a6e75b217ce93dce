import { isWebAddress, openBrowser } from '@/platform/open'
import { toast } from '@/shell/feedback'

/** A page of the e-signature service opens in the phone's own browser. False when the server named none. */
export function openOutside(address: string | null): boolean {
  const isThere = address !== null && address !== '' && isWebAddress(address)
  if (isThere) openBrowser(address)
  else toast('暂时无法打开，请稍后重试')
  return isThere
}
