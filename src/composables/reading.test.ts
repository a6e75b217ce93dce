import { expect, test } from 'vitest'
import { changeOf } from './reading'
import { fact, type Fact } from '@/util/facts'

const card = (goods: string, price: number, ...files: number[]): Fact[] => [
  fact('品名：', goods),
  fact('金额(元)：', price.toFixed(2), { strong: true }),
  fact('附件：', '', { files: files.map((id) => ({ id, name: '', path: '' })) }),
]
const read = [card('重废', 1, 7), card('中废', 2)]

test.each([
  ['the same in another order', [card('中废', 2), card('重废', 1, 7)], ''],
  ['another price', [card('重废', 10, 7), card('中废', 2)], '内容已变更：金额 10.00。请核对后再操作。'],
  ['another price, which another card has, too', [card('重废', 1, 7), card('中废', 1)], '内容已变更：品名 中废。请核对后再操作。'],
  ['prices that changed places', [card('重废', 2, 7), card('中废', 1)], '内容已变更：品名 重废、品名 中废。请核对后再操作。'],
  ['nothing where there was something', [card('-', 1, 7), card('中废', 2)], '内容已变更：品名。请核对后再操作。'],
  ['another file', [card('重废', 1, 8), card('中废', 2)], '内容已变更：附件。请核对后再操作。'],
  ['a card less', [card('重废', 1, 7)], '内容已变更：品名 中废。请核对后再操作。'],
])('%s', (_, now, told) => expect(changeOf(read, now)).toBe(told))

test.each([
  ['10吨', '10.00吨', true],
  ['81368.80', '81368.8', true],
  ['10.05吨', '10.5吨', false],
  ['10', '100', false],
])('%s and %s say the same: %s', (text, now, isSame) => {
  expect(changeOf([[fact('数据：', text)]], [[fact('数据：', now)]]) === '').toBe(isSame)
})
