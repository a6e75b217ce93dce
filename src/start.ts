import { watch } from 'vue'
import { leaveApp, onBackButton, platformName } from './platform/device'
import { hasConsent } from './platform/consent'
import { onForeground } from './platform/foreground'
import { onNetworkChange } from './platform/network'
import { listenForPush } from './platform/push'
import { draftText, onOtherTab, openStorage } from './platform/storage'
import { toast } from './shell/feedback'
import { systemBack } from './shell/history'
import { isGuestPage } from './shell/pageTable'
import { topPage } from './shell/stack'
import { useAppStore } from './store'
import { joinSession, readToken, toLogin } from './store/session'

/** What the first page waits for: the session and, on Android, the answer to the privacy prompt. */
export async function prepare(): Promise<void> {
  // A phone that was never updated lacks what the pages take for granted.
  if (!('toSorted' in Array.prototype)) await import('./olderPhone')
  await openStorage()
  joinSession()
  if (draftText.get()) (await import('./composables/draft')).returnToForm()
  if (platformName !== 'android' || hasConsent()) return
  const { askConsent } = await import('./features/privacy/consent')
  await askConsent()
}

/** Once per run: the watches that last as long as the app, and the first time in the foreground. */
export function launch(): void {
  watchNetwork()
  askForMissedRole()
  useAppStore().SET_PLATFORM(platformName)
  void listenForPush(async (event) => (await import('./features/messages/receive')).handlePushMsg(event))
  void onBackButton(() => systemBack(leaveApp))
  if (platformName === 'android') void checkVersion()
  onOtherTab(closeWithSession)
  onForeground(refresh)
  refresh()
}

/** A session that has ended in another tab has ended in this one. */
function closeWithSession(): void {
  if (topPage.value && !isGuestPage(topPage.value.path) && !readToken()) void toLogin()
}

/** Each time the app comes to the foreground. Nothing waits for the replies; the client reports what fails. */
function refresh(): void {
  closeWithSession()
  const app = useAppStore()
  if (platformName === 'ios') void checkVersion()
  if (readToken()) void app.getCurrentRoleType()
  void app.getCarTypeMap()
  void app.getBankList()
}

const checkVersion = async () => (await import('./features/update/update')).update()

/** A reply can be lost where the phone has noticed nothing: the next page that the user opens is the next try. */
function askForMissedRole(): void {
  const app = useAppStore()
  watch(topPage, () => app.roleMissed && readToken() && void app.getCurrentRoleType())
}

function watchNetwork(): void {
  let check: ReturnType<typeof setTimeout> | undefined
  onNetworkChange((connected) => {
    clearTimeout(check)
    check = setTimeout(() => {
      if (!connected) toast('请检查当前网络是否正常', { patient: true })
      else if (readToken() && !useAppStore().roleResolved) refresh()
    }, 500)
  })
}
