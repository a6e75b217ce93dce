/*
 * Checks the figures of a carrier's quote without any page: the ceiling on what he may ask, the
 * faults of typed values, and the quote as it is sent. It also covers who may quote on a demand
 * and the ranges typed in the market. Faults are texts, and an empty one means that the value
 * passes.
 */
import { describe, expect, test } from 'vitest'
import { mayQuote, pricesFault, weightsFault } from './market'
import { capacityFault, isAboveCeiling, newQuoteLine, priceCap, quoteAmountFault, quotePriceFault, quoteTotal, toQuote } from './quoting'
import type { DemandDetail, FreightItem, LogisticsDemand } from '@/commands/freightRecords'
import { firstFailure } from '@/composables/useSubmit'

/**
 * With 10% on top of 100, the cap in the rows below is 110.00.
 */
const goods = { id: 7, breed: '重废', weight: 32, price: 100, maxPriceRate: 10 } as FreightItem

// 1.9 with 5% more is 1.995 on paper, and the cap stands at 1.99, not 2.00. A rate of null adds
// nothing.
test.each([
  [100, 10, '110.00'],
  [1.9, 5, '1.99'],
  [38, null, '38.00'],
])('a ceiling of %s with %s %% more lets a carrier ask %s', (price, maxPriceRate, cap) => expect(priceCap({ price, maxPriceRate })).toBe(cap))

// The cap itself may be asked; a cent more may not. A price of null, '' or 0 sets no cap. The form
// of a figure is judged first: 1000 is above the cap too, yet the message is about its digits.
test.each([
  [quotePriceFault('110', goods), ''],
  [quotePriceFault('110.01', goods), '请输入不超过110.00的数值'],
  [quotePriceFault('110.01', { ...goods, price: null }), ''],
  [quotePriceFault('110.01', { ...goods, price: '' }), ''],
  [quoteAmountFault('110.01', { ...goods, price: 0 }), ''],
  [quotePriceFault('0', goods), '运输单价不能为0'],
  [quotePriceFault('1000', goods), '单价请保留3位正整数,2位小数'],
  [quoteAmountFault('110.01', goods), '请输入不超过110.00的数值'],
  [quoteAmountFault('1500000', { ...goods, price: 1_500_000 }), ''],
  [quoteAmountFault('1.234', goods), '金额请保留7位正整数,2位小数'],
  [capacityFault('99999.9999'), ''],
  [capacityFault('0'), '可供运力不能为0'],
  [capacityFault('1.23456'), '重量请保留5位正整数,4位小数'],
])('figures of a quote: "%s"', (fault, expected) => expect(fault).toBe(expected))

describe('a quote', () => {
  const demand = { id: 3, competeType: 0 } as DemandDetail

  test('by the ton carries its exact amount, and asks about a price above the ceiling', () => {
    const line = { ...newQuoteLine(goods, 0), quotePrice: '12.34', transportCapacity: '1.2345' }
    // 12.34 × 1.2345 = 15.23373 goes out unrounded. The goods' id moves to demandItemId and leaves
    // id empty, and typed figures stay text.
    expect(toQuote(demand, [line], []).itemList).toEqual([{ ...goods, id: '', demandItemId: 7, quotePrice: '12.34', transportCapacity: '1.2345', quoteAmount: 15.23373 }])
    expect(isAboveCeiling([line], 0)).toBe(false)
    // The question compares with the shipper's price of 100, not with the cap of 110, so 100.01 is
    // allowed but asked about. A price of 0 leaves nothing to compare with.
    expect(isAboveCeiling([{ ...line, quotePrice: '100.01' }], 0)).toBe(true)
    expect(isAboveCeiling([{ ...line, item: { ...goods, price: 0 } }], 0)).toBe(false)
  })

  test('for one sum carries all of the load', () => {
    // The third line has no amount yet and adds nothing to the total.
    const lines = [{ ...newQuoteLine(goods, 0), quoteAmount: '105.1' }, { ...newQuoteLine(goods, 1), quoteAmount: '0.2' }, newQuoteLine(goods, 2)]
    expect(quoteTotal(lines, 1)).toBe(105.3)
    // The capacity is the goods' whole weight, whatever the line says, and no price a ton is sent.
    expect(toQuote({ ...demand, competeType: 1 }, lines, []).itemList[0]).toMatchObject({ transportCapacity: '32', quotePrice: null, quoteAmount: '105.1' })
    expect(isAboveCeiling(lines, 1)).toBe(false)
  })
})

const named = '该场次为定向场次，仅定向会员可参与报价'

// hasButton is looked at first. An isSpecify of 0 limits the demand to the listed companies, and
// whole ids count: 112,120 contains the digits 12 but not company 12. No list admits nobody.
test.each<[Partial<LogisticsDemand>, string]>([
  [{ hasButton: 1, isSpecify: 1 }, ''],
  [{ hasButton: 0, isSpecify: 1 }, '暂无该操作权限，请联系平台管理员'],
  [{ hasButton: 1, isSpecify: 0, specifyCompanyIds: '112,120' }, named],
  [{ hasButton: 1, isSpecify: 0, specifyCompanyIds: '112,12' }, ''],
  [{ hasButton: 1, isSpecify: 0, specifyCompanyIds: null }, named],
])('company 12 quotes on %j: "%s"', (demand, failure) => expect(firstFailure(mayQuote(demand as LogisticsDemand, 12))).toBe(failure))

// An upper end of 0 or nothing leaves the range open. Weights and prices differ in their digits
// and even in the comma of the message, which is compared exactly.
test.each([
  [weightsFault('3', '5'), ''],
  [weightsFault('5', '3'), '区间设置不合理,请重新输入'],
  [weightsFault('5', '0'), ''],
  [weightsFault('5', ''), ''],
  [weightsFault('123456', ''), '请保留5位正整数,4位小数'],
  [pricesFault('5', '3'), '区间设置不合理，请重新输入'],
  [pricesFault('', '1.234'), '请保留7位正整数,2位小数'],
])('a range of the market: "%s"', (fault, expected) => expect(fault).toBe(expected))
