import { expect, it } from 'vitest'
import { addressCodeToText, addressTextToCode, bwProvinceList } from './region'

it.each([
  ['codes', addressCodeToText(['320000', 320100, '320102']), ['江苏省', '南京市', '玄武区']],
  ['a city of another province', addressCodeToText(['320000', '330100', '320102']), ['江苏省', null, null]],
  ['names', addressTextToCode(['江苏省', '南京市', '玄武区']), ['320000', '320100', '320102']],
  ['a missing county', addressTextToCode(['江苏省', '南京市']), ['320000', '320100', null]],
  ['a name without its ending', addressTextToCode(['江苏', '南京市', '玄武区']), [null, null, null]],
])('translates %s', (_, found, expected) => expect(found).toEqual(expected))

it('lists the provinces of the e-invoice service', () => {
  expect(bwProvinceList).toHaveLength(31)
  expect(bwProvinceList[0]).toEqual({ code: '1100', name: '北京市' })
  expect(bwProvinceList.at(-1)).toEqual({ code: '6500', name: '新疆维吾尔自治区' })
})
