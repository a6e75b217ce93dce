import { expect, test } from 'vitest'
import { readAddress, toQuery, writeAddress, type PageQuery } from './address'

test.each<PageQuery>([
  { companyName: '恒澄 & 瑞丰 #2 厂 100%' },
  { params: JSON.stringify({ url: 'https://example.cn/a?b=1&c=2#d', name: '行情+快讯' }) },
  { backUrl: '/pages/Shop/index?keyword=废钢&city=' },
  { id: '0', empty: '' },
])('a query survives the address bar: %o', (query) => {
  expect(readAddress('#' + writeAddress({ path: 'pages/Webview/index', query }))).toEqual({ path: 'pages/Webview/index', query })
})

test('values are texts, and what is missing is left out', () => {
  expect(toQuery({ id: 5, flag: false, name: null, type: undefined })).toEqual({ id: '5', flag: 'false' })
})

test.each([
  ['/pages/waybill/detail?id=5&type=1&quoteCode=', { path: 'pages/waybill/detail', query: { id: '5', type: '1', quoteCode: '' } }],
  ['pages/Home/BusinessInfo?name=50%', { path: 'pages/Home/BusinessInfo', query: { name: '50%' } }],
  ['/pages/Home/Nowhere', null],
  ['/toString', null],
  ['https://example.cn/pages/Home/My', null],
  ['', null],
])('what the server names: %s', (text, address) => {
  expect(readAddress(text)).toEqual(address)
})
