// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { openDocument, openLink, plainName, shownName } from './documents'
import { phoneAddress } from './open'

/**
 * `vi.mock` is moved above the imports, so what its factories use has to be hoisted with it.
 */
const opened = vi.hoisted((): string[] => [])
/**
 * One object that stands for the whole module: a test that sets `onPhone` changes it for the tests
 * after it too.
 */
const device = vi.hoisted(() => ({ onPhone: true }))
vi.mock('./device', () => device)
vi.mock('./open', async (original) => ({ ...(await original<object>()), openBrowser: (address: string) => opened.push(address) }))

// The third name ends in `..` after the last backslash; without its leading dots nothing is left,
// hence `file`.
it.each([
  ['营业执照.pdf', '营业执照.pdf'],
  ['../../databases/session.db', 'session.db'],
  ['C:\\合同\\..\\..', 'file'],
  ['..', 'file'],
  ['', 'file'],
])('a file called "%s" is saved as "%s"', (name, saved) => expect(plainName(name)).toBe(saved))

const stored = 'https://files.example.com/2026'
// The given name comes first, then the address. `0042` has no known ending, so the address
// decides, and `100%.pdf`, which cannot be decoded, is taken as it stands. `contract.apk.jsp`
// loses `.jsp`, and the `.apk` that remains is refused.
it.each([
  ['发票.PDF', `${stored}/7`, '发票.PDF'],
  ['', `${stored}/%E5%8F%91%E7%A5%A8.pdf?sign=a/b`, '发票.pdf'],
  ['0042', `${stored}/100%.pdf`, '100%.pdf'],
  ['', `${stored}/7`, '7.pdf'],
  ['发票', `${stored}/7`, '发票.pdf'],
  ['', `${stored}/invoice.do?id=7`, 'invoice.pdf'],
  ['发票', `${stored}/print.ACTION`, '发票.pdf'],
  ['', `${stored}/contract.apk.jsp`, undefined],
  ['contract.apk', `${stored}/7`, undefined],
  ['合同.pdf.apk', `${stored}/contract.apk`, undefined],
  ['采购合同.html', `${stored}/采购合同.html`, undefined],
])('of "%s" at %s, a phone opens %s', (name, address, shown) => expect(shownName(address, name)).toBe(shown))

it('a link that others wrote leaves the app, and never leads into it', async () => {
  const outside = 'https://news.example.com/1'
  for (const link of [`${location.origin}/#/pages/Home/Setting`, 'tel:110', outside]) await openLink(link)
  expect(opened).toEqual([outside])
})

it('a browser saves no program that others have stored', async () => {
  device.onPhone = false
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  // The rejection is a bare text for the user, not an `Error`.
  await expect(openLink('/files/7/contract.apk')).rejects.toBe('仅支持打开文档和图片')
  await openDocument({ path: '/files/7/contract.pdf' })
  // Once for both calls: the refused package never got as far as a click.
  expect(click).toHaveBeenCalledOnce()
})

it('a phone number that others wrote is dialled, and no code for the phone', () => {
  expect(phoneAddress('**21*139 1234 5678#')).toBe('tel:2113912345678')
})
