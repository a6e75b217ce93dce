import { shallowReactive } from 'vue'
import type { PagePath } from './pageTable'
import home from '@/icons/tab-home.svg?raw'
import shop from '@/icons/tab-shop.svg?raw'
import shopCenter from '@/icons/tab-purchase.svg?raw'
import auction from '@/icons/tab-auction.svg?raw'
import logistics from '@/icons/tab-logistics.svg?raw'
import my from '@/icons/tab-my.svg?raw'
import wait from '@/icons/tab-wait.svg?raw'
import transport from '@/icons/tab-transport.svg?raw'
import completed from '@/icons/tab-completed.svg?raw'

interface TabItem {
  pagePath: PagePath
  text: string
  icon: string
}

export const tabItems = [
  { pagePath: 'pages/Home/index', text: '首页', icon: home },
  { pagePath: 'pages/Shop/index', text: '资源商城', icon: shop },
  { pagePath: 'pages/ShopCenter/index', text: '采购中心', icon: shopCenter },
  { pagePath: 'pages/AuctionCenter/index', text: '竞价中心', icon: auction },
  { pagePath: 'pages/managementLogistics/index', text: '物流需求', icon: logistics },
  { pagePath: 'pages/Home/My', text: '我的', icon: my },
  { pagePath: 'pages/driverPage/waitTransport/index', text: '待运输', icon: wait },
  { pagePath: 'pages/driverPage/inTransit/index', text: '运输中', icon: transport },
  { pagePath: 'pages/driverPage/transportCompleted/index', text: '已完成', icon: completed },
  { pagePath: 'pages/driverPage/my/index', text: '我的', icon: my },
] as const satisfies readonly TabItem[]

export type TabPath = (typeof tabItems)[number]['pagePath']

export const isTabPath = (path: PagePath): path is TabPath => tabItems.some((item) => item.pagePath === path)

/** By index; as it stands here until the company's role is known. */
export const tabVisible = shallowReactive([true, true, true, false, false, true, false, false, false, false])
