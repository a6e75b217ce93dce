import { readdirSync, readFileSync } from 'node:fs'
import postcss, { type AtRule, type Declaration, type Rule } from 'postcss'
import { expect, test } from 'vitest'
import { OLDEST_WEB_VIEW } from '../capacitor.config'

const BUILT = '.journeys'

/** Where these are unknown, nothing is lost but a finer look. */
const finerLook = [
  'outline',
  'scrollbar-width',
  'text-wrap',
  'field-sizing',
  'overscroll-behavior',
  '-webkit-touch-callout',
  ':marker',
  ':focus-visible',
  // The kit writes it with its older name, too.
  'mask',
  // The data errs: this has long been known.
  'background: padding-box',
]
/** Calls with the names of newer ones. */
const ownCalls = ['isValid']

/** What the data does not tell apart. */
const newerValues = [
  { property: 'contain-intrinsic-size', value: /auto/ },
  // Known, but what it has hidden stays blank.
  { property: 'content-visibility', value: /./ },
]

/** What browsers know, and since which version. */
interface Support {
  version_added: string | false
  prefix?: string
  flags?: unknown
  alternative_name?: string
}
interface Feature {
  __compat?: { support: { chrome?: Support | Support[] } }
}
type Identifier = Record<string, Feature>
const browserData = JSON.parse(readFileSync('node_modules/@mdn/browser-compat-data/data.json', 'utf8')) as {
  css: Record<'properties' | 'selectors' | 'types', Identifier>
  api: Record<string, Identifier>
  javascript: { builtins: Record<string, Identifier> }
}
const { css, api, javascript } = browserData

const supportOf = ({ __compat: told }: Feature) => told && [told.support.chrome ?? []].flat()
const isKnown = (feature: Feature): boolean =>
  (supportOf(feature) ?? []).some(
    ({ version_added: since, prefix, flags, alternative_name: other }) => !prefix && !flags && !other && Number.parseFloat(String(since)) <= OLDEST_WEB_VIEW,
  )
const isNewer = (feature?: Feature): boolean => feature !== undefined && supportOf(feature) !== undefined && !isKnown(feature)
const named = (features: object | undefined, name: string) => (features as Identifier | undefined)?.[name]

function newInDeclaration({ prop, value }: Declaration): string[] {
  const property = named(css.properties, prop)
  const words = [...value.matchAll(/[a-z][a-z-]*/g)].map(([word]) => word)
  const functions = [...value.matchAll(/([a-z-]+)\(/g)].map(([, name = '']) => name)
  return [
    ...(isNewer(property) ? [prop] : []),
    ...words.filter((word) => isNewer(named(property, word))).map((word) => `${prop}: ${word}`),
    ...functions.filter((name) => isNewer(named(css.types, name)) || isNewer(named(named(css.types, 'color'), name))).map((name) => `${name}()`),
    ...newerValues.filter((newer) => newer.property === prop && newer.value.test(value)).map(() => `${prop}: ${value}`),
  ]
}

/** Where it can, the build writes a second rule for web views that know `:is` by its older name only. */
const hasOlderTwin = (rule: Rule): boolean => {
  const before = rule.prev()
  return before?.type === 'rule' && before.selector.includes(':-webkit-any(')
}

const newInSelector = (rule: Rule): string[] =>
  [...rule.selector.matchAll(/:([a-z-]+)/g)].filter(([, name = '']) => isNewer(named(css.selectors, name)) && !(name === 'is' && hasOlderTwin(rule))).map(([name]) => name)

/** In `@supports` the page has said what it does without. */
const isGuarded = ({ parent }: postcss.Node): boolean =>
  parent !== undefined && ((parent.type === 'atrule' && (parent as AtRule).name === 'supports') || isGuarded(parent as postcss.Node))

test('the styles ask for nothing that the oldest web view does not know', () => {
  const files = readdirSync(`${BUILT}/assets`).filter((name) => name.endsWith('.css'))
  const inPage = [...readFileSync(`${BUILT}/index.html`, 'utf8').matchAll(/<style>(.*?)<\/style>/gs)].map(([, text = '']) => text)
  const newer = new Set<string>()
  for (const sheet of [...inPage, ...files.map((name) => readFileSync(`${BUILT}/assets/${name}`, 'utf8'))]) {
    const tell = (names: string[], rule?: postcss.Node) => {
      for (const name of names) if (!finerLook.includes(name) && !finerLook.includes(name.split(': ')[0]!)) newer.add(`${name}   in   ${(rule as Rule).selector}`)
    }
    postcss.parse(sheet).walk((node) => {
      if (isGuarded(node)) return
      if (node.type === 'rule') tell(newInSelector(node), node)
      if (node.type === 'decl') tell(newInDeclaration(node), node.parent as Rule)
    })
  }
  expect([...newer]).toEqual([])
})

test('the app calls nothing that the oldest web view does not have', () => {
  const members = Object.values(api).flatMap((type) => Object.entries(type as Identifier).map(([name, member]) => [name.replace('_static', ''), member as Feature] as const))
  const known = new Set([...ownCalls, ...members.filter(([, member]) => isKnown(member)).map(([name]) => name)])
  // What the language itself has gained since comes with the app.
  for (const type of Object.values(javascript.builtins ?? {})) for (const name of Object.keys(type)) known.add(name.replace('_static', ''))
  // Short names are those of too many other things.
  const newer = new Set(members.map(([name]) => name).filter((name) => /[a-z][A-Z]/.test(name) && !known.has(name)))
  const called = readdirSync(`${BUILT}/assets`)
    .filter((name) => name.endsWith('.js') && !name.startsWith('olderPhone'))
    .flatMap((name) => [...readFileSync(`${BUILT}/assets/${name}`, 'utf8').matchAll(/.{0,40}\.(\w+)\(/g)])
    .filter(([, name = '']) => newer.has(name))
  expect(called.map(([text]) => text)).toEqual([])
})
