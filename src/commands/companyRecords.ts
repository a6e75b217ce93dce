/** The user's company. */
export interface CompanyInfo {
  id: number
  name: string
  /** The role's label, such as "一般纳税人". */
  roleType: string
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
  adDivisionLevel: string
  children?: DivisionNode[] | null
}
