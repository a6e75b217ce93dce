import { createShell } from './app'
import { firstTab } from './features/account/entry'
import { askAhead } from './features/home/firstGoods'
import { fetchAhead, fetchPage, fetchParts } from './pageFiles'
import { readAddress } from './shell/address'
import { bindHistory } from './shell/history'
import { bindKeyboard } from './shell/keyboard'
import { entryPage, isGuestPage } from './shell/pageTable'
import { bindTaps } from './shell/taps'
import './shell/theme.css'
import { launch, prepare } from './start'
import { readToken, readUser } from './store/session'

const HOME = 'pages/Home/index'

const app = createShell()

addEventListener('unhandledrejection', (event) => {
  if (!(event.reason instanceof Error)) event.preventDefault()
})

/** A failure shows when the page is opened. */
const fetchHome = () => fetchPage(HOME).catch(() => {})

function startsAtHome(): boolean {
  const path = readAddress(location.hash)?.path ?? entryPage
  return readToken() !== '' && (path === HOME || (path === entryPage && firstTab(readUser()) === HOME))
}

async function start(): Promise<void> {
  await prepare()
  if (startsAtHome()) {
    void fetchHome()
    askAhead()
  }
  // It measures the view, which is quick as long as nothing stands in it.
  bindKeyboard()
  bindTaps()
  bindHistory((path) => readToken() !== '' || isGuestPage(path))
  app.mount('#app')
  // The tab that most users see next comes while they type their password.
  addEventListener('input', fetchHome, { once: true })
  // The first frame comes before what this asks for.
  setTimeout(launch, 50)
  fetchAhead()
  // A login may stand open until a release has taken away what comes next.
  setTimeout(
    () =>
      void fetchHome()
        .then(fetchParts)
        .catch(() => {}),
    5000,
  )
}

// In another site's frame a user's taps would be that site's.
if (window.top === window) void start()
else document.querySelector('.coming')!.textContent = '请直接在浏览器中打开渠岚'
