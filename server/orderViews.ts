// What an order looks like to whoever reads it.
import type { OrderAO, OrderRecord } from '../src/commands/orderRecords'
import type { Member } from './accounts'
import { BUYER, goodsAmount, orderWeight, SELLER, type Order } from './orders'

/** An order in the lists. */
export function rowOf(order: Order, reader: Member): OrderRecord {
  const [buyer, seller] = order.parties
  const sumAmt = goodsAmount(order)
  return {
    orderId: order.orderId,
    orderCode: order.orderCode,
    orderType: order.orderType,
    orderStatus: order.orderStatus,
    lockStatus: order.lockStatus,
    createTime: order.createTime,
    orderBuyerCompanyName: buyer.name,
    orderSellerCompanyName: seller.name,
    orderWeight: orderWeight(order),
    sumAmt,
    orderAmount: sumAmt,
    payAmount: 0,
    deliveryType: order.deliveryType,
    invoiceType: 0,
    invoiceStatus: 0,
    invoiceReverseFlag: seller.companyId === null ? 1 : 0,
    businessProcessType: 0,
    resourceUserId: seller.userId,
    ownCompanyId: reader.companyId ?? 0,
    settleCompanyId: 0,
    contractAttachmentId: null,
  }
}

/** An order in full. */
export function detailOf(order: Order): OrderAO {
  const [buyer, seller] = [order.parties[BUYER], order.parties[SELLER]]
  return {
    orderCode: order.orderCode,
    createTime: order.createTime,
    orderType: order.orderType,
    orderStatus: order.orderStatus,
    companyName: buyer.name,
    mobile: buyer.mobile,
    resourceCompanyName: seller.name,
    resourceMobile: seller.mobile,
    buyerCompanySysAttachment: null,
    sellerCompanySysAttachment: null,
    deliveryType: order.deliveryType,
    taxRate: order.taxRate,
    remark: order.remark,
    auctionSessionCode: order.auctionSession?.code ?? null,
    auctionSessionId: order.auctionSession?.id ?? null,
    weight: orderWeight(order),
    sumAmt: goodsAmount(order),
    orderItemAOList: order.lines.map(({ resourceId: _, ...line }) => line),
    contractAttachmentList: [],
    qualityCheckAttachList: order.qualityChecks,
  }
}
