import { onScopeDispose, provide, ref } from 'vue'
import { article_list_web } from '@/commands/article'
import {
  company_expire_message,
  font_dlvy_bill_page,
  front_auction_index,
  hot_resource_list,
  query_ad,
  query_shop_recommend,
  query_sum_order,
} from '@/commands/home'
import type { PlatformFigures } from '@/commands/homeRecords'
import { RESOURCE_TYPE } from '@/commands/marketRecords'
import { withPercentRate } from '@/features/trade/rates'
import { onNetworkChange } from '@/platform/network'
import { onShow } from '@/shell/page'
import { useAppStore } from '@/store'
import { PURCHASE } from '@/util/statuses'
import { licenceNotice } from './feeds'
import { firstGoods } from './firstGoods'
import { beingRead } from './steady'
import { useFeed, type Feed } from './useFeed'

/** An empty answer leaves a section as it was. */
const filled = <Row>(rows?: Row[] | null): Row[] | undefined => (rows?.length ? rows : undefined)

const firstPage = { pageNo: 1, pageSize: 8 }

/** What the home tab shows, each section from a feed of its own; it has been asked for. */
export function useHome() {
  const figures: Feed<PlatformFigures> = useFeed(() => query_sum_order({ siteId: 1 }).then(({ data }) => [{ ...figures.rows[0], ...data }]))

  // In the order in which they are asked for: the goods first.
  const feeds = {
    auctions: useFeed(() => firstGoods().then(({ data }) => filled(data))),
    reverseAuctions: useFeed(() => front_auction_index({ ...firstPage, auctionSessionType: PURCHASE }).then(({ data }) => filled(data))),
    listings: useFeed(() =>
      hot_resource_list({ ...firstPage, type: RESOURCE_TYPE.listing }).then(({ data }) => filled(data?.list?.map(withPercentRate))),
    ),
    demands: useFeed(() =>
      hot_resource_list({ ...firstPage, type: RESOURCE_TYPE.demand }).then(({ data }) => filled(data?.list?.map(withPercentRate))),
    ),
    banners: useFeed(() => query_ad({ siteId: 1 }).then(({ data }) => data)),
    news: useFeed(() => article_list_web({ channelId: 3, currentPage: 1, numPerPage: 6 }).then(({ data }) => data && data.data)),
    shops: useFeed(() => query_shop_recommend().then(({ data }) => filled(data))),
    figures,
    notice: useFeed(() => company_expire_message({}).then(({ data }) => data && [licenceNotice(data)])),
    trucking: useFeed(() => font_dlvy_bill_page(firstPage).then(({ data }) => filled(data?.list))),
  }

  /** A load's replies come close together: shortly after the first one, the page has its form and somebody may be reading it. */
  const read = ref(false)
  let forming: ReturnType<typeof setTimeout> | undefined
  const arrived = () => void (forming ??= setTimeout(() => (read.value = true), 600))

  function load(): void {
    clearTimeout(forming)
    forming = undefined
    read.value = false
    for (const feed of Object.values(feeds)) void feed.load().finally(arrived)
    void useAppStore().getUserIpAddress()
  }

  /** Sections that a bad connection has left out come when it is better. */
  const loadMissed = () => Object.values(feeds).forEach((feed) => feed.missed && void feed.load())
  onShow(loadMissed)
  onScopeDispose(onNetworkChange((connected) => connected && loadMissed()))

  load()
  provide(beingRead, read)
  return { feeds, load }
}
