import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'

const inMemory = '{src,tests}/**/*.page.test.ts'

export default defineConfig({
  plugins: [vue()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    projects: [
      { extends: true, test: { name: 'unit', include: ['{src,server}/**/*.test.ts'], exclude: [inMemory] } },
      {
        extends: true,
        plugins: [Components({ dirs: [], dts: false, resolvers: [VantResolver({ importStyle: false })] })],
        test: {
          name: 'pages',
          include: [inMemory],
          environment: 'happy-dom',
          // Each test starts the app afresh by itself.
          isolate: false,
          env: { NODE_ENV: 'development' },
          testTimeout: 60_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          exclude: [inMemory],
          globalSetup: 'tests/build.ts',
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
