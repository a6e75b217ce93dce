import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig, type Plugin, type Rolldown } from 'vite'
import { OLDEST_WEB_VIEW } from './capacitor.config.ts'
import { contentPolicy } from './scripts/contentPolicy.ts'
import { declaredTypes } from './scripts/declaredTypes.ts'
import { lacking } from './scripts/settings.mjs'
import { standIn } from './server/plugin.ts'

const file = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** Each control from its own folder of the kit: through the kit's index, every page would need every control. */
function kitControl(name: string) {
  const control = VantResolver().resolve(name)
  return control?.sideEffects && { ...control, from: control.sideEffects.replace('/style/index', '') }
}

/** The kit's icon font weighs more than a page; its few icons that show are drawn in a stylesheet of our own. */
const ownKitIcons: Plugin = {
  name: 'own-kit-icons',
  enforce: 'pre',
  resolveId: (source, importer) =>
    source.endsWith('/icon/index.css') && importer?.includes('vant') ? file('./src/shell/kit-icons.css') : undefined,
}

/**
 * The first stylesheet stands in the page itself: one request less until the first paint. Nothing may ask for it as a file,
 * too: it would come again, behind the styles of all pages, and outdo them.
 */
const firstPaint: Plugin = {
  name: 'first-paint',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]*href="\/([^"]+)"[^>]*>/g, (link, name: string) => {
        const sheet = bundle[name]
        if (sheet?.type !== 'asset') return link
        delete bundle[name]
        for (const file of Object.values(bundle)) if (file.type === 'chunk') file.viteMetadata?.importedCss.delete(name)
        return `<style>${String(sheet.source).trim()}</style>`
      }),
  },
}

const asksForSettings: Plugin = {
  name: 'asks-for-settings',
  apply: 'build',
  configResolved({ env, logger }) {
    const text = lacking(env)
    if (text) logger.warn(text)
  },
}

const firstTabModules = new Set<string>()

/** The tab that most users see first comes in one file, with nothing in it that only other pages need. */
const firstTab: Rolldown.CodeSplittingNameFunction = (id, modules) => {
  const add = (module: string) => {
    if (firstTabModules.has(module)) return
    firstTabModules.add(module)
    modules.getModuleInfo(module)?.importedIds.forEach(add)
  }
  add(file('./src/pages/Home/index.vue'))
  return firstTabModules.has(id) ? 'home' : null
}

export default defineConfig({
  plugins: [
    declaredTypes(),
    ownKitIcons,
    vue(),
    Components({ dirs: [], dts: false, resolvers: [kitControl] }),
    standIn(),
    firstPaint,
    contentPolicy(),
    asksForSettings,
  ],
  resolve: { alias: { '@': file('./src') } },
  // Its styles must come through the plugins above.
  optimizeDeps: { exclude: ['vant'] },
  // The control kit and the app's own components all have a setup.
  define: { __VUE_OPTIONS_API__: 'false', 'import.meta.env.OLDEST_WEB_VIEW': OLDEST_WEB_VIEW },
  build: {
    target: [`chrome${OLDEST_WEB_VIEW}`, 'safari14'],
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 2 },
            { name: firstTab, debugName: 'home', priority: 1 },
            { name: 'shared', minShareCount: 2 },
          ],
        },
      },
    },
  },
  server: { port: 5173 },
})
