// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { nameIn, plainName } from './documents'

it.each([
  ['营业执照.pdf', '营业执照.pdf'],
  ['../../databases/session.db', 'session.db'],
  ['C:\\合同\\..\\..', 'file'],
  ['..', 'file'],
  ['', 'file'],
])('a file called "%s" is saved as "%s"', (name, saved) => expect(plainName(name)).toBe(saved))

it('a file without a name bears that of its address', () => {
  expect(plainName(nameIn('https://files.example.com/2026/%E5%8F%91%E7%A5%A8.pdf?sign=a/b'))).toBe('发票.pdf')
  expect(plainName(nameIn('https://files.example.com/100%.pdf'))).toBe('100%.pdf')
})
