// The little state that pages of several areas share. Nothing in it is saved: it is rebuilt from the server at every start.
import { defineStore } from 'pinia'
import type { UserInfo } from '@/commands/accountRecords'
import type { AuctionType } from '@/commands/auctionRecords'
import type { CompanyInfo } from '@/commands/companyRecords'
import { getBankList, query_car_type } from '@/commands/dictionary'
import { company_detail_no_auth, getIpArea, shopping_cart_num } from '@/commands/home'
import { wasLost } from '@/commands/reply'
import { viewer } from '@/shell/tabBar'
import { patch } from '@/util/fields'
import type { OptionItem } from '@/util/lookup'
import { MEMBER } from '@/util/statuses'
import { readToken, readUser, sameSession, writeUser } from './session'

interface UserArea {
  province: string
  city: string
}

let newestArea = 0

export const useAppStore = defineStore('app', {
  state: () => ({
    /** What the home search hands to the mall tabs. */
    homeKeyword: '',
    /** Which auctions the bidding centre lists. */
    auctionType: 0 as AuctionType,
    /** `companyInfo` says something: until then nobody knows the company's role. */
    roleResolved: false,
    /** It was asked for in vain: tabs and buttons of that role are missing. */
    roleMissed: false,
    userIpAddress: {} as Partial<UserArea>,
    companyInfo: {} as Partial<CompanyInfo>,
    carTypeMap: [] as OptionItem<number>[],
    /** By which lists are filtered, until the types are asked for again. */
    tickedCarTypes: [] as number[],
    settleMethods: [] as OptionItem<string>[],
  }),

  getters: {
    isLogisticsProvider: ({ companyInfo }) => !viewer.isDriver && companyInfo.roleType === '物流供应商',
    isAuctionCompany: ({ companyInfo }) => !viewer.isDriver && companyInfo.roleType === '拍卖企业',
  },

  actions: {
    SET_USER_IP_ADDRESS(area: UserArea) {
      newestArea += 1
      this.userIpAddress = { ...area }
    },

    /** Another user may have been here before. */
    forgetUser() {
      patch(this, { homeKeyword: '', auctionType: 0, roleResolved: false, roleMissed: false, companyInfo: {} })
      viewer.role = ''
    },

    /** Asks for the company's record and sets the tab bar by its role; after a failure what was known stays. */
    async getCurrentRoleType() {
      const same = sameSession()
      // The kind of account is known at once, the company's role only after the reply.
      viewer.isDriver = readUser().registerProveType === MEMBER.driver
      this.roleMissed = false
      try {
        await this.getCompanyInfo()
        if (!same()) return
        viewer.role = this.companyInfo.roleType ?? ''
        this.roleResolved = true
      } catch (failure) {
        // The client has told the user. A refusal is an answer, too.
        if (!same()) return
        this.roleResolved ||= !wasLost(failure)
        this.roleMissed = !this.roleResolved
      }
    },

    async getCompanyInfo() {
      const same = sameSession()
      const { data } = await company_detail_no_auth({})
      if (same()) this.companyInfo = { ...data }
    },

    async getCarTypeMap() {
      const { data } = await query_car_type({})
      this.carTypeMap = Object.entries(data ?? {})
        .map(([id, label]) => ({ label, value: Number(id) }))
        .toSorted((a, b) => a.value - b.value)
      this.tickedCarTypes = []
    },

    async getBankList() {
      const { data } = await getBankList([])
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
      const same = sameSession()
      const { data } = await shopping_cart_num()
      if (same()) this.cartNum = data
    },
  },
})

/** Lays what changed of the user over the stored record, where every later reader sees it. */
export function HANDLE_LOGIN(user: Partial<UserInfo>): void {
  if (readToken()) writeUser({ ...readUser(), ...user })
}
