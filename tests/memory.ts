/**
 * Pages tested in memory: the real app in a simulated document, with the stand-in server behind it in the same process.
 * A test reads like what the user does. It stands in a file `….page.test.ts`, beside its area or in `tests/`:
 *
 *   import { expect, test } from 'vitest'
 *   import { startApp } from '../../../tests/memory'
 *
 *   test('a buyer buys a part of a listing', async () => {
 *     const app = await startApp('13800000001')
 *     await app.open('pages/market/ImmediateOrder', { id: 1002 })
 *     await app.fill('重量', '12.5')
 *     await app.choose('选择买家料场', '恒澄胥口堆场')
 *     await app.tap('立即下单')
 *     await app.tap('确定')
 *     await app.sees('提交成功')
 *     await app.shows('pages/Home/index')
 *
 *     const { orders } = await import('../../../server/orders')
 *     expect(orders[0]).toMatchObject({ parties: [{ userId: 1 }, {}], lines: [{ resourceId: 1002, weight: 12.5 }] })
 *   })
 *
 * - Every step waits for what it needs; nothing else has to. The clock is simulated: it jumps to the next timer when
 *   nothing is under way, so that a pause of a second or a countdown of a minute takes no time.
 * - Each test starts the app and the server afresh. What they keep is therefore imported inside the test; types, tables,
 *   plain rules and the keys of what travels beside a query may stand at the file's head.
 * - Records that the stand-in starts with are asked for by name: `seededOrders` of `server/order/seeds`, `seededTransports` and
 *   `seededDemands` of `server/freight/seeds`, `seededResources` of `server/publishing`, `SEEDED` sessions of `server/auction/seeded`.
 * - Whatever the console says, the framework's warnings too, fails the test.
 */
import { expect, onTestFinished, vi } from 'vitest'
import { fakeAlbum, fakeLines, fakeNetwork, fakeView, forgetListeners, replace } from './simulated'
import { readAddress } from '../src/shell/address'
import type { PagePath } from '../src/shell/pageTable'
import type { Gift, PageTarget } from '../src/shell/stack'

/** So many times the clock jumps, or finds no timer, before a test gives up. */
const PATIENCE = 400

/** What takes a tap, rather than a text that happens to say the same. */
const CONTROL = 'button, a, label, li, [role=button], [role=tab], [role=radio], [role=checkbox]'

type Field = HTMLInputElement | HTMLTextAreaElement

// As long as no developer tools come, the framework keeps every component for them.
Object.assign(globalThis, { __VUE_DEVTOOLS_GLOBAL_HOOK__: { emit() {} } })

// A command that failed rejects after the user has been told; only a bug is an Error.
const reporters = process.listeners('unhandledRejection')
process.removeAllListeners('unhandledRejection')
process.on('unhandledRejection', (reason, promise) => {
  if (reason instanceof Error) reporters.forEach((report) => report(reason, promise))
})

export type App = Awaited<ReturnType<typeof startApp>>

/** Starts the app, logged in with an account of the stand-in, or at the login page. After `reload`, with the pages that were open. */
export async function startApp(mobile?: string, pages?: readonly string[]) {
  const complaints: string[] = []
  vi.resetModules()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] })
  for (const level of ['error', 'warn'] as const) {
    replace(console, level, (...words: unknown[]) => void complaints.push(words.map(textOf).join(' ')))
  }
  // The stand-in tells codes there.
  replace(console, 'info', () => {})
  if (!pages) for (const kept of [localStorage, sessionStorage]) kept.clear()
  document.body.innerHTML = '<div id="app"></div>'
  const root = document.querySelector<HTMLElement>('#app')!

  forgetListeners()
  const album = fakeAlbum()
  const view = fakeView()
  const server = await fakeNetwork(album.read)
  const lines = await fakeLines()

  const [{ createShell }, { launch, prepare }, stack, feedback, { systemBack }, { isTabPath }] = await Promise.all([
    import('../src/app'),
    import('../src/start'),
    import('../src/shell/stack'),
    import('../src/shell/feedback'),
    import('../src/shell/history'),
    import('../src/shell/tabBar'),
  ])

  /**
   * The clock stands until all has come that is under way, and what a page shows right after its first paint. Tells whether
   * there was something to wait for.
   */
  async function settle(): Promise<boolean> {
    for (let wasBusy = false; ; wasBusy = true) {
      await vi.dynamicImportSettled()
      await vi.advanceTimersByTimeAsync(0)
      if (!server.isBusy()) return wasBusy
    }
  }

  async function until<Fact>(fact: () => Fact): Promise<Fact> {
    for (let jumps = 0; ; jumps += 1) {
      await settle()
      try {
        return fact()
      } catch (failure) {
        if (jumps >= PATIENCE) throw failure
      }
      // It may have set something going, which may show only for a moment.
      if (await settle()) continue
      // The clock stands while a reply is held back, too: its time-out would come first.
      if (server.holds()) await new Promise(setImmediate)
      else vi.advanceTimersToNextTimer()
    }
  }

  /** The elements of open pages stand in the order in which these were opened. */
  const pageOnTop = (): Element | undefined => {
    const top = stack.topPage.value
    return top && root.querySelectorAll('[data-page]')[stack.alivePages.indexOf(top)]
  }

  function isShown(element: Element): boolean {
    const page = element.closest('[data-page]')
    if (page && page !== pageOnTop()) return false
    for (let at: Element | null = element; at && at !== root; at = at.parentElement) {
      if (at instanceof HTMLElement && (at.style.display === 'none' || at.style.visibility === 'hidden')) return false
    }
    return true
  }

  function shownText(within: Element): string {
    if (!isShown(within)) return ''
    if (within instanceof HTMLInputElement || within instanceof HTMLTextAreaElement) return within.value
    return plain([...within.childNodes].map((node) => (node instanceof Element ? shownText(node) : textIn(node))).join(' '))
  }

  const missing = (what: string): Error => new Error(`${what} is not there. On the screen:\n${shownText(root)}`)

  /** The part of the screen that takes taps: a question before a popup, a popup before the page and the tab bar. */
  function front(): Element {
    const question = [...root.querySelectorAll('[role=alertdialog]')].at(-1)
    if (question) return question
    if (feedback.currentMask.value || feedback.currentToast.value?.blocking) throw missing('A screen that takes taps')
    const popups = [...root.querySelectorAll<HTMLElement>('.van-popup')].filter(isShown)
    // One that is closing takes no tap, and lets none through.
    if (popups.some(({ className }) => className.includes('leave-active'))) throw missing('A screen that takes taps')
    return popups.toSorted((one, other) => Number(one.style.zIndex) - Number(other.style.zIndex)).at(-1) ?? root
  }

  /** The first that shows, or the one that stands closest to a text. */
  function first<Kind extends Element>(found: Kind[], what: string, near?: string): Kind {
    const shown = found.filter(isShown)
    if (near === undefined) {
      if (!shown[0]) throw missing(what)
      return shown[0]
    }
    const distances = new Map(shown.map((element) => [element, distance(element, near)]))
    const [nearest] = shown.toSorted((one, other) => distances.get(one)! - distances.get(other)!)
    if (!nearest || distances.get(nearest) === Infinity) throw missing(`${what} near "${near}"`)
    return nearest
  }

  function findTarget(name: string, near?: string): HTMLElement {
    const named = [...front().querySelectorAll<HTMLElement>('*')].filter((element) => isNamed(element, name))
    const controls = named.flatMap((element) => element.closest<HTMLElement>(CONTROL) ?? []).filter(isShown)
    // A row and the button in it may bear the same name: the inner one takes the tap.
    const inner = controls.filter((control) => !controls.some((other) => other !== control && control.contains(other)))
    // The label above a button of the same name is no control of anything.
    const live = inner.filter((control) => !(control instanceof HTMLLabelElement) || control.control)
    return first([live, inner, named].find(({ length }) => length) ?? [], `"${name}"`, near)
  }

  function findField(name: string, near?: string): Field {
    const fields = [...front().querySelectorAll<Field>('input, textarea')]
    return first(
      fields.filter((field) => namesOf(field).some((text) => withoutColon(text) === withoutColon(name))),
      `The field "${name}"`,
      near,
    )
  }

  async function reach(name: string, near?: string): Promise<HTMLElement> {
    const target = await until(() => {
      const found = findTarget(name, near)
      if (found.closest('button')?.disabled) throw missing(`An enabled "${name}"`)
      return found
    })
    touch(target)
    return target
  }

  async function startSession(as: string) {
    const [{ createToken, findMember }, session] = await Promise.all([import('../server/members'), import('../src/store/session')])
    const member = findMember(as)
    if (!member) throw new Error(`The stand-in knows no ${as}.`)
    session.startSession({ ...member, token: createToken(member) }, as)
    return member
  }

  const app = {
    /** Opens a page with its query, and with what `carry` sends beside it. */
    async open(path: PagePath, query?: object, ...gifts: Gift[]) {
      void (isTabPath(path) ? stack.switchTab(path) : stack.openPage(...([path, query, ...gifts] as PageTarget)))
      await app.shows(path)
    },

    /** Another account logs in, on the same server. */
    async logIn(as: string) {
      const [member, { useAppStore }, { firstTab }] = await Promise.all([
        startSession(as),
        import('../src/store'),
        import('../src/features/account/entry'),
      ])
      void stack.reLaunch(firstTab(member))
      await useAppStore().getCurrentRoleType()
    },

    /** Taps what bears this name or text; where several do, the one closest to the text `near`. */
    async tap(name: string, near?: string) {
      const target = await reach(name, near)
      target.click()
    },

    /** Two taps in quick succession, as of an impatient thumb. */
    async doubleTap(name: string, near?: string) {
      const target = await reach(name, near)
      target.click()
      target.click()
    },

    /** Has a code sent to a phone, past the puzzle, and reads it there; `near` tells which button where there are several. */
    async smsCode(near?: string) {
      await app.tap('获取验证码', near)
      const puzzle = await until(() => {
        const picture = front().querySelector<HTMLImageElement>('.verify-check img')
        if (!picture) throw missing('The puzzle')
        return picture.src
      })
      const gap = Number(/id="gap" transform="translate\((\d+)/.exec(await (await fetch(puzzle)).text())?.[1])
      const block = await until(() => front().querySelector<HTMLElement>('.verify-check .block')!)
      block.parentElement!.getBoundingClientRect = () => new DOMRect(0, 0, 320, 32)
      for (const type of ['pointerdown', 'pointermove', 'pointerup']) {
        block.dispatchEvent(new PointerEvent(type, { bubbles: true, clientX: gap + 30 }))
      }
      await until(() => expect(block.isConnected).toBe(false))
      const { latestCodes } = await import('../server/smsCodes')
      return latestCodes()[0]!.code
    },

    /** Fills the field with this label or placeholder. */
    async fill(name: string, value: string, near?: string) {
      const field = await app.type(name, value, near)
      field.blur()
    },

    /** The same on a phone that stays in the field when a button is tapped. */
    async type(name: string, value: string, near?: string) {
      const field = await until(() => {
        const found = findField(name, near)
        if (found.disabled) throw missing(`An enabled "${name}"`)
        return found
      })
      touch(field)
      field.focus()
      field.value = value
      field.dispatchEvent(new InputEvent('input', { bubbles: true }))
      field.dispatchEvent(new Event('change', { bubbles: true }))
      return field
    },

    /** Opens the sheet or the picker of a field or a button and chooses in it, level by level, until it closes. */
    async choose(name: string, ...entries: string[]) {
      const target = await reach(name)
      const below = front()
      target.click()
      await until(() => {
        if (front() === below) throw missing(`The sheet of "${name}"`)
      })
      for (const entry of entries) await app.tap(entry)
      root.querySelector<HTMLElement>('.van-picker__confirm')?.click()
      // A sheet with a search stays open for another choice.
      for (const end of root.querySelectorAll<HTMLElement>('.van-search__action button')) if (isShown(end)) end.click()
      await until(() => {
        if (front() !== below) throw missing('What lies below the sheet')
      })
    },

    /** Taps what opens the album, and picks pictures there; with a text beside the name, the one closest to it. */
    async pick(name: string | [name: string, near: string], ...pictures: File[]) {
      album.pictures = pictures
      const [tile, near] = typeof name === 'string' ? [name] : name
      await app.tap(tile, near)
      await until(() => expect(album.pictures).toEqual([]))
    },

    /** The tab is loaded anew: gives what `startApp` begins with then. The server begins afresh, too. */
    reload() {
      dispatchEvent(new Event('pagehide'))
      return stack.stackAddresses.value
    },

    /** The phone's own back key. */
    back: () => systemBack(() => {}),

    /** Scrolls down until the end of what is there comes into view. */
    scrollToEnd: () => view.show(isShown),

    /** Waits until the screen says this: a page, a toast or a question. */
    sees: (text: string) =>
      until(() => {
        if (!shownText(root).includes(text)) throw missing(`"${text}"`)
      }),

    /** Waits until the screen says this no more. */
    lacks: (text: string) =>
      until(() => {
        if (shownText(root).includes(text)) throw new Error(`"${text}" is still there.`)
      }),

    /** Waits until this page is on top and stands there; gives its query. */
    shows: (path: PagePath) =>
      until(() => {
        const top = stack.topPage.value
        if (top?.path !== path || !pageOnTop()?.querySelector('.page-body > *')) throw missing(path)
        return top.query
      }),

    /** What the screen says now, or a part of it. */
    text: (part?: string) => [...(part ? root.querySelectorAll(part) : [root])].map(shownText).join(' ').trim(),

    /** What the rows of the list say now. */
    rows: () => [...root.querySelectorAll('.paged-row')].filter(isShown).map(shownText),

    /** What a field holds now. */
    value: (name: string, near?: string) => findField(name, near).value,

    /** The commands that the app has sent since it started. */
    sent: server.sent,

    /** What went out with each of them the last time, as it was written. */
    bodies: server.bodies,

    /** Keeps back what the server answers to a command or to files, until the returned function is called. */
    hold: server.hold,

    /** The server answers a command or files with this instead, or the connection breaks, until the returned function is called. */
    disturb: server.disturb,

    /** The server carries out the next command of this name, but its reply never arrives. */
    lose: server.lose,

    /** From now on the server writes numbers as text and leaves out what is empty, in replies and in the auction hall's news. */
    writeTexts: server.writeTexts,

    /** The lines to the auction hall break. */
    cutLines: lines.cut,

    /** Lets time pass, for what must not happen in it. */
    async pass(milliseconds: number) {
      await settle()
      // In steps, so that replies come in their time.
      const step = Math.max(1000, milliseconds / 60)
      for (let rest = milliseconds; rest > 0; rest -= step) {
        await vi.advanceTimersByTimeAsync(Math.min(rest, step))
        await settle()
      }
    },

    /** Waits for any other fact: `await app.until(() => expect(app.rows()).toHaveLength(3))`. */
    until,
  }

  if (mobile && pages) await startSession(mobile)
  await prepare()
  const shell = createShell()
  onTestFinished(() => {
    shell.unmount()
    vi.useRealTimers()
    vi.unstubAllGlobals()
    expect(complaints).toEqual([])
  })
  shell.mount(root)
  launch()
  if (pages) void stack.restorePages(pages.map((page) => readAddress(page)!))
  else if (mobile) await app.logIn(mobile)
  else void stack.reLaunch('pages/Login/index')
  return app
}

/** A picture from the album. */
export const photo = (name: string): File => new File([name], `${name}.jpg`, { type: 'image/jpeg' })

const touch = (target: Element) => void target.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))

const plain = (text: string): string => text.replaceAll(/\s+/g, ' ').trim()

const withoutColon = (text: string): string => plain(text).replace(/[：:]$/, '')

const textOf = (word: unknown): string => (word instanceof Error ? (word.stack ?? word.message) : String(word))

const textIn = (node: Node): string => (node instanceof Text ? node.data : '')

const isNamed = (element: Element, name: string): boolean =>
  element.getAttribute('aria-label') === name ||
  plain([...element.childNodes].map(textIn).join('')) === name ||
  (element.matches(CONTROL) && plain(element.textContent) === name)

const namesOf = (field: Field): string[] => [
  field.getAttribute('aria-label') ?? '',
  field.placeholder,
  ...[...(field.labels ?? [])].map((label) => label.textContent),
]

/** How many parts lie between the element and the smallest one that holds both it and the text. */
function distance(element: Element, text: string): number {
  let steps = 0
  for (let at: Element | null = element; at; at = at.parentElement) {
    if (plain(at.textContent).includes(text)) return steps
    steps += 1
  }
  return Infinity
}
