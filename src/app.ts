// The app as every place runs it, a phone as well as a test: the shell with its pages and what every template can use.
import { createPinia } from 'pinia'
import { createApp, type App, type Component } from 'vue'
import EntryPage from './pages/Login/index.vue'
import AppShell from './shell/AppShell.vue'
import { entryPage, type PagePath } from './shell/pageTable'
import { vDigits, vIntZore, vNumber, vTyped } from './util/directive'
import { formatMoney, formatWeight, numToThs } from './util/filters'
import { isEmpty } from './util/lookup'

// A page is a chunk of its own, but for the one that opens with the app.
const pageFiles = import.meta.glob<{ default: Component }>(['./pages/**/*.vue', '!./pages/Login/index.vue'])

export async function loadPage(path: PagePath): Promise<Component> {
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

export function createShell(load = loadPage): App {
  const app = createApp(AppShell, { load })
  Object.assign(app.config.globalProperties, filters)
  app.use(createPinia()).directive('number', vNumber).directive('int-zore', vIntZore).directive('digits', vDigits).directive('typed', vTyped)
  // A failed command rejects with a text or a reply, after the user has been told; only a bug is an Error.
  app.config.errorHandler = (reason) => {
    if (reason instanceof Error) console.error(reason)
  }
  return app
}
