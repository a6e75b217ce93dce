import { expect, it } from 'vitest'
import type { TodoMessage } from '@/commands/messageRecords'
import { toQuery, writeAddress } from '@/shell/address'
import { messageTarget, type Opener } from './routes'

const ids = {
  orderId: 1,
  deliveryId: 2,
  transportId: 3,
  settleId: 4,
  quoteId: 5,
  billId: 6,
  demandId: 7,
  quoteCode: 'BJ 01',
}

function lead(jumpType: string, msgType: string, changes: Partial<TodoMessage> = {}, opener: Opener = 'push'): string {
  const message: TodoMessage = { id: 9, readerStatus: 1, jumpType, msgType, ...ids, ...changes }
  const target = messageTarget(message, opener, false)
  return target ? writeAddress({ path: target[0], query: toQuery(target[0], target[1]) }).replace('/pages/', '') : ''
}

it.each([
  ['ORDER_ALL', '买家已确认订单', 'sellerCenter/orderManage/detail?id=1&orderUserType=1'],
  ['ORDER_ALL', '平台已锁定订单', 'sellerCenter/orderManage/detail?id=1&orderUserType=0'],
  ['ORDER_ALL_BUYER', '', 'sellerCenter/orderManage/detail?id=1&orderUserType=0'],
  ['ORDER_ALL_SELLER', '', 'sellerCenter/orderManage/detail?id=1&orderUserType=1'],
  ['ORDER_DETAIL', '卖家发起订单', 'sellerCenter/orderManage/orderConfirm?id=1&orderUserType=0'],
  ['ORDER_RECEIVE', '买家已付款', 'sellerCenter/orderManage/detail?id=1&orderUserType=1&tabIndex=2'],
  ['ORDER_INVOICE', '卖家已开票', 'sellerCenter/orderManage/detail?id=1&orderUserType=0&tabIndex=4'],
  ['ORDER_CHANGE', '', 'sellerCenter/orderManage/detail?id=1&orderUserType=0&tabIndex=8'],
  ['DELIVERY_DETAIL', '卖家已确认提货', 'buyerCenter/pickUpManage/detail?id=2&orderUserType=0'],
  ['DELIVERY_DETAIL', '买家申请提货', 'sellerCenter/pickUpManage/detail?id=2&orderUserType=1'],
  ['TRANSPORT_DETAIL', '买家已签收', 'sellerCenter/deliverManage/detail?id=3&orderUserType=1'],
  ['SETTLE_DETAIL', '卖家发起结算', 'buyerCenter/settlementMange/detail?id=4&orderUserType=0'],
  ['SETTLE_DETAIL', '买家已确认结算', 'sellerCenter/settlementMange/detail?id=4&orderUserType=1'],
  ['QUOTE_ALL', '', 'waybill/detail?id=5&type=2&quoteCode=BJ%2001'],
  ['QUOTE_SETTLE', '', 'waybill/detail?id=5&type=2&current=4&quoteCode=BJ%2001'],
  ['QUOTE_CHANGE', '需求方发起运单变更', 'waybill/detail?id=5&type=2&current=1&quoteCode=BJ%2001'],
  ['QUOTE_CHANGE', '需求方已确认', 'waybill/detail?id=5&type=2&current=6&quoteCode=BJ%2001'],
  ['QUOTE_RECEIVE', '', 'waybill/detail?id=5&type=2&current=3&quoteCode=BJ%2001'],
  ['QUOTE_INVOICE', '', 'waybill/detail?id=6&type=1&current=5&quoteCode=BJ%2001'],
  ['QUOTE_CONFIRM', '', 'myLogistics/confirm?id=7'],
  ['BILL_ALL', '', 'waybill/detail?id=6&type=1&quoteCode=BJ%2001'],
  ['BILL_SETTLE', '', 'waybill/detail?id=6&type=1&current=4&quoteCode=BJ%2001'],
  ['BILL_CHANGE', '', 'waybill/detail?id=6&type=1&current=6&quoteCode=BJ%2001'],
  ['BILL_CAR', '', 'myLogistics/carConfirm?type=audit&id=5'],
  ['BILL_CAR_UPDATE', '', 'waybill/quoteChangeConfirm?id=5'],
  ['BILL_RECEIPT', '', 'myLogistics/receiptConfirm?id=5'],
  ['MY_SHOP', '', 'sellerCenter/shopManage/index'],
  ['NONE', '企业账户开通成功', 'Home/BusinessInfo'],
  ['NONE', '系统维护通知', ''],
  ['toString', '买家已确认', 'sellerCenter/settlementMange/detail?id=4&orderUserType=1'],
])('leads from %s「%s」 to %s', (jumpType, msgType, address) => {
  expect(lead(jumpType, msgType)).toBe(address)
})

it('opens an unknown kind as the buyer from the inbox', () => {
  expect(lead('OTHER', '', {}, 'inbox')).toBe('buyerCenter/settlementMange/detail?id=4&orderUserType=0')
})

it('leads nowhere without the id of its record', () => {
  expect(lead('ORDER_ALL', '买家已确认订单', { orderId: null })).toBe('')
  expect(lead('QUOTE_ALL', '', { quoteId: undefined })).toBe('')
})
