import { expect, it } from 'vitest'
import { removedIds, useRows } from './useRows'

interface Price {
  id?: number
  breed: string
  range: { min: string }
}

const stored = (id: number): Price => ({ id, breed: `料${id}`, range: { min: String(id) } })
const start = () => {
  const rows = useRows<Price>(() => ({ breed: '', range: { min: '' } }))
  rows.list = [1, 2, 3, 4].map(stored)
  return rows
}

it('copies a row to the end, unstored and with values of its own', () => {
  const rows = start()
  rows.copy(rows.list[1]!)
  const copy = rows.list[4]!
  copy.range.min = '99'
  expect(copy).toEqual({ breed: '料2', range: { min: '99' } })
  expect(rows.list[1]).toEqual(stored(2))
})

it('has the stored rows deleted that were taken out', () => {
  const rows = start()
  rows.add()
  const [first, second, , , fresh] = rows.list as [Price, Price, Price, Price, Price]
  rows.remove(second)
  rows.remove(first, fresh)
  expect(removedIds([1, 2, 3, 4].map(stored), rows.list)).toEqual([1, 2])
})

it('knows a row by its own key wherever it stands', () => {
  const rows = start()
  const keys = rows.list.map(rows.keyOf)
  rows.remove(rows.list[0]!)
  rows.copy(rows.list[0]!)
  expect(rows.list.map(rows.keyOf)).toEqual([...keys.slice(1), expect.any(Number)])
  expect(new Set([...keys, ...rows.list.map(rows.keyOf)]).size).toBe(5)
})

it('enters each part of a divided row as itself, also when it has them already', () => {
  const rows = useRows<Price>()
  const parts = ['合格', '油污料'].map((breed) => ({ ...stored(1), breed }))
  rows.enter(parts)
  rows.enter(parts)
  expect(rows.list).toEqual(parts)
})
