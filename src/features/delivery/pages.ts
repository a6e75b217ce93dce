import type { OrderUserType } from '@/commands/orderRecords'
import type { QueryValues } from '@/shell/address'
import type { PlainPath } from '@/shell/stack'
import { SELLER } from '@/util/statuses'

/** Where a side finds its bills. */
export const pickUpList = (side: OrderUserType): [PlainPath, QueryValues] => [
  side === SELLER ? 'pages/sellerCenter/pickUpManage/index' : 'pages/buyerCenter/pickUpManage/index',
  { orderUserType: side },
]
