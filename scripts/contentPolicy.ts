import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

const origin = (address = '') => address && new URL(address).origin

/** What the app may run and load. It stands in the page itself, so that it holds in a phone's shell too. */
export function contentPolicy(): Plugin {
  let settings: Record<string, string> = {}

  function writePolicy(html: string): string {
    const { DEV, VITE_SERVER = '', VITE_SOCKET, VITE_APP_STORE_LOOKUP, VITE_MAP_SERVICE } = settings
    const server = origin(VITE_SERVER)
    const reached = [
      server,
      origin(VITE_SOCKET || VITE_SERVER.replace(/^http/, 'ws')),
      origin(VITE_APP_STORE_LOOKUP),
      origin(VITE_MAP_SERVICE),
    ]
    const scripts = [...html.matchAll(/<script>(.*?)<\/script>/gs)].map(
      ([, script = '']) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
    )
    return [
      `default-src 'self'`,
      `script-src 'self' ${scripts.join(' ')}`,
      `style-src 'self' 'unsafe-inline'`,
      // Listings and articles show pictures from wherever their authors keep them.
      `img-src 'self' data: blob: https: ${server}`,
      `media-src 'self' https: ${server}`,
      `connect-src 'self' blob: ${reached.join(' ')}`,
      // Web pages of others, in frames that know nothing of the app.
      `frame-src http: https:`,
      `object-src 'none'`,
      // By a worker the page finds the development server again, once that has restarted.
      ...(DEV ? [`worker-src 'self' blob:`] : []),
      `base-uri 'none'`,
      `form-action 'none'`,
    ]
      .map((rule) => rule.trim().replace(/ +/g, ' '))
      .join('; ')
  }

  return {
    name: 'content-policy',
    enforce: 'post',
    configResolved({ env }) {
      settings = env
    },
    transformIndexHtml: {
      order: 'post',
      handler: (html) =>
        html.replace(
          /<meta charset.*?>/i,
          (charset) => `${charset}\n    <meta http-equiv="Content-Security-Policy" content="${writePolicy(html)}" />`,
        ),
    },
  }
}
