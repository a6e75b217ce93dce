import { createPinia } from 'pinia'
import { createApp, type Component } from 'vue'
import EntryPage from './pages/Login/index.vue'
import AppShell from './shell/AppShell.vue'
import { bindHistory } from './shell/history'
import { bindKeyboard } from './shell/keyboard'
import { entryPage, isGuestPage, type PagePath } from './shell/pageTable'
import './shell/theme.css'
import { launch, prepare } from './start'
import { readToken } from './store/session'
import { vDigits, vIntZore, vNumber, vTyped } from './util/directive'
import { formatMoney, formatWeight, numToThs } from './util/filters'
import { isEmpty } from './util/lookup'

// A page is a chunk of its own, but for the one that opens with the app.
const pageFiles = import.meta.glob<{ default: Component }>(['./pages/**/*.vue', '!./pages/Login/index.vue'])

async function loadPage(path: PagePath): Promise<Component> {
  if (path === entryPage) return EntryPage
  const load = pageFiles[`./${path}.vue`] ?? (() => import('./components/ComingSoon.vue'))
  return (await load()).default
}

/** What every template can call by its name. */
const filters = { formatMoney, formatWeight, numToThs, isEmpty }

declare module 'vue' {
  interface ComponentCustomProperties extends Readonly<typeof filters> {}
  interface GlobalDirectives {
    vNumber: typeof vNumber
    vIntZore: typeof vIntZore
    vDigits: typeof vDigits
    vTyped: typeof vTyped
  }
}

const app = createApp(AppShell, { load: loadPage })
Object.assign(app.config.globalProperties, filters)
app.use(createPinia()).directive('number', vNumber).directive('int-zore', vIntZore).directive('digits', vDigits).directive('typed', vTyped)

// A failed command rejects with a text or a reply, after the user has been told; only a bug is an Error.
app.config.errorHandler = (reason) => {
  if (reason instanceof Error) console.error(reason)
}
addEventListener('unhandledrejection', (event) => {
  if (!(event.reason instanceof Error)) event.preventDefault()
})

async function start(): Promise<void> {
  await prepare()
  bindHistory((path) => readToken() !== '' || isGuestPage(path))
  app.mount('#app')
  bindKeyboard()
  // The tab that most users see next comes while they type their password.
  addEventListener('input', () => void loadPage('pages/Home/index').catch(() => {}), { once: true })
  launch()
}
void start()
