/** A yard of a company. */
export interface WarehouseAddress {
  id: number
  name: string
  province: string
  city: string
  /** The county, and its region code. */
  area: string
  addressCode: string
  /** The three region names in one. */
  location: string
  address: string
  /** 1 when the yard weighs without staff. */
  openWrzs: 0 | 1
  updateName: string
  createTime: number
}
