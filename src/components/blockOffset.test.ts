import { expect, test } from 'vitest'
import { blockOffset } from './blockOffset'

test.each([
  ['left of the track', 5, 0],
  ['inside the first 30 px', 55, 0],
  ['on the track', 155.4, 100],
  ['past the right end', 900, 259],
  ['on the track of a small screen', 155.4, 111, 296],
])('a finger %s', (_, pointer, offset, width = 320) => {
  expect(blockOffset(pointer, { left: 25.5, width })).toBe(offset)
})
