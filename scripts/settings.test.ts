import { expect, it } from 'vitest'
import { hasOwnKey } from './settings.mjs'

it.each([
  ['qulan-dev-2026', false],
  // What is left of ab#cdefgh12345 without quotes.
  ['ab', false],
  ['ab#cdefgh12345', true],
])('passwords under the key %s can be for users: %s', (key, can) => expect(hasOwnKey({ VITE_CIPHER_KEY: key })).toBe(can))
