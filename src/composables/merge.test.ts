import { expect, test, vi } from 'vitest'
import { merge } from './merge'

interface Truck {
  id?: number
  companyId?: number
  plate: string
  weight: string
  photos?: { id: number }[]
}

const truck = (id: number, plate: string, weight = '', ...photos: number[]): Truck => ({ id, plate, weight, photos: photos.map((photo) => ({ id: photo })) })
const before = [truck(1, '苏B1'), truck(2, '苏B2', '30', 7)]

test.each([
  ['untouched, it follows', before, [truck(1, '苏B1'), truck(2, '苏B2', '31')], [truck(1, '苏B1'), truck(2, '苏B2', '31')]],
  ['each has filled in a truck', [truck(1, '苏B1', '28'), before[1]!], [before[0]!, truck(2, '苏B2', '31', 7, 8)], [truck(1, '苏B1', '28'), truck(2, '苏B2', '31', 7, 8)]],
  ['each has changed a field of one truck', [before[0]!, truck(2, '苏B3', '30', 7)], [before[0]!, truck(2, '苏B2', '31', 7)], [before[0]!, truck(2, '苏B3', '31', 7)]],
  ['what was typed stays', [before[0]!, truck(2, '苏B2', '29', 7)], [before[0]!, truck(2, '苏B2', '31', 7)], [before[0]!, truck(2, '苏B2', '29', 7)]],
  ['a weight that was only passed through follows', [before[0]!, truck(2, '苏B2', '30.0000', 7)], [before[0]!, truck(2, '苏B2', '31', 7)], [before[0]!, truck(2, '苏B2', '31', 7)]],
  ['each has added a photo', [before[0]!, truck(2, '苏B2', '30', 7, 8)], [before[0]!, truck(2, '苏B2', '30', 7, 9)], [before[0]!, truck(2, '苏B2', '30', 7, 9, 8)]],
  ['a truck that the user took out stays out, one that the other took out goes', [before[1]!], [before[0]!], []],
  ['each has added a truck', [...before, { plate: '苏B5', weight: '' }], [...before, truck(3, '苏B4')], [...before, truck(3, '苏B4'), { plate: '苏B5', weight: '' }]],
  ['both have added the same truck', [...before, { plate: '苏B4', weight: '20.5' }], [...before, truck(3, '苏B4', '20.5000')], [...before, truck(3, '苏B4', '20.5000')]],
])('%s', (_, own, now, then) => expect(merge(structuredClone(own), before, now)).toEqual(then))

const [blank, named, other]: Truck[] = [
  { plate: '', weight: '1' },
  { companyId: 7, plate: '', weight: '' },
  { companyId: 8, plate: '', weight: '' },
]

test.each([
  ['the blank row of an empty table goes', [blank], [blank], [truck(3, '苏B4')], [truck(3, '苏B4')]],
  ['members without ids are known by their companies', [other], [named], [named, { companyId: 9, plate: '', weight: '' }], [{ companyId: 9, plate: '', weight: '' }, other]],
])('%s', (_, own, was, now, then) => expect(merge(structuredClone(own), was, now)).toEqual(then))

test('where both have weighed a truck, what hangs on the weight is reckoned anew', () => {
  const [line] = merge([{ id: 1, gross: 50, tare: 10, net: 40 }], [{ id: 1, gross: 48, tare: 10, net: 38 }], [{ id: 1, gross: 48, tare: 12, net: 36 }], {
    reckon: (row: { gross: number; tare: number; net: number }) => (row.net = row.gross - row.tare),
  })
  expect(line).toEqual({ id: 1, gross: 50, tare: 12, net: 38 })
})

test.each([
  ['is told to who has filled it in', '31', 1],
  ['comes in silence where nothing was', '30.00', 0],
])('a truck that the other took out %s', (_, weight, clashes) => {
  const onClash = vi.fn()
  expect(merge([before[0]!, truck(2, '苏B2', weight, 7)], before, [before[0]!], { onClash })).toEqual([before[0]])
  expect(onClash).toHaveBeenCalledTimes(clashes)
})

test('a tick is no change: nobody has changed the same', () => {
  const onClash = vi.fn()
  const row = merge<object>({ isChecked: 1, plate: '苏B1' }, { plate: '苏B1' }, { isChecked: 0, plate: '苏B2' }, { onClash })
  expect(row).toEqual({ isChecked: 1, plate: '苏B2' })
  expect(onClash).not.toHaveBeenCalled()
})
