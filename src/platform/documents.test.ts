// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { plainName } from './documents'

it.each([
  ['营业执照.pdf', '营业执照.pdf'],
  ['../../databases/session.db', 'session.db'],
  ['C:\\合同\\..\\..', 'file'],
  ['..', 'file'],
  ['', 'file'],
])('a file called "%s" is saved as "%s"', (name, saved) => expect(plainName(name)).toBe(saved))
