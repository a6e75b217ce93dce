import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { declaredTypes } from './scripts/declaredTypes.ts'

const inMemory = '{src,tests}/**/*.page.test.ts'

export default defineConfig({
  plugins: [declaredTypes(), vue()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    // A busy machine is slow, and no reason to fail.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    // More at once take longer: each has the whole app to load, and a browser is several processes.
    pool: 'threads',
    maxWorkers: '40%',
    projects: [
      { extends: true, test: { name: 'unit', include: ['{src,server,scripts}/**/*.test.ts'], exclude: [inMemory] } },
      {
        extends: true,
        plugins: [Components({ dirs: [], dts: false, resolvers: [VantResolver({ importStyle: false })] })],
        test: {
          name: 'pages',
          include: [inMemory],
          environment: 'happy-dom',
          // Each test starts the app afresh by itself.
          isolate: false,
          env: { NODE_ENV: 'development', LEAN_REPLIES: 'true' },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          exclude: [inMemory],
          globalSetup: 'tests/build.ts',
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
})
