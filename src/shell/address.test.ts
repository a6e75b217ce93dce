import { expect, test } from 'vitest'
import { readAddress, readLink, readQuery, toQuery, writeAddress, type PageAddress } from './address'

test.each<PageAddress>([
  { path: 'pages/Shop/shopList', query: { queryValue: '恒澄 & 瑞丰 #2 厂 100%' } },
  { path: 'pages/Webview/index', query: { params: JSON.stringify({ url: 'https://example.cn/a?b=1&c=2#d', name: '行情+快讯' }) } },
  { path: 'pages/onLineMonitor/selectMonitorCar', query: { backUrl: '/pages/Shop/index?keyword=废钢&city=' } },
  { path: 'pages/waybill/detail', query: { id: '0', quoteCode: '' } },
])('a query survives the address bar: %o', (address) => {
  expect(readAddress('#' + writeAddress(address))).toEqual(address)
})

test('values are texts, and what is missing is left out', () => {
  expect(toQuery('pages/waybill/detail', { id: 5, quoteCode: null, current: undefined })).toEqual({ id: '5' })
  expect(toQuery('pages/Home/electronicSeal/personAuth', { personAuth: false })).toEqual({ personAuth: 'false' })
})

test.each([
  ['waybill/detail?id=5&type=2&current=3', { id: 5, type: 2, current: '3' }],
  ['waybill/detail?id=90071992547409931&type=audit', { id: '90071992547409931', type: undefined }],
  ['sellerCenter/orderManage/detail?id=5&orderUserType=1&tabIndex=x', { id: 5, orderUserType: 1, tabIndex: 0 }],
  ['Home/PersonAuth?ifOpen=1', { ifOpen: true }],
  ['Home/electronicSeal/personAuth?personAuth=false', { personAuth: false }],
])('a page reads %s', (text, values) => {
  const { path, query } = readAddress(`/pages/${text}`)!
  expect(readQuery(path, query)).toEqual(values)
})

test.each([
  ['/pages/waybill/detail?id=5&type=1&quoteCode=', { path: 'pages/waybill/detail', query: { id: '5', type: '1', quoteCode: '' } }],
  ['pages/Shop/shopList?queryValue=50%', { path: 'pages/Shop/shopList', query: { queryValue: '50%' } }],
  [
    '/pages/sellerCenter/shopManage/balancePay?info={"amt":5,"resourceCodeList":["YD1"]}&from=waybill',
    { path: 'pages/sellerCenter/shopManage/balancePay', query: { code: 'YD1', from: 'waybill' } },
  ],
  ['/pages/Home/Nowhere', null],
  ['/toString', null],
  ['https://example.cn/pages/Home/My', null],
  ['', null],
])('what the server names: %s', (text, address) => {
  expect(readAddress(text)).toEqual(address)
})

test('an address brings no sum, price, person or record, whoever writes it', () => {
  const written = { id: 5, info: '{"amt":8800000}', price: 1415, reserveMobile: '13800000001', companyName: '恒澄' }
  expect(toQuery('pages/market/OrderPayment', written)).toEqual({ id: '5' })
  const pairs = Object.entries(written).map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
  expect(readAddress(`#/pages/market/OrderPayment?${pairs.join('&')}&toString=1`)?.query).toEqual({ id: '5' })
})

test.each([
  ['contractManage/index?templeteType=1&buzId=5&buzNo=DD6', {}],
  ['sellerCenter/breach?id=5&type=order', {}],
  ['sellerCenter/shopManage/balancePay?code=DD5&id=6&type=0', { code: 'DD5', type: '0' }],
  ['waybill/detail?id=5&type=1', { id: '5', type: '1' }],
])('a link names one record, which its page shows: %s', (address, query) => {
  expect(readLink(`#/pages/${address}`)?.query).toEqual(query)
})
