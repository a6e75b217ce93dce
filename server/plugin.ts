import type { Server } from 'node:http'
import { fileURLToPath } from 'node:url'
import { loadEnv, runnerImport, type Connect, type Plugin, type ViteDevServer } from 'vite'
import { WebSocketServer } from 'ws'
import { accounts } from './accounts.ts'
import type * as standInServer from './index'
import { operator } from './operator.ts'

type StandIn = typeof standInServer

const entry = fileURLToPath(new URL('./index.ts', import.meta.url))

/** The auction hall's live line, on the port of the app. */
function openHall(server: ViteDevServer['httpServer'], load: () => Promise<StandIn>): void {
  const lines = new WebSocketServer({ noServer: true })
  const upgrades = server as Server | null
  upgrades?.on('upgrade', (request, socket, head) => {
    // Any web page can knock here, with a path that is none or a message that is too long.
    const [path, query] = (request.url ?? '').split('?')
    if (path !== '/platform/api/auction/hall') return
    void load().then(({ enterHall }) =>
      lines.handleUpgrade(request, socket, head, (line) => {
        line.on('error', () => line.terminate())
        const visit = enterHall(new URLSearchParams(query).get('userId') ?? '', (text) => line.send(text))
        if (!visit) return line.close()
        line.on('message', (data) => visit.hear(String(data)))
        line.on('close', visit.leave)
      }),
    )
  })
}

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
    config(_, { mode, command, isPreview }) {
      if (command !== 'serve' || isPreview) return
      const named = loadEnv(mode, process.cwd())
      const unnamed = Object.entries(operator).filter(([name]) => !named[name])
      return { define: Object.fromEntries(unnamed.map(([name, value]) => [`import.meta.env.${name}`, JSON.stringify(value)])) }
    },
    configResolved({ mode, envDir }) {
      const { VITE_CIPHER_KEY, VITE_MAP_KEY } = loadEnv(mode, envDir || process.cwd())
      // The server must hold the key that the app enciphers passwords with.
      process.env.VITE_CIPHER_KEY ??= VITE_CIPHER_KEY
      hasMap = Boolean(VITE_MAP_KEY)
    },
    configureServer(server) {
      const load = () => server.ssrLoadModule(entry) as Promise<StandIn>
      server.middlewares.use(answerWith(load))
      openHall(server.httpServer, load)
      const printUrls = server.printUrls.bind(server)
      server.printUrls = () => {
        printUrls()
        server.config.logger.info('\n' + accounts())
        if (!hasMap) server.config.logger.info('  未设置 VITE_MAP_KEY：地图上只有开发服务器的几个地点')
      }
    },
    /** Loaded again in part, it would hold its seeds twice: after a change it starts afresh. */
    hotUpdate({ modules }) {
      if (this.environment.name === 'ssr' && modules.length) this.environment.moduleGraph.invalidateAll()
    },
    configurePreviewServer(server) {
      const { alias } = server.config.resolve
      const loaded = runnerImport<StandIn>(entry, { resolve: { alias } }).then(({ module }) => module)
      server.middlewares.use(answerWith(() => loaded))
      openHall(server.httpServer, () => loaded)
    },
  }
}
