import { expect, test } from 'vitest'
import { pagePaths } from './pageTable'

test('the page table names all pages, and nothing else', () => {
  const files = Object.keys(import.meta.glob('../pages/**/*.vue')).map((file) => file.slice('../'.length, -'.vue'.length))
  expect(files.toSorted()).toEqual(pagePaths.toSorted())
})
