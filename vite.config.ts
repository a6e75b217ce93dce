import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig, type Plugin } from 'vite'
import { standIn } from './server/plugin.ts'

const file = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The kit's icon font weighs more than a page; its few icons that show are drawn in a stylesheet of our own. */
const ownKitIcons: Plugin = {
  name: 'own-kit-icons',
  enforce: 'pre',
  resolveId: (source, importer) =>
    source.endsWith('/icon/index.css') && importer?.includes('vant') ? file('./src/shell/kit-icons.css') : undefined,
}

export default defineConfig({
  plugins: [ownKitIcons, vue(), Components({ dirs: [], dts: false, resolvers: [VantResolver()] }), standIn()],
  resolve: { alias: { '@': file('./src') } },
  // Its styles must come through the plugins above.
  optimizeDeps: { exclude: ['vant'] },
  build: { target: 'es2022', chunkSizeWarningLimit: 900 },
  server: { port: 5173 },
})
