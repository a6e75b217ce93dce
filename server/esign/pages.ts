// The pages of the e-signature service itself, which open outside the app. Only who is sent an address can open it.
import { randomBytes } from 'node:crypto'
import type { ServedFile } from '../files'
import { Refusal } from '../handler'
import { webPage } from '../webPages'

/**
 * A page is kept in memory with its buttons as closures, so it is gone after a restart.
 */
interface ServicePage {
  title: string
  lines: string[]
  /** Each does its work and says what came of it. */
  buttons: Record<string, () => string>
}

const pages = new Map<string, ServicePage>()

export function publishPage(page: ServicePage): string {
  // Nine random bytes make twelve signs without padding, all of them signs that the pattern in
  // servicePages accepts.
  const key = randomBytes(9).toString('base64url')
  pages.set(key, page)
  return `/e-sign/${key}`
}

const draw = (title: string, lines: string[], more = ''): ServedFile => ({
  type: 'text/html; charset=utf-8',
  body: webPage(title, lines.map((line) => `<p>${line.replaceAll('<', '&lt;')}</p>`).join('') + more),
})

function press(key: string, { title, buttons }: ServicePage, button: string): ServedFile {
  try {
    // The work comes before the deletion: if it refuses, the page stays and can be used again.
    // Once it succeeds, the address is used up.
    const said = buttons[button]!()
    pages.delete(key)
    return draw(said, ['请返回渠岚查看。'])
  } catch (error) {
    // A refusal is shown to the reader under the page's title; any other error goes on to the
    // caller.
    if (error instanceof Refusal) return draw(title, [error.mess])
    throw error
  }
}

export function servicePages(method: string | undefined, pathname: string): ServedFile | undefined {
  // "/e-sign/abc/x" gives the key abc and the button x. Any other path gives no key, and undefined
  // tells the caller that the request is not for these pages.
  const [, key, button] = /^\/e-sign\/([\w-]+)(?:\/(.+))?$/.exec(pathname) ?? []
  if (!key) return undefined
  const page = pages.get(key)
  if (!page) return draw('链接已失效', ['已经完成，或不再需要。请返回渠岚查看。'])
  // The labels are Chinese and arrive percent-encoded, so they are decoded before they are
  // compared.
  const pressed = decodeURIComponent(button ?? '')
  // Only a POST presses a button; opening the same address otherwise just draws the page.
  if (method === 'POST' && pressed in page.buttons) return press(key, page, pressed)
  const forms = Object.keys(page.buttons).map(
    (label) =>
      `<form method="post" action="/e-sign/${key}/${label}"><button style="width:100%;height:48px;margin-top:12px;border:0;border-radius:8px;background:#3899f2;color:#fff;font-size:17px">${label}</button></form>`,
  )
  return draw(page.title, page.lines, forms.join(''))
}
