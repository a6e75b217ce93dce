import { expect, test } from 'vitest'
import type { PickedAddress } from './address'
import { startApp } from '../../../tests/memory'

const here = { longitude: 120.6304, latitude: 31.262 }

async function openMap(position?: typeof here) {
  const app = await startApp('13800000001')
  const getCurrentPosition = (found: (position: object) => void, refuse: () => void) => (position ? found({ coords: position }) : refuse())
  Object.defineProperty(navigator, 'geolocation', { configurable: true, value: { getCurrentPosition } })
  const [{ getAddress }, { pageBelow, topPage }] = await Promise.all([import('./address'), import('../../shell/stack')])
  await app.open('pages/addressManage/addAddress', { prop: 'startAddress' })
  const taken: [prop: string, place: PickedAddress][] = []
  pageBelow(topPage.value!)?.lent.set(getAddress, (...place: [string, PickedAddress]) => taken.push(place))
  return { app, taken }
}

test('a form takes the place that was tapped, once the service has said what is there', async () => {
  const { app, taken } = await openMap(here)
  await app.sees('您选择的位置： 恒澄熔炼车间')
  await app.tap('恒澄胥口堆场')
  await app.doubleTap('确定')
  await app.shows('pages/Home/index')
  expect(taken).toEqual([
    [
      'startAddress',
      {
        name: '恒澄胥口堆场',
        address: '江苏省苏州市吴中区胥口镇茅澄路215号',
        province: '江苏省',
        city: '苏州市',
        district: '吴中区',
        simpleAddress: '胥口镇茅澄路215号',
        addressCodelist: ['320000', '320500', '320506'],
      },
    ],
  ])
})

test('who does not tell where he is finds a place by its name', async () => {
  const { app, taken } = await openMap()
  await app.sees('无法获取您的位置')
  await app.tap('确定')
  await app.tap('搜索地点')
  await app.fill('请输入搜索内容', '集装箱')
  await app.tap('搜索')
  await app.tap('浦澄集装箱堆场')
  await app.fill('请输入搜索内容', '火星')
  await app.tap('搜索')
  await app.sees('没有搜索到结果')
  await app.tap('确定')
  await app.tap('确定')
  await app.shows('pages/Home/index')
  // A city without provinces above it is its own.
  expect(taken[0]![1]).toMatchObject({ name: '浦澄集装箱堆场', city: '上海市', addressCodelist: ['310000', '310100', '310115'] })
})
