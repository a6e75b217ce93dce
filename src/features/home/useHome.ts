import { article_list_web } from '@/commands/article'
import { front_auction_index } from '@/commands/auction'
import { company_expire_message } from '@/commands/company'
import { font_dlvy_bill_page } from '@/commands/freight'
import { query_ad, query_sum_order } from '@/commands/home'
import type { PlatformFigures } from '@/commands/homeRecords'
import { hot_resource_list } from '@/commands/market'
import { query_shop_recommend } from '@/commands/shop'
import { withPercentRate } from '@/features/trade/rates'
import { useAppStore } from '@/store'
import { licenceNotice } from './feeds'
import { useForming } from './steady'
import { useFeed, type Feed } from './useFeed'

/** An empty answer leaves a section as it was. */
const filled = <Row>(rows?: Row[] | null): Row[] | undefined => (rows?.length ? rows : undefined)

const firstPage = { pageNo: 1, pageSize: 8 }

/** What the home tab shows, each section from a feed of its own. */
export function useHome() {
  const forming = useForming()

  const figures: Feed<PlatformFigures> = useFeed(() =>
    query_sum_order({ siteId: 1 }).then(({ data }) => [{ ...figures.rows[0], ...data }]),
  )

  const feeds = {
    notice: useFeed(() => company_expire_message({}).then(({ data }) => data && [licenceNotice(data)])),
    banners: useFeed(() => query_ad({ siteId: 1 }).then(({ data }) => data)),
    news: useFeed(() =>
      article_list_web({ channelId: 3, currentPage: 1, numPerPage: 6 }).then(({ data }) => data && (data.data ?? [])),
    ),
    figures,
    shops: useFeed(() => query_shop_recommend().then(({ data }) => filled(data))),
    auctions: useFeed(() => front_auction_index({ ...firstPage, auctionSessionType: 0 }).then(({ data }) => filled(data))),
    reverseAuctions: useFeed(() => front_auction_index({ ...firstPage, auctionSessionType: 1 }).then(({ data }) => filled(data))),
    listings: useFeed(() => hot_resource_list({ ...firstPage, type: 0 }).then(({ data }) => filled(data?.list?.map(withPercentRate)))),
    demands: useFeed(() => hot_resource_list({ ...firstPage, type: 1 }).then(({ data }) => filled(data?.list?.map(withPercentRate)))),
    trucking: useFeed(() => font_dlvy_bill_page(firstPage).then(({ data }) => filled(data?.list))),
  }

  function load(): void {
    forming.begin()
    for (const feed of Object.values(feeds)) void feed.load().finally(forming.arrived)
    void useAppStore().getUserIpAddress()
  }

  return { feeds, load }
}
