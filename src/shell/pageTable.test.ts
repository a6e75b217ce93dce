import { expect, test } from 'vitest'
import { isPagePath } from './pageTable'

test('every page that is built stands in the page table, or nothing could open it', () => {
  const files = Object.keys(import.meta.glob('../pages/**/*.vue')).map((file) => file.slice('../'.length, -'.vue'.length))
  expect(files.length).toBeGreaterThan(0)
  expect(files.filter((path) => !isPagePath(path))).toEqual([])
})
