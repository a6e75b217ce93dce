import { expect, test } from 'vitest'
import { merge, snapshotToSend, type Reckoning } from './merge'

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

const scale = (gross: number, tare: number, net = gross - tare, plate = '苏B1') => ({ id: 1, gross, tare, net, plate })

test.each([
  ['is reckoned anew where both have weighed', scale(50, 10), scale(48, 12), { gross: 50, tare: 12, net: 38 }],
  ['stays where one has weighed and the other hasn’t', scale(48, 10, 38, '苏B2'), scale(48, 12, 35, '苏B3'), { gross: 48, tare: 12, net: 35 }],
])('a net weight %s', (_, own, now, then) => {
  const reckon: Reckoning<ReturnType<typeof scale>> = { figures: ['gross', 'tare', 'net'], anew: (row) => (row.net = row.gross - row.tare) }
  expect(merge([own], [scale(48, 10)], [now], undefined, reckon)[0]).toMatchObject(then)
})

test('a photo that went out without a reply, and was deleted since, stays out', () => {
  const [first, second] = truck(1, '', '', 7, 8).photos!
  expect(merge([first], [first], [first, second], [first, second])).toEqual([first])
})

const price = (companyId: number, text: string, id?: number) => ({ ...(id && { id }), companyId, price: text })

test('of two copied rows that went out without a reply, the one that is left is stored once', () => {
  const own = [price(7, '2991'), price(7, '2992')]
  const sent = snapshotToSend(own)
  own.shift()
  expect(merge(own, [], [price(7, '2991', 8), price(7, '2992', 9)], sent)).toEqual([price(7, '2992', 9)])
})

test('a member that was taken out without a reply, and is named again, stays', () => {
  const own = [other!]
  const sent = snapshotToSend(own)
  own.push(named!)
  expect(merge(own, [named, other], [other!], sent)).toEqual([other, named])
})

test('rows that the server has stored anew keep what was typed, and their order', () => {
  const stored = [truck(12, '苏B2', '30.00', 7), truck(11, '苏B1')]
  expect(merge([truck(1, '苏B1', '28'), before[1]!], before, stored)).toEqual([truck(11, '苏B1', '28'), truck(12, '苏B2', '30.00', 7)])
})

const [here, there] = [
  { province: '江苏省', city: '苏州市', street: '胥口镇', addressCode: '320506' },
  { province: '江苏省', city: '常州市', street: '湖塘镇', addressCode: '320412' },
]
const next = { ...here, street: '横泾街道' }

test.each([
  ['in one entry', { place: next }, { place: here }, { place: there }, { place: next }],
  [
    'beside others',
    { homeCity: '苏州市', homeStreet: '横泾街道', workCity: '无锡市' },
    { homeCity: '苏州市', homeStreet: '胥口镇', workCity: '无锡市' },
    { homeCity: '常州市', homeStreet: '湖塘镇', workCity: '南通市' },
    { homeCity: '苏州市', homeStreet: '横泾街道', workCity: '南通市' },
  ],
])('nobody moves a place half way that stands %s', (_, own, was, now, then) => expect(merge<object>(structuredClone(own), was, now)).toEqual(then))

test('a tick is no change', () => {
  expect(merge<object>({ isChecked: 1, plate: '苏B1' }, { plate: '苏B1' }, { isChecked: 0, plate: '苏B2' })).toEqual({ isChecked: 1, plate: '苏B2' })
})
