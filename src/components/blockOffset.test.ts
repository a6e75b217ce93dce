import { expect, test } from 'vitest'
import { blockOffset } from './blockOffset'

test.each([
  ['left of the track', 5, 0],
  ['inside the first 30 px', 55, 0],
  ['on the track', 155.4, 100],
  ['past the right end', 900, 259],
])('a finger %s', (_, pointer, offset) => {
  expect(blockOffset(pointer, { left: 25.5, width: 320 })).toBe(offset)
})
