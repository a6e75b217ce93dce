/*
 * Reads the source of the Vue pages to hold the table to the files in both directions, and fails a
 * pageQuery() call that names another page or none.
 */
import { expect, test } from 'vitest'
import { pagePaths } from './pageTable'

const pages = import.meta.glob<string>('../pages/**/*.vue', { query: '?raw', import: 'default', eager: true })
const pathOf = (file: string) => file.slice('../'.length, -'.vue'.length)

test('the page table names all pages, and nothing else', () => {
  expect(Object.keys(pages).map(pathOf).toSorted()).toEqual(pagePaths.toSorted())
})

test('a page reads its own query, not that of another', () => {
  for (const [file, text] of Object.entries(pages)) {
    for (const [, named] of text.matchAll(/pageQuery(?:<'(.*?)'>)?\(\)/g)) expect(named).toBe(pathOf(file))
  }
})
