import type { OrderUserType } from '@/commands/orderRecords'
import type { PageTarget } from '@/shell/stack'
import { SELLER } from '@/util/statuses'

/** Where a side finds its bills. */
export const pickUpList = (side: OrderUserType): PageTarget => [
  side === SELLER ? 'pages/sellerCenter/pickUpManage/index' : 'pages/buyerCenter/pickUpManage/index',
  { orderUserType: side },
]
