// Records as the server sends them, that commands of several areas share.

/** The session user. */
export interface UserInfo {
  token?: string
  userId: number
  mobile: string
  userName: string
  /** As on the identity card. */
  name: string | null
  /** 1 a natural person, 2 a company's manager, 3 a company's employee, 4 a driver. */
  registerProveType: 1 | 2 | 3 | 4
  /** 0 not certified, 1 person certified, 2 enterprise certified. */
  proveType: 0 | 1 | 2
  /** "企业认证" when the user acts under a certified company. */
  proveTypeStr: string
  businessPermission: number | null
  customerId: number | null
  companyId: number | null
  companyName: string | null
  shopId: number | null
  bankUserId: string | null
  bankCardNo: string | null
  reserveMobile: string | null
  cardNumber: string | null
  /** Percent. */
  taxRate: number | null
  portraitUrl: string | null
}

/** The user's company. */
export interface CompanyInfo {
  id: number
  name: string
  /** The role's label, such as "一般纳税人". */
  roleType: string
  /** The in-transit monitoring service: 2 opened. */
  openSuiTan: number | null
}

/** A page of a list, as most commands answer it. */
export interface RecordPage<Row> {
  list: Row[] | null
  isLastPage?: boolean
}

/** A stored file. Business records refer to it by its id. */
export interface AttachmentRecord {
  id: number
  name: string
  path: string
  compressPath?: string
  type?: string
  size?: number
}

/** What an SMS code is for. */
export const SMS_CODE_TYPE = {
  register: 0,
  login: 1,
  password: 2,
  changeMobile: 3,
  backendApplication: 9,
  showBankCard: 10,
  cancelCompany: 11,
  cancelPerson: 12,
  driverMobile: 14,
} as const

export type SmsCodeType = (typeof SMS_CODE_TYPE)[keyof typeof SMS_CODE_TYPE]

/** The menu titles that the user's rights grant in one menu. */
export interface AppMenuModel {
  model: string
  childrenList: { name: string }[]
}

export interface Banner {
  picUrl: string
  /** Where a tap leads. */
  link: string | null
  picName: string
}

/** What the platform has traded so far, as texts with their units: "12.5万吨". */
export interface PlatformFigures {
  settleWeightStr?: string
  settleAmountStr?: string
  settleOrderCountStr?: string
  userCountStr?: string
}

export interface AuctionSession {
  id: number
  auctionSessionName: string
  status: number
  beginTime: number
  endTime: number
  /** Yuan. */
  curPrice: number | null
  companyName: string
  attachments: AttachmentRecord[] | null
}

export interface LogisticsDemand {
  id: number
  companyName: string
  breed: string
  /** Tons. */
  weight: number
  startAddress: string
  endAddress: string
  deliveryTime: number
  /** 1 when the user may quote. */
  hasButton: number | string
  attachments: AttachmentRecord[] | null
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
  adDivisionLevel: string
  children?: DivisionNode[] | null
}

/** A published text as it is read: news, agreements. */
export interface Article {
  title: string | null
  articleContent: { content: string | null } | null
}

/** A news article as the lists show it. */
export interface NewsArticle {
  id: number
  title: string
  /** As it is to be read. */
  publishTime: string
}

/** How many orders of one side stand where, and how many pick-ups wait for the buyer. */
export interface OrderCounters {
  totalNum: number
  waitNum: number
  unsignedNum: number
  exeNum: number
  settleNum: number
  waitInvoice: number
  completeNum: number
  failNum: number
  waitDeliveryNum: number
}
