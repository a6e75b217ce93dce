import { resource_detail } from '@/commands/market'
import type { ResourceRecord } from '@/commands/marketRecords'
import { askedBy, told, useRecord, type LoadedRecord } from '@/composables/useRecord'
import { pageQuery } from '@/shell/page'

/** The listing or demand that the page was opened for. */
type ResourcePage =
  | `pages/ShopCenter/${'resourceDetail' | 'resourceSubmit'}`
  | `pages/${'buyerCenter/publishPurchase' | 'sellerCenter/publishResource'}/add`
  | 'pages/market/ImmediateOrder'

export function useResource(): LoadedRecord<ResourceRecord> {
  const { id } = pageQuery<ResourcePage>()
  return useRecord(id && (() => told(resource_detail({ id }))), askedBy(id))
}
