import type { InboxMessage } from '../../src/commands/messageRecords'
import type { Handlers } from '../handler'
import { pageOf } from '../records'

const HOUR = 3_600_000

const dayCode = (daysAgo: number) => new Date(Date.now() - daysAgo * 24 * HOUR).toISOString().slice(2, 10).replaceAll('-', '')

const [hengcheng, ruifeng, laozhou, changda] = [
  '苏州恒澄金属再生有限公司',
  '常州瑞丰废旧物资有限公司',
  '金坛区老周废钢经营部',
  '无锡畅达货运有限公司',
]

type Concern = Partial<InboxMessage>

/** An order with what followed from it, the same for both sides. */
function order(number: number, seller = ruifeng, orderType = 0): Record<'order' | 'delivery' | 'transport' | 'settlement', Concern> {
  const code = `${dayCode(number)}${3100 + number}`
  const order = { orderId: 3100 + number, orderCode: `DD${code}`, orderType, companyName: hengcheng, resourceCompanyName: seller }
  return {
    order,
    delivery: { ...order, deliveryId: 3300 + number, deliveryNo: `TH${code}` },
    transport: { ...order, transportId: 3500 + number, transportNo: `FH${code}` },
    settlement: { ...order, settleId: 3700 + number, settlementNo: `JS${code}` },
  }
}

/** A truck's way, as its quote and its waybill. */
function freight(number: number): Concern {
  const code = `${dayCode(number)}${4100 + number}`
  return {
    demandId: 800 + number,
    quoteId: 4100 + number,
    quoteCode: `BJ${code}`,
    billId: 4300 + number,
    billCode: `YD${code}`,
    orderType: 10,
    companyName: hengcheng,
    resourceCompanyName: changda,
  }
}

const news = (...lines: [key: string, value?: string][]): Concern => ({
  orderType: -1,
  content: JSON.stringify(lines.map(([key, value]) => ({ key, value: value ?? '' }))),
})

type Seed = [msgType: string, jumpType: string, concern?: Concern]

/** By user, the newest first. */
const seeds: Record<number, Seed[]> = {
  1: [
    ['卖家已确认我的订单', 'ORDER_ALL', order(1).order],
    ['运单已派车待我确认', 'BILL_CAR', freight(1)],
    ['卖家已发货待我签收', 'TRANSPORT_DETAIL', order(2, laozhou, 1).transport],
    ['报价方已报价待我确认', 'QUOTE_CONFIRM', { ...freight(2), billId: null, billCode: null }],
    ['卖家发起订单待我确认', 'ORDER_DETAIL', order(3, laozhou, 3).order],
    ['竞价场次即将开始', 'NEW', { ...news(['场次名称', '采购剪切料 800 吨'], ['开始时间', '明日 09:00']), appJumpUrl: '/pages/buyerCenter/biddingManage/auctionDetail?id=452' }],
    ['卖家已撤销订单', 'ORDER_ALL', order(4).order],
    ['卖家已确认我的提货申请', 'DELIVERY_DETAIL', order(5).delivery],
    ['卖家发起结算待我确认', 'SETTLE_DETAIL', order(6).settlement],
    ['运单已传回单待我确认', 'BILL_RECEIPT', freight(3)],
    ['卖家已开票待我验票', 'ORDER_INVOICE', order(7).order],
    ['违约金到账', 'ORDER_RECEIVE', { ...order(8, laozhou).order, performanceAmount: 12600 }],
    ['运单发起派车变更待我确认', 'BILL_CAR_UPDATE', freight(4)],
    ['平台服务通知', 'NONE', news(['网银充值、提现将暂停服务'], ['维护时间', '本周日 00:00-06:00'], ['资金到账', '周一 09:00 前'])],
    ['卖家申请变更订单', 'ORDER_CHANGE', order(9).order],
    ['平台已锁定我的订单', 'ORDER_ALL_BUYER', order(10).order],
    ['报价方发起结算待我确认', 'BILL_SETTLE', freight(5)],
    ['平台已驳回我的违约申请', 'ORDER_ALL_BUYER', order(11, laozhou).order],
    ['运单已完成合同上传', 'BILL_ALL', freight(6)],
    ['报价方已确认我的结算变更', 'BILL_CHANGE', freight(7)],
    ['报价方已开票', 'QUOTE_INVOICE', freight(8)],
    ['平台已锁定我的运单', 'BILL_ALL', freight(9)],
    ['卖家已确认我的订单', 'ORDER_ALL', order(12, laozhou, 4).order],
    ['卖家已驳回我的结算单', 'SETTLE_DETAIL', order(13).settlement],
    ['卖家已发货待我签收', 'TRANSPORT_DETAIL', order(14).transport],
    ['卖家已确认我的订单', 'ORDER_ALL', order(15).order],
    ['企业账户开通成功', 'NONE'],
  ],
  2: [
    ['买家申请提货待我确认', 'DELIVERY_DETAIL', order(5).delivery],
    ['买家已支付货款', 'ORDER_RECEIVE', order(1).order],
    ['货款到账', 'ORDER_ALL_SELLER', { ...order(6).order, goodsAmount: 862400.5 }],
    ['买家已签收', 'TRANSPORT_DETAIL', order(14).transport],
    ['买家已确认我的结算单', 'SETTLE_DETAIL', order(13).settlement],
    ['买家已确认变更', 'ORDER_CHANGE', order(9).order],
    ['平台已锁定我的订单', 'ORDER_ALL_SELLER', order(10).order],
    ['店铺诚信金已解冻', 'MY_SHOP', { orderType: -1, shopDepositAmount: 50000 }],
    ['企业账户开通成功', 'NONE'],
  ],
  3: [
    ['买家已提交订单待我确认', 'ORDER_DETAIL', order(3, laozhou, 3).order],
    ['买家已修改结算单', 'SETTLE_UPDATE', order(2, laozhou, 1).settlement],
    ['店铺诚信金已解冻', 'MY_SHOP', { orderType: -1, shopDepositAmount: 5000 }],
  ],
  4: [
    ['需求方已确认我的报价', 'QUOTE_ALL', freight(1)],
    ['需求方发起运单变更待我确认', 'QUOTE_CHANGE', freight(4)],
    ['需求方已确认我的回单信息', 'QUOTE_ALL', freight(3)],
    ['运费到账', 'QUOTE_RECEIVE', { ...freight(6), goodsAmount: 8640 }],
    ['需求方已确认我的结算单', 'QUOTE_SETTLE', freight(5)],
    ['需求方已驳回我的派车变更', 'QUOTE_CHANGE', freight(7)],
    ['平台已锁定我的报价单', 'QUOTE_ALL', freight(9)],
    ['店铺诚信金已解冻', 'MY_SHOP', { orderType: -1, shopDepositAmount: 20000 }],
  ],
  5: [
    ['竞拍企业已报名', 'NEW', { ...news(['场次名称', '旧塔吊标准节 36 件'], ['报名企业', ruifeng]), appJumpUrl: '/pages/buyerCenter/biddingManage/signUpAucntionAuditPage?id=403' }],
    ['企业账户开通成功', 'NONE'],
  ],
  6: [
    ['卖家已发货待我签收', 'TRANSPORT_DETAIL', order(2, laozhou, 1).transport],
    ['卖家已确认我的提货申请', 'DELIVERY_DETAIL', order(5).delivery],
  ],
  7: [['买家已确认我的订单', 'ORDER_ALL', order(16, '王阿根').order]],
}

const UNREAD = 8

const inboxes = new Map(
  Object.entries(seeds).map(([userId, messages]) => [
    Number(userId),
    messages.map(
      ([msgType, jumpType, concern], index): InboxMessage => ({
        id: Number(userId) * 1000 + index,
        readerStatus: index < UNREAD && index % 4 !== 3 ? 0 : 1,
        updateTime: Date.now() - (0.3 + index * 5.7) * HOUR,
        msgType,
        jumpType,
        ...concern,
      }),
    ),
  ]),
)

const inboxOf = (userId: number) => inboxes.get(userId) ?? []

export const findMessage = (id: number) => [...inboxes.values()].flat().find((message) => message.id === id)

const countUnread = (userId: number) => inboxOf(userId).filter(({ readerStatus }) => readerStatus === 0).length

export const handlers: Handlers = {
  list_message: ({ readType, ...page }, { userId }) =>
    pageOf(
      inboxOf(userId).filter(({ readerStatus }) => readType === 2 || readerStatus === readType),
      page,
    ),

  count_un_read: (_, { userId }) => countUnread(userId),

  read({ msgId }, { userId }) {
    for (const message of inboxOf(userId)) {
      if (msgId === -1 || message.id === msgId) message.readerStatus = 1
    }
    return countUnread(userId)
  },

  jump_check({ msgId }, { userId }) {
    const message = inboxOf(userId).find(({ id }) => id === msgId)
    if (message?.msgType === '卖家已撤销订单') return { checkResult: 0, desc: '该订单已撤销，无法查看' }
    return message ? { checkResult: 1, desc: '' } : { checkResult: 0, desc: '该消息已删除' }
  },
}
