import { expect, it } from 'vitest'
import { getLabelName, getLabelValue, isEmpty, optionList, pickProperty } from './lookup'

const grades = optionList(['重废', 1], ['中废', 2], ['统料', 2])

it.each([
  ['a code', getLabelName(1, grades), '重废'],
  ['a code that two rows have: the last one', getLabelName(2, grades), '统料'],
  ['a text for a number', getLabelName('1', grades), ''],
  ['no list', getLabelName(1), ''],
  ['a label', getLabelValue('中废', grades), 2],
  ['an unknown label', getLabelValue('生铁', grades), ''],
  ['a field of the first match', pickProperty(grades, 'value', 2, 'label'), '中废'],
  ['a field of a missing list', pickProperty(null as typeof grades | null, 'value', 2, 'label'), undefined],
])('looks up %s', (_, found, expected) => expect(found).toBe(expected))

it.each([
  [undefined, true],
  [null, true],
  ['', true],
  [[], true],
  [{}, true],
  [0, false],
  [[0], false],
  [{ id: undefined }, false],
])('isEmpty(%j) is %s', (value, empty) => expect(isEmpty(value)).toBe(empty))
