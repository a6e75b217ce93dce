// The little state that pages of several areas share. Nothing in it is saved: it is rebuilt from the server at every start.
import { defineStore } from 'pinia'
import type { UserInfo } from '@/commands/accountRecords'
import type { AuctionType } from '@/commands/auctionRecords'
import type { CompanyInfo } from '@/commands/companyRecords'
import { getBankList, query_car_type } from '@/commands/dictionary'
import { company_detail_no_auth, getIpArea, shopping_cart_num } from '@/commands/home'
import { wasLost } from '@/commands/reply'
import type { PlatformName } from '@/platform/device'
import { tabItems, tabVisible } from '@/shell/tabBar'
import { ROLE_TYPE_LABEL_MAP, ROLE_TYPE_OPTIONS_ALL } from '@/util/companyRole'
import { patch } from '@/util/fields'
import type { OptionItem } from '@/util/lookup'
import { MEMBER, ROLE } from '@/util/statuses'
import { weightCfg } from '@/util/weightCfg'
import { readToken, readUser, sameSession, writeUser } from './session'

interface UserArea {
  province: string
  city: string
}

const FIRST_DRIVER_TAB = 6

let newestArea = 0
let newestCount = 0

/** The tabs that only companies of certain roles see, by index. */
const rolesOfTab: Record<number, readonly number[]> = { 3: [ROLE.taxpayer, ROLE.soleTrader, ROLE.auction], 4: [ROLE.carrier] }

function showTabs(isDriver: boolean, role = -1): void {
  tabItems.forEach((_, index) => {
    tabVisible[index] = isDriver === index >= FIRST_DRIVER_TAB && (rolesOfTab[index]?.includes(role) ?? true)
  })
}

export const useAppStore = defineStore('app', {
  state: () => ({
    /** What the home search hands to the mall tabs. */
    homeKeyword: '',
    /** What it was for, and how many there were: a search hands these over, too, though the tabs go by the keyword alone. */
    homeSearchMode: 1 as number | string,
    updateSearchDataFlag: 0,
    /** Which auctions the bidding centre lists. */
    auctionType: 0 as AuctionType,
    /** What follows says something of the company: until then nobody knows its role. */
    roleResolved: false,
    /** It was asked for in vain: tabs and buttons of that role are missing. */
    roleMissed: false,
    isLogisticsProvider: false,
    isAuctionCompany: false,
    userIpAddress: {} as Partial<UserArea>,
    /** As `platform/device` names it, for whatever has the store at hand. */
    platform: '' as PlatformName | '',
    companyInfo: {} as Partial<CompanyInfo>,
    carTypeMap: [] as OptionItem<number>[],
    /** By which lists are filtered, until the types are asked for again. */
    tickedCarTypes: [] as number[],
    settleMethods: [] as OptionItem<string>[],
  }),

  actions: {
    SET_PLATFORM(platform: PlatformName) {
      this.platform = platform
    },

    SET_USER_IP_ADDRESS(area: UserArea) {
      newestArea += 1
      this.userIpAddress = { ...area }
    },

    setHomeKeyword(keyword: string) {
      this.homeKeyword = keyword
    },

    setHomeSearchMode(mode: number | string) {
      this.homeSearchMode = mode
    },

    setUpdateSearchDataFlag() {
      this.updateSearchDataFlag += 1
    },

    /** Another user may have been here before. */
    forgetUser() {
      patch(this, {
        homeKeyword: '',
        auctionType: 0,
        roleResolved: false,
        roleMissed: false,
        isLogisticsProvider: false,
        isAuctionCompany: false,
        companyInfo: {},
      })
    },

    /** Resolves the company's role and sets the tab bar by it; after a failure what was known stays. */
    async getCurrentRoleType() {
      const same = sameSession()
      const isDriver = readUser().registerProveType === MEMBER.driver
      // The kind of account is known at once, the company's role only after the reply.
      if (tabVisible[FIRST_DRIVER_TAB] !== isDriver) showTabs(isDriver)
      let isKnown = this.roleResolved
      this.roleMissed = false
      try {
        const role = await getCompanyRoleInfo()
        if (!same()) return
        showTabs(isDriver, role)
        this.isLogisticsProvider = !isDriver && role === ROLE_TYPE_LABEL_MAP['物流供应商']
        this.isAuctionCompany = !isDriver && role === ROLE_TYPE_LABEL_MAP['拍卖企业']
        isKnown = true
      } catch (failure) {
        // The client has told the user. A refusal is an answer, too.
        isKnown ||= !wasLost(failure)
      }
      if (!same()) return
      await this.getCompanyInfo()
      this.roleResolved = isKnown
      this.roleMissed = !isKnown
    },

    async getCompanyInfo() {
      const same = sameSession()
      const info = await company_detail_no_auth({}).then(
        ({ data }) => ({ ...data }),
        () => this.companyInfo,
      )
      if (same()) this.companyInfo = info
    },

    async getCarTypeMap() {
      const { data } = await query_car_type({})
      this.carTypeMap = Object.entries(data ?? {})
        .map(([id, label]) => ({ label, value: Number(id) }))
        .toSorted((a, b) => a.value - b.value)
      this.tickedCarTypes = []
    },

    async getBankList(codes: string[] = []) {
      const { data } = await getBankList(codes)
      this.settleMethods = data.map(({ bankName, bankCode }) => ({ label: bankName, value: bankCode }))
    },

    async getUserIpAddress() {
      const question = ++newestArea
      const area = await getIpArea().then(
        ({ data }) => data,
        () => null,
      )
      // A city that the user has picked meanwhile stays.
      if (question === newestArea) this.userIpAddress = { province: '', city: '', ...area }
    },
  },
})

export const useSaleStore = defineStore('sale', {
  state: () => ({ cartNum: 0 }),

  actions: {
    async getCartNum() {
      const question = ++newestCount
      const same = sameSession()
      const { data } = await shopping_cart_num()
      if (same() && question === newestCount) this.cartNum = data
    },
  },
})

/** The helpers that write weights read the same object, without a store. */
export const useSystemConfigStore = defineStore('systemConfig', { state: () => ({ weightCfg }) })

/** The number of the role that the user's company has; none when its label is not in the table. */
export async function getCompanyRoleInfo(): Promise<number | undefined> {
  const { data } = await company_detail_no_auth({})
  return ROLE_TYPE_OPTIONS_ALL.find(({ label }) => label === data?.roleType)?.value
}

/** Lays what changed of the user over the stored record, where every later reader sees it. */
export function HANDLE_LOGIN(user: Partial<UserInfo>): void {
  if (readToken()) writeUser({ ...readUser(), ...user })
}
