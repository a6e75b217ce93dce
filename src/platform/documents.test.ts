// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { plainName, shownName } from './documents'

it.each([
  ['营业执照.pdf', '营业执照.pdf'],
  ['../../databases/session.db', 'session.db'],
  ['C:\\合同\\..\\..', 'file'],
  ['..', 'file'],
  ['', 'file'],
])('a file called "%s" is saved as "%s"', (name, saved) => expect(plainName(name)).toBe(saved))

const stored = 'https://files.example.com/2026'
it.each([
  ['发票.PDF', `${stored}/7`, '发票.PDF'],
  ['', `${stored}/%E5%8F%91%E7%A5%A8.pdf?sign=a/b`, '发票.pdf'],
  ['0042', `${stored}/100%.pdf`, '100%.pdf'],
  ['contract.apk', `${stored}/7`, undefined],
  ['合同.pdf.apk', `${stored}/contract.apk`, undefined],
  ['采购合同.html', `${stored}/采购合同.html`, undefined],
])('of "%s" at %s, a phone opens %s', (name, address, shown) => expect(shownName(address, name)).toBe(shown))
