import { fileURLToPath } from 'node:url'
import { loadEnv, runnerImport, type Connect, type Plugin } from 'vite'
import { accounts } from './accounts.ts'
import type * as standInServer from './index'

type StandIn = typeof standInServer

const entry = fileURLToPath(new URL('./index.ts', import.meta.url))

/** Answers the platform server's addresses in the process that serves the app. */
export function standIn(): Plugin {
  const answerWith =
    (load: () => Promise<StandIn>): Connect.NextHandleFunction =>
    (request, response, next) =>
      void load()
        .then(({ answer }) => answer(request, response, next))
        .catch(next)

  let hasMap = false
  return {
    name: 'stand-in',
    configResolved({ mode, envDir }) {
      const { VITE_CIPHER_KEY, VITE_MAP_KEY } = loadEnv(mode, envDir || process.cwd())
      // The server must hold the key that the app enciphers passwords with.
      process.env.VITE_CIPHER_KEY ??= VITE_CIPHER_KEY
      hasMap = Boolean(VITE_MAP_KEY)
    },
    configureServer(server) {
      server.middlewares.use(answerWith(() => server.ssrLoadModule(entry) as Promise<StandIn>))
      const printUrls = server.printUrls.bind(server)
      server.printUrls = () => {
        printUrls()
        server.config.logger.info('\n' + accounts())
        if (!hasMap) server.config.logger.info('  未设置 VITE_MAP_KEY：地图上只有开发服务器的几个地点')
      }
    },
    configurePreviewServer(server) {
      const { alias } = server.config.resolve
      const loaded = runnerImport<StandIn>(entry, { resolve: { alias } }).then(({ module }) => module)
      server.middlewares.use(answerWith(() => loaded))
    },
  }
}
