/*
 * Checks the stages an order passes and the hint shown while its goods are under way. A road is
 * written as one line, so names, order and current place are compared together.
 */
import { expect, test } from 'vitest'
import { orderRoad, waitText } from './road'
import type { OrderSource, OrderUserType } from '@/commands/orderRecords'
import type { OrderStatus } from '@/util/statuses'

/** The stage where the order stands in brackets. */
const read = (orderStatus: OrderStatus, orderType: OrderSource, side: OrderUserType) =>
  orderRoad({ orderStatus, orderType }, side)
    .map(({ name, state }) => (state === 'now' ? `[${name}]` : name))
    .join(' ')

// Sources 2 and 3 skip the first two stages, except one where the order still waits: status 2
// keeps [确认] and drops 签署. Statuses 7, 10 and 99 belong to no stage, hence no road.
test.each<[status: OrderStatus, OrderSource, OrderUserType, string]>([
  [1, 0, 0, '[确认] 签署 签收 结算 收票 付款 完成'],
  [31, 5, 1, '确认 签署 [发货] 结算 开票 收款 完成'],
  [6, 0, 0, '确认 签署 签收 结算 [收票] 付款 完成'],
  [2, 2, 0, '[确认] 签收 结算 收票 付款 完成'],
  [41, 3, 1, '发货 [结算] 开票 收款 完成'],
  [7, 0, 0, ''],
  [10, 0, 0, ''],
  [99, 0, 0, ''],
])('status %i, source %i, side %i: %s', (status, source, side, road) => expect(read(status, source, side)).toBe(road))

test.each<[status: OrderStatus, OrderSource, OrderUserType, RegExp]>([
  [3, 0, 0, /点“提货完成”/],
  [31, 0, 1, /且买家点“提货完成”/],
  [3, 3, 1, /列表点“发货完成”/],
  [4, 0, 0, /^$/],
  [3, 10, 0, /^$/],
])('at %i, source %i tells side %i what it waits for: %s', (orderStatus, orderType, side, text) =>
  expect(waitText({ orderStatus, orderType }, side)).toMatch(text),
)
