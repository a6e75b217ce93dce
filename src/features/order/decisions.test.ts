/*
 * Pins the words and status numbers of the two kinds of answer, and when a bond falls due.
 */
import { expect, test } from 'vitest'
import { bondDue, contractAnswers, orderAnswers } from './decisions'

test('an answer names whose order and whose contract it is about', () => {
  expect(orderAnswers(0).map(({ label }) => label)).toEqual(['买家订单拒绝', '买家订单确认'])
  expect(contractAnswers(0).map(({ ask, status }) => [ask, status])).toEqual([
    ['是否确认拒绝卖家上传的合同信息?', 1],
    ['是否确认同意卖家上传的合同信息?', 0],
  ])
  expect(contractAnswers(1)[1].ask).toBe('是否确认同意买家上传的合同信息?')
})

// A missing amount counts as 0 through Number(null), so no bond is due; a refusal yields none even
// with 500000 named.
test('only a confirmed order asks for a bond', () => {
  expect(bondDue('通过', { column1: 'DD7', column2: 500_000 })).toEqual({ amt: 500_000, resourceCodeList: ['DD7'] })
  expect(bondDue('通过', { column1: 'DD7', column2: null })).toBeUndefined()
  expect(bondDue('通过', null)).toBeUndefined()
  expect(bondDue('驳回', { column1: 'DD7', column2: 500_000 })).toBeUndefined()
})
