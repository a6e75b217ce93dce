// What a line of a receipt must hold before it can be sent.
import type { TransportRecord } from '@/commands/deliveryRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import { isLot, sourceEnum } from '@/util/orderTables'
import { figureFault, isNum, isZero, required, weightFault } from '@/util/pcValidate'
import { BUYER } from '@/util/statuses'

/** What an auction sold as a whole has no price by weight; a buyer doesn't see one either where the weight was open. */
export function isUnpriced(
  { orderType, orderWeight, dishType }: Pick<TransportRecord, 'orderType' | 'orderWeight' | 'dishType'>,
  side: OrderUserType,
): boolean {
  const isAuctioned = orderType === sourceEnum.auctionOrder || orderType === sourceEnum.buyerAuctionOrder
  return isLot({ dishType }) || (side === BUYER && orderWeight === 0 && isAuctioned)
}

/** The weighbridge's ticket, or a picture of the goods. */
export const noFiles = '附件信息不能为空'

/** The message under a weight; without one for none, it may stay empty. */
export const scaleFault = (text: string, none = ''): string => required(none, weightFault)(text)

export const priceFault = figureFault('单价', 5)

/** Of what a vehicle is to carry: it may be left open. */
export const loadFault = (text: string): string => (text && Number(text) < 1 ? '数量不能为0' : '')

export const countFault = (text: string): string => isNum(text) || isZero(text)
