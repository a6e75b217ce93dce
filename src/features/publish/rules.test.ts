import { expect, it } from 'vitest'
import type { PublishRow } from './row'
import { rowRules } from './rules'
import { RESOURCE_TYPE } from '@/commands/marketRecords'

const day = (date: number) => new Date(2026, 5, date).getTime()
const good = {
  num: '4',
  numUnit: '车',
  weight: '10',
  weightUnit: '吨',
  price: '2480',
  minTradeWeight: '1',
  maxTradeWeight: '10',
  deliveryEndTime: day(10),
  transportEndTime: day(10),
}
const unlimited = { num: '0', numUnit: '不限量', weight: '0', weightUnit: '不限量' }

/** What saving says under each field that is wrong. */
function faults(type: 0 | 1, fields: Partial<PublishRow>): Record<string, string> {
  const { deliveryEndTime, transportEndTime, ...rules } = rowRules(type, { ...good, ...fields } as PublishRow, { startTime: day(10) })
  const told = Object.entries(rules).map(([field, list]) => [field, list.map(({ validator }) => validator!(undefined, {})).find(Boolean)])
  return Object.fromEntries([...told, ['deliveryEndTime', deliveryEndTime()], ['transportEndTime', transportEndTime()]].filter(([, fault]) => fault))
}

const { listing, demand } = RESOURCE_TYPE

it.each<[0 | 1, Partial<PublishRow>, Record<string, string>]>([
  [listing, {}, {}],
  [listing, { num: '' }, {}],
  [listing, { num: '0' }, { num: '不能为0' }],
  [listing, { num: '1234567' }, { num: '请输入6位正整数' }],
  [listing, { weight: '999999.9999' }, {}],
  [listing, { weight: '1234567' }, { weight: '重量请保留6位正整数,4位小数' }],
  [demand, { weight: '12.34567' }, { weight: '请保留6位正整数,4位小数' }],
  [demand, { weight: '0.0000' }, { weight: '不能为0', minTradeWeight: '请输入不大于0.0000的值', maxTradeWeight: '请输入不大于0.0000的值' }],
  [listing, { price: '0.00' }, { price: '金额不能为0' }],
  [listing, { price: '1234567' }, { price: '金额请保留6位正整数,2位小数' }],
  [listing, { minTradeWeight: '12', maxTradeWeight: '' }, { minTradeWeight: '请输入不大于10的值', maxTradeWeight: '请输入最大交易量' }],
  [listing, { minTradeWeight: '5', maxTradeWeight: '3' }, { minTradeWeight: '请输入不大于3的值', maxTradeWeight: '请输入不小于5的值' }],
  [listing, { minTradeWeight: '0', maxTradeWeight: '0' }, { minTradeWeight: '最少交易量不能为0', maxTradeWeight: '最大交易量不能为0' }],
  [listing, { weight: '' }, { weight: '请输入重量' }],
  [demand, { ...unlimited, minTradeWeight: '0', maxTradeWeight: '0' }, {}],
  [demand, { ...unlimited, minTradeWeight: '', maxTradeWeight: '1.00001' }, { minTradeWeight: '请输入最少交易量', maxTradeWeight: '请保留6位正整数,4位小数' }],
  [listing, { deliveryEndTime: day(9) }, { deliveryEndTime: '所选日期需大于等于上架日期' }],
  [demand, { deliveryEndTime: day(9) }, { deliveryEndTime: '所选日期需大于等于发布日期' }],
  [listing, { deliveryEndTime: day(12), transportEndTime: day(11) }, { transportEndTime: '所选日期需大于等于交货截止日' }],
])('type %s, %j: %j', (type, fields, told) => expect(faults(type, fields)).toEqual(told))
