/*
 * Serves a user's inbox: lists and counts its messages, marks them as read and tells whether one
 * may still lead to its order. When the module loads, it also sends sample messages dated back by
 * a number of hours. The bare imports run the seeds of freight and orders before that. Reading and
 * counting share readerStatus, where 0 is unread and 1 is read.
 */
import type { InboxMessage } from '../../src/commands/messageRecords'
import { ORDER } from '../../src/util/statuses'
import type { Handlers } from '../handler'
import { inboxOf, sendTo } from '../inbox'
import { orders } from '../orders'
import '../freight/seeds'
import '../order/seeds'
import { at, HOUR, pageOf } from '../records'

type Concern = Partial<InboxMessage>

/**
 * Packs the lines as JSON text of key and value pairs; a line without a value, such as a heading,
 * gets an empty one.
 */
const news = (...lines: [key: string, value?: string][]): Concern => ({
  orderType: -1,
  content: JSON.stringify(lines.map(([key, value]) => ({ key, value: value ?? '' }))),
})

const unfrozen = (shopDepositAmount: number): Concern => ({ orderType: -1, shopDepositAmount })

/** Besides what orders and transports brought, by user: hours ago, title, where it leads, what it is about; the oldest first. */
const seeds: Record<number, [number, string, string, Concern?][]> = {
  1: [
    [700, '企业账户开通成功', 'NONE'],
    [96, '平台服务通知', 'NONE', news(['网银充值、提现将暂停服务'], ['维护时间', '本周日 00:00-06:00'], ['资金到账', '周一 09:00 前'])],
    [3, '竞价场次即将开始', 'NEW', { ...news(['场次名称', '采购剪切料 800 吨'], ['开始时间', '明日 09:00']), appJumpUrl: '/pages/buyerCenter/biddingManage/auctionDetail?id=452' }],
  ],
  2: [
    [700, '企业账户开通成功', 'NONE'],
    [240, '店铺诚信金已解冻', 'MY_SHOP', unfrozen(50000)],
  ],
  3: [[33, '店铺诚信金已解冻', 'MY_SHOP', unfrozen(5000)]],
  4: [[310, '店铺诚信金已解冻', 'MY_SHOP', unfrozen(20000)]],
  5: [
    [500, '企业账户开通成功', 'NONE'],
    [
      6,
      '竞拍企业已报名',
      'NEW',
      { ...news(['场次名称', '旧塔吊标准节 36 件'], ['报名企业', '常州瑞丰废旧物资有限公司']), appJumpUrl: '/pages/sellerCenter/auctionManage/signUpAucntionAuditPage?id=403' },
    ],
  ],
}
for (const [userId, messages] of Object.entries(seeds)) {
  for (const [hours, msgType, jumpType, concern] of messages) {
    // Hours count back from the start of the program, so 96 means four days ago. Object.entries
    // gives the ids as text, hence Number.
    at(Date.now() - hours * HOUR, () => sendTo(Number(userId), { msgType, jumpType, ...concern }))
  }
}

const countUnread = (userId: number) => inboxOf(userId).filter(({ readerStatus }) => readerStatus === 0).length

export const handlers: Handlers = {
  // A readType of 2 lists everything; 0 and 1 are compared with readerStatus directly.
  list_message: ({ readType, ...page }, { userId }) =>
    pageOf(
      inboxOf(userId).filter(({ readerStatus }) => readType === 2 || readerStatus === readType),
      page,
    ),

  count_un_read: (_, { userId }) => countUnread(userId),

  read({ msgId }, { userId }) {
    for (const message of inboxOf(userId)) {
      // An id of -1 marks the whole inbox, and an unknown id changes nothing. The count below is
      // taken afterwards, so it is already the new one.
      if (msgId === -1 || message.id === msgId) message.readerStatus = 1
    }
    return countUnread(userId)
  },

  jump_check({ msgId }, { userId }) {
    const message = inboxOf(userId).find(({ id }) => id === msgId)
    if (!message) return { checkResult: 0, desc: '该消息已删除' }
    const order = orders.find(({ orderId }) => orderId === message.orderId)
    // Only a withdrawn order blocks the jump. A message for which no order is found passes.
    return order?.orderStatus === ORDER.withdrawn ? { checkResult: 0, desc: '该订单已撤销，无法查看' } : { checkResult: 1, desc: '' }
  },
}
