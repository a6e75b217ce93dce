/*
 * Checks the sums and requests of payments without a server or a page: plain values go in, and
 * fault texts, request bodies or receipt lines come out. Most cases sit right at a limit, where a
 * changed comparison or rounding shows first. Units matter throughout, as forms hold yuan and
 * bonds go out in fen. The records are cast from a few fields, so a function that starts to read
 * another field finds it undefined here.
 */
import { expect, test } from 'vitest'
import { toBondPayment } from './bond'
import { confirmingWay, toChecked } from './confirmation'
import { amountFault, filterBankCardNo, receiptLines } from './money'
import { proposedSum } from './proposedSum'
import { retainageFault } from './retainage'
import type { PayConfirmFeeInfo, PayConfirmItem, RetainagePayInfo } from '@/commands/paymentRecords'

// The last row is the limit itself: all that is owed can be paid at once, and one fen more can't.
test.each([
  ['', '请输入交易金额'],
  ['1.234', '金额最多保留两位小数'],
  ['0', '交易金额不能为0'],
  ['-1', '交易金额不能为0'],
  ['8.51', '交易金额不能大于订单待付金额'],
  ['8.5', ''],
])('a sum of "%s" against 8.5 owed: %s', (text, fault) => expect(amountFault(text, 8.5)).toBe(fault))

// Rounded up, 66123.46 is more than the 66123.456 owed, and the check must accept it all the same.
test('what is due is proposed to the fen, and can be paid like that', () => {
  const { amount, propose } = proposedSum()
  propose('66123.456')
  expect(amount.value).toBe('66123.46')
  expect(amountFault(amount.value, '66123.456')).toBe('')
})

/**
 * Four different limits, so that each fault shows which one was applied: 7 is too much for side 1,
 * which owes 6, but not for side 0, which owes 9.
 */
const owed = { waitPayAmount: 9, waitPayAmountSeller: 6, availableAmount: 5, usableamount: 8 } as RetainagePayInfo
/**
 * Brings `usableamount` below the 5 of `availableAmount`: in way 3 the smaller of the two is the
 * limit, so it drops from 5 to 4.
 */
const poor: RetainagePayInfo = { ...owed, usableamount: 4 }
// Rows without a fifth value fall back to `owed`.
test.each([
  ['7', 1, 1, '交易金额不能大于订单待付金额'],
  ['6', 1, 1, ''],
  ['7', 0, 1, ''],
  ['5.01', 0, 3, '交易金额不能大于5'],
  ['4.01', 0, 3, '交易金额不能大于4', poor],
  ['7', 1, 1, '', { ...owed, waitPayAmountSeller: null }],
] as const)('%s paid by side %i in way %i: %s', (text, side, type, fault, info: RetainagePayInfo = owed) => expect(retainageFault(text, info, side, type)).toBe(fault))

test.each([
  ['cart', { jumpType: 'V_3', performanceBusinessType: 0 }],
  ['quotationIndex', { jumpType: '', performanceBusinessType: 1 }],
  [undefined, { jumpType: 'V_2', performanceBusinessType: 0 }],
])('a bond from "%s" goes out in fen with its codes', (from, more) =>
  expect(toBondPayment(from, [{ amount: 1.5, codes: ['A', 'B'] }])).toEqual({ transamt: 150, relationCode: 'A,B', performanceType: 1, ...more }),
)

// The total is the sum of the shares in fen: 100 + 250 = 350.
test('several waybills are secured at once', () =>
  expect(
    toBondPayment('waybill', [
      { amount: 1, codes: ['A'] },
      { amount: 2.5, codes: ['B'] },
    ]),
  ).toMatchObject({
    transamt: 350,
    lfCostBankBalanceReqList: [
      { transamt: 100, relationCode: 'A' },
      { transamt: 250, relationCode: 'B' },
    ],
  }))

/**
 * Releases exactly what was paid, the most that still counts as a part.
 */
const bond = { feeType: 3, amount: 10, confirmAmount: 10 } as PayConfirmItem
/**
 * Differs from `bond` in `feeType` alone.
 */
const balance = { feeType: 4, amount: 10, confirmAmount: 10 } as PayConfirmItem
// Code and command are chosen separately: the seller's balance keeps the code of a whole payment
// but takes the other command.
test.each([
  ['one bond alone', [bond], 0, 800124, 'performance_part_pay_confirm'],
  ['a bond that releases more than was paid', [{ ...bond, confirmAmount: 11 }], 0, 800121, 'pay_amount_bank_confirm'],
  ['two payments', [bond, balance], 0, 800121, 'pay_amount_bank_confirm'],
  ['a balance, by the seller', [balance], 1, 800121, 'performance_part_pay_confirm'],
] as const)('%s is confirmed in its own way', (_, items, side, transtype, command) => expect(confirmingWay(items, side)).toEqual({ transtype, command }))

test('each side pays its own fee of a payment', () => {
  const fees = { confirmItemVOList: [{ applyId: 7, buyServiceFee: 1, sellerServiceFee: 2 }] } as PayConfirmFeeInfo
  expect(toChecked([{ ...bond, applyId: 7 }], fees)).toMatchObject([{ buyServiceFee: 1, sellerServiceFee: 2 }])
})

// `transamt` is in fen, so 150 reads 1.50, while `costAmount` is in yuan already. An unknown type
// leaves its line empty.
test('a receipt names what the bank names, and the sum in yuan', () => {
  expect(receiptLines({ status: 2, relationCode: 'DD1', businessType: 3, transamt: 150 }).map(([, text]) => text)).toMatchObject({ 0: 'DD1', 3: '履约金缴纳', 4: '1.50元' })
  expect(receiptLines({ status: 2, costAmount: 12.5, businessType: 99 }).slice(3)).toEqual([
    ['业务类型：', ''],
    ['交易金额：', '12.50元'],
  ])
  expect(['6222021102000101', '62220211', '6222 0211 0200'].map(filterBankCardNo)).toEqual(['6222 **** **** 0101', '62220211', '6222 0211 0200'])
})
