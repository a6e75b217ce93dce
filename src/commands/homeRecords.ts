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
