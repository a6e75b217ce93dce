import type { IncomingMessage, ServerResponse } from 'node:http'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { preview, type PreviewServer } from 'vite'
import type { Browser, Page } from 'playwright-core'
import { openBrowser, openPhone } from './browser.mjs'
import type { PagePath } from '../src/shell/pageTable'

type Phone = Awaited<ReturnType<typeof openPhone>>

/**
 * The built app with a stand-in server of its own, for the tests of one file. Every phone that a test opens must have
 * left the console clean.
 */
export function openApp(): {
  phone: (mobile?: string, query?: string) => Promise<Phone>
  address: () => string
  /**
   * The server does what it is asked to, but where that changes something the connection closes without a reply, until the
   * returned function is called: it tells how many such commands came.
   */
  loseReplies: () => () => number
} {
  let server: PreviewServer
  let browser: Browser
  const phones: Phone[] = []
  const address = () => server.resolvedUrls?.local[0] ?? ''

  beforeAll(async () => {
    ;[server, browser] = await Promise.all([
      preview({ logLevel: 'warn', build: { outDir: '.journeys' }, preview: { port: 20_000 + Math.floor(Math.random() * 20_000) } }),
      openBrowser(),
    ])
  })
  afterEach(async () => {
    const complaints = phones.flatMap((phone) => phone.complaints)
    await Promise.all(phones.splice(0).map((phone) => phone.context().close()))
    expect(complaints).toEqual([])
  })
  afterAll(async () => {
    await browser.close()
    await server.close()
  })

  return {
    address,
    loseReplies() {
      let count = 0
      const lose = (request: IncomingMessage, response: ServerResponse) => {
        if (request.headers['x-connection'] !== 'close') return
        count += 1
        response.end = () => (request.socket.destroy(), response)
      }
      server.httpServer.prependListener('request', lose)
      return () => {
        server.httpServer.off('request', lose)
        return count
      }
    },
    async phone(mobile, query = '') {
      const phone = await openPhone(browser, address() + query, mobile)
      phones.push(phone)
      return phone
    },
  }
}

/** Waits until this page has slid in on top and the browser has arrived there: it takes no other address while it travels. */
export async function arrive(phone: Page, page: PagePath): Promise<void> {
  await phone.locator(`[data-page="${page}"]:not(.arriving)`).locator('visible=true').waitFor()
  await phone.waitForURL(({ hash }) => hash.split('?')[0] === `#/${page}`)
}

/** Opens a page by its address, as a link from outside does. */
export async function open(phone: Page, page: PagePath, query = ''): Promise<void> {
  await phone.evaluate((hash) => (location.hash = hash), `/${page}${query}`)
  await arrive(phone, page)
}
