import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'

const inMemory = '{src,tests}/**/*.page.test.ts'

/** A busy machine is slow, and no reason to fail. */
const patient = { testTimeout: 300_000, hookTimeout: 300_000 }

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
          ...patient,
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          exclude: [inMemory],
          globalSetup: 'tests/build.ts',
          ...patient,
          // A browser is several processes. They begin when the other tests have ended.
          maxWorkers: '50%',
          sequence: { groupOrder: 1 },
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
})
