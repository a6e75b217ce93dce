import { onForeground, platformName } from './platform/device'
import { onNetworkChange } from './platform/network'
import { toast } from './shell/feedback'
import { useAppStore } from './store'
import { readToken } from './store/session'

/** Once per run: the watches that last as long as the app, and the first time in the foreground. */
export function launch(): void {
  watchNetwork()
  useAppStore().SET_PLATFORM(platformName)
  onForeground(refresh)
  refresh()
}

/** Each time the app comes to the foreground. Nothing waits for the replies; the client reports what fails. */
function refresh(): void {
  const app = useAppStore()
  if (readToken()) void app.getCurrentRoleType()
  void app.getCarTypeMap()
  void app.getBankList()
}

function watchNetwork(): void {
  let check: ReturnType<typeof setTimeout> | undefined
  onNetworkChange((connected) => {
    clearTimeout(check)
    check = setTimeout(() => connected || toast('请检查当前网络是否正常'), 500)
  })
}
