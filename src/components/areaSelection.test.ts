import { expect, it } from 'vitest'
import { findRegions, toSelection } from './areaSelection'
import { regionTree } from '@/util/region'

const namesAt = (codes: object) => findRegions(regionTree, codes).map(({ label }) => label)

it('opens a region picker where the last choice was', () => {
  const county = toSelection(findRegions(regionTree, { provinceCode: '320000', cityCode: '320500', areaCode: '320582' }))
  expect(county).toMatchObject({ fullAreaTextInitial: '江苏省,苏州市,张家港市', fullAreaText: '江苏省苏州市张家港市', area: '张家港市' })
  expect(namesAt(county)).toEqual(['江苏省', '苏州市', '张家港市'])
  expect(namesAt({ province: '北京市', city: '北京市', area: '朝阳区' })).toEqual(['北京市', '北京市', '朝阳区'])

  const city = toSelection(findRegions(regionTree, { provinceCode: '320000', cityCode: '320500' }))
  expect(city).toMatchObject({ fullAreaTextInitial: '江苏省,苏州市', areaCode: '' })
  expect(city).not.toHaveProperty('area')
  expect(namesAt(city)).toEqual(['江苏省', '苏州市'])
})

it.each([
  ['nothing chosen', { provinceCode: '', cityCode: '' }],
  ['a province that no name led to', { provinceCode: null, cityCode: null }],
  ['a city of another province', { provinceCode: '320000', cityCode: '330100' }],
])('starts at the provinces with %s', (_, codes) => expect(namesAt(codes)).toEqual([]))
