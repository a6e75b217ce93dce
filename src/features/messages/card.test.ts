/*
 * Checks the lines below a message's title, with label and value joined into one text. The first
 * table covers whose company is named, the second the codes, amounts and content that join or
 * replace it.
 */
import { expect, it } from 'vitest'
import { messageLines } from './card'
import type { InboxMessage } from '@/commands/messageRecords'

/**
 * Order type -1 suppresses the source line, so a case shows one only if it sets another type.
 */
function card(msgType: string, changes: Partial<InboxMessage> = {}): string[] {
  const message: InboxMessage = {
    id: 1,
    readerStatus: 0,
    updateTime: 0,
    msgType,
    jumpType: 'ORDER_ALL',
    orderType: -1,
    companyName: '恒澄',
    resourceCompanyName: '瑞丰',
    ...changes,
  }
  return messageLines(message).map((line) => line.join(''))
}

// The last four rows share titles between them, so there `jumpType` alone decides the side.
it.each([
  ['买家已签收', '', '买家：恒澄'],
  ['卖家已确认我的订单', '', '卖家：瑞丰'],
  ['报价方已开票', '', '报价方：瑞丰'],
  ['平台已锁定我的运单', 'BILL_ALL', '报价方：瑞丰'],
  ['平台已锁定我的报价单', 'QUOTE_ALL', '需求方：恒澄'],
  ['需求方已确认我的回单信息', '', '需求方：恒澄'],
  ['平台已驳回我的违约申请', 'ORDER_ALL_SELLER', '违约方：瑞丰'],
  ['平台已锁定我的订单', 'ORDER_ALL_BUYER', '卖家：瑞丰'],
  ['平台已锁定我的订单', 'ORDER_ALL_SELLER', '买家：恒澄'],
  ['合同已归档', 'QUOTE_ALL', '需求方：恒澄'],
  ['合同已归档', 'BILL_ALL', '报价方：瑞丰'],
])('names the other side of「%s」%s', (msgType, jumpType, line) => {
  expect(card(msgType, { jumpType })).toEqual([line])
})

// Covers text and null order types, rounding of 1.005 to 1.01, the choice between two amounts, and
// content that isn't a JSON list.
it.each<[string, Partial<InboxMessage>, string[]]>([
  ['企业账户开通成功', { orderCode: 'DD1' }, []],
  ['卖家已发货', { orderType: '0', orderCode: 'DD1', transportNo: 'FH1' }, ['卖家：瑞丰', '来源：挂牌交易', '订单编号：DD1', '发货单号：FH1']],
  ['卖家已发货', { orderType: null }, ['卖家：瑞丰', '来源：']],
  ['店铺诚信金已解冻', { jumpType: 'MY_SHOP', shopDepositAmount: 1.005 }, ['解冻金额：1.01元']],
  ['运费到账', { quoteCode: 'BJ1', goodsAmount: 8640, performanceAmount: 1 }, ['到账金额：8640.00元']],
  ['违约金到账', { goodsAmount: 1, performanceAmount: 12600 }, ['到账金额：12600.00元']],
  [
    '卖家提醒',
    { orderType: 0, orderCode: 'DD1', content: '[{"key":"开始时间","value":"09:00"},{"key":"请准时到场"},{"key":"","value":"x"}]' },
    ['订单编号：DD1', '开始时间 ：09:00', '请准时到场'],
  ],
  ['平台通知', { content: '维护中' }, []],
])('shows what「%s」concerns: %o', (msgType, changes, lines) => {
  expect(card(msgType, changes)).toEqual(lines)
})
