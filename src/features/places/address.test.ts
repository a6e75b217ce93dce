import { expect, it } from 'vitest'
import { toPickedAddress } from './address'
import { toPixels, toPoint } from './projection'

const found = { address: '', province: '江苏省', city: '苏州市', district: '吴中区', places: [] }

it.each([
  ['江苏省苏州市吴中区胥口镇', '胥口镇'],
  ['江苏省苏州市吴中区江苏省苏州市吴中区胥口镇', '江苏省苏州市吴中区胥口镇'],
  ['苏州市吴中区胥口镇', '苏州市吴中区胥口镇'],
])('takes the regions off the address %s once, where they stand together', async (address, simpleAddress) => {
  expect(await toPickedAddress({ ...found, address })).toMatchObject({ simpleAddress, name: address })
})

it('knows no code below a region that the app lacks', async () => {
  expect((await toPickedAddress({ ...found, city: '姑苏市' })).addressCodelist).toEqual(['320000', null, null])
})

it('draws a point where the map has it, and finds it again', () => {
  const point = { longitude: 120.6305, latitude: 31.2621 }
  const [x, y] = toPixels(point, 10)
  // The tile of Suzhou in the usual division of the world.
  expect([Math.floor(x / 256), Math.floor(y / 256)]).toEqual([855, 418])
  const again = toPoint([x, y], 10)
  expect(again.longitude).toBeCloseTo(point.longitude, 9)
  expect(again.latitude).toBeCloseTo(point.latitude, 9)
})
