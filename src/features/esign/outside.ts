import { isWebAddress, openBrowser } from '@/platform/open'
import { ask, toast } from '@/shell/feedback'

/** A page of the e-signature service opens in the phone's own browser. False when the server named none, or the user declines. */
export async function openOutside(address: string | null): Promise<boolean> {
  if (!address || !isWebAddress(address)) {
    toast('暂时无法打开，请稍后重试')
    return false
  }
  return openBrowser(address) || ((await ask('页面已准备好，是否打开？', { confirmText: '打开' })) && openBrowser(address))
}
