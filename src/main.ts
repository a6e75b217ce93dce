import { createShell } from './app'
import { fetchAhead, fetchPage } from './pageFiles'
import { bindHistory } from './shell/history'
import { bindKeyboard } from './shell/keyboard'
import { isGuestPage } from './shell/pageTable'
import './shell/theme.css'
import { launch, prepare } from './start'
import { readToken } from './store/session'

const app = createShell()

addEventListener('unhandledrejection', (event) => {
  if (!(event.reason instanceof Error)) event.preventDefault()
})

async function start(): Promise<void> {
  await prepare()
  bindHistory((path) => readToken() !== '' || isGuestPage(path))
  app.mount('#app')
  bindKeyboard()
  // The tab that most users see next comes while they type their password.
  addEventListener('input', () => void fetchPage('pages/Home/index').catch(() => {}), { once: true })
  launch()
  fetchAhead()
}
void start()
