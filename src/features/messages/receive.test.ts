// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { readArrival } from './receive'

const message = { id: 9, readerStatus: 0, jumpType: 'ORDER_ALL', msgType: '买家已确认订单', orderId: 5 }
/**
 * Push payloads carry the message as JSON text inside another record, so it is unwrapped in two
 * steps.
 */
const todoMessage = JSON.stringify(message)

it.each([
  ['Android: a message', 'android', { payload: { todoMessage } }, { message, unseen: false }],
  ['Android: numbers as text', 'android', { payload: { todoMessage: JSON.stringify({ ...message, id: '9', readerStatus: '0', orderId: '5' }) } }, { message, unseen: false }],
  ["Android: the app's own notification", 'android', { payload: JSON.stringify({ ...message, isLocalMSG: true }) }, { message: { ...message, isLocalMSG: true }, unseen: false }],
  ['iOS: a tapped notification', 'ios', { payload: { todoMessage }, aps: {} }, { message, unseen: false }],
  ['iOS: a message to the running app', 'ios', { payload: JSON.stringify({ todoMessage }) }, { message, unseen: true }],
  ["iOS: the app's own notification", 'ios', { payload: { ...message, isLocalMSG: true } }, { message: { ...message, isLocalMSG: true }, unseen: false }],
  ['no JSON', 'android', { payload: { todoMessage: '{"id":9' } }, undefined],
  ['no message', 'ios', { payload: 'hello' }, undefined],
  ['no payload', 'android', {}, undefined],
  ['no record', 'android', { payload: { todoMessage: 'null' } }, undefined],
] as const)('%s', (_, platform, event, arrival) => {
  expect(readArrival(event, platform)).toEqual(arrival)
})
