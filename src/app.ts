// The app as every place runs it, a phone as well as a test: the shell with its pages and what every template can use.
import { createPinia } from 'pinia'
import { createApp, type App } from 'vue'
import { loadPage } from './pageFiles'
import AppShell from './shell/AppShell.vue'
import { readPlainNumbers, vCard, vDigits, vIntZore, vNumber, vTyped } from './util/directive'
import { patch } from './util/fields'
import { formatMoney, formatWeight, numToThs } from './util/filters'
import { vFits } from './util/fit'
import { isEmpty } from './util/lookup'

/** What every template can call by its name. */
const filters = { formatMoney, formatWeight, numToThs, isEmpty }

declare module 'vue' {
  /** Every component takes them: its element, or the event that they belong to, reads them. */
  interface ComponentCustomProps {
    modelModifiers?: { trim?: true }
    novalidate?: boolean
    onFocusin?: (event: FocusEvent) => void
    onKeydown?: (event: KeyboardEvent) => void
  }
  interface ComponentCustomProperties extends Readonly<typeof filters> {}
  interface GlobalDirectives {
    vNumber: typeof vNumber
    vIntZore: typeof vIntZore
    vCard: typeof vCard
    vDigits: typeof vDigits
    vTyped: typeof vTyped
    vFits: typeof vFits
  }
}

export function createShell(): App {
  const app = createApp(AppShell, { load: loadPage })
  patch(app.config.globalProperties, filters)
  app
    .use(createPinia())
    .directive('number', vNumber)
    .directive('int-zore', vIntZore)
    .directive('card', vCard)
    .directive('digits', vDigits)
    .directive('typed', vTyped)
    .directive('fits', vFits)
  readPlainNumbers()
  // Steps that end early reject after the user has been told; only a bug is an Error.
  app.config.errorHandler = (reason) => {
    if (reason instanceof Error) console.error(reason)
  }
  return app
}
