import type { AccountHolder } from './fundsRecords'

/** The user's company. */
export interface CompanyInfo extends AccountHolder {
  id: number
  name: string
  /** The role's label, such as "一般纳税人". */
  roleType: string
  /** Percent. */
  taxRate: number | null
  /** The in-transit monitoring service: 2 opened. */
  openSuiTan: number | null
}

/** A company licence that runs out soon or has run out. */
export interface LicenceExpiry {
  /** The licence's name. */
  type: string
  /** Days past the end. */
  expireDay: number | null
  /** Days left. */
  day: number | null
}

/** A region as the e-invoice service divides the country. */
export interface DivisionNode {
  adDivisionName: string
  adDivisionCode: string
  /** "2" has districts below it, "3" has nothing. */
  adDivisionLevel: string
  children?: DivisionNode[] | null
}

export interface DivisionStreet {
  streetName: string
  streetCode: string
}

/** A company as it is found by the phone number of one of its people, with that person as its contact. */
export interface ContactCompany {
  companyId: number
  companyName: string
  socialCreditCode: string
  address: string
  roleType: number
  userId: number
  userName: string
  mobile: string
}

export interface CompanyUser {
  id: number
  name: string
  mobile?: string | null
}

export interface CompanyUserSearch {
  companyName: string
  mobile?: string
  userStatus: 0
  currentPage: 1
  numPerPage: number
}
