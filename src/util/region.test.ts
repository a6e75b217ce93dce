/*
 * Checks the address translation in both directions, and the province list of the e-invoice
 * service against the region tree.
 */
import { expect, it } from 'vitest'
import { bwProvinceList } from './bwProvinces'
import { addressCodeToText, addressTextToCode, regionTree } from './region'

// Each level is sought only among the children of the one above: 330100 is not under 320000, so it
// and the county after it give null.
it.each([
  ['codes', addressCodeToText(['320000', 320100, '320102']), ['江苏省', '南京市', '玄武区']],
  ['a city of another province', addressCodeToText(['320000', '330100', '320102']), ['江苏省', null, null]],
  ['names', addressTextToCode(['江苏省', '南京市', '玄武区']), ['320000', '320100', '320102']],
  ['a missing county', addressTextToCode(['江苏省', '南京市']), ['320000', '320100', null]],
  ['a name without its ending', addressTextToCode(['江苏', '南京市', '玄武区']), [null, null, null]],
])('translates %s', (_, found, expected) => expect(found).toEqual(expected))

it('lists the provinces of the e-invoice service by the names of the tree', () => {
  expect(bwProvinceList).toHaveLength(31)
  // The tree has codes of six digits and the service four, so 320000 is compared as 3200.
  const codes = new Map(regionTree.map(({ label, value }) => [label, value.slice(0, 4)]))
  for (const { code, name } of bwProvinceList) expect(codes.get(name)).toBe(code)
})
