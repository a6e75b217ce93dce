// What a company keeps: its yards, vehicles, drivers and simple-levy partners.
import type { SmsCodeType } from './accountRecords'
import type { AttachmentRecord } from './records'

/** The stored photo of each paper, as records come with it. */
export type PhotoFiles<Photo extends string> = { [Field in `${Photo}Attach`]?: AttachmentRecord | null }

export interface PageAsked {
  pageNo: number
  pageSize: number
}

// Yards

export interface YardEntries {
  name: string
  province: string
  city: string
  /** The county, and its region code. */
  area: string
  addressCode: string
  /** The three region names in one. */
  location: string
  address: string
}

export interface WarehouseAddress extends YardEntries {
  id: number
  /** 1 when the yard weighs without staff: it cannot be deleted or get another name. */
  openWrzs: 0 | 1
  updateName: string
  createTime: number
}

export type YardFilter = Pick<YardEntries, 'name' | 'province' | 'city' | 'area'> & { location?: string }

// Vehicles

export type VehiclePhoto = 'drivingLicensePhoto' | 'drivingLicenseSecondPhoto' | 'roadTransport' | 'roadTransportSecond' | 'carHeadPhoto'

/** Photos by the ids of their stored files; the empty text for none. */
export interface VehicleEntries extends Record<VehiclePhoto, string> {
  /** The plate. */
  vehicleNo: string
  vehicleColor: string
  carType: number
  /** Millimetres. */
  carLength: string
  carWidth: string
  carHeight: string
  energyType: number
  emissionStandard: string
  roadOperationLicenseNo: string
  roadTransportCertNo: string
  /** Days as YYYY-MM-DD, or the empty text. */
  driverCardEndTime: string
  roadTransportCertEndTime: string
}

export interface CompanyVehicle extends VehicleEntries, PhotoFiles<VehiclePhoto> {
  id: number
  /** 0 while the vehicle cannot be monitored. */
  onlineFlag: number
  /** Its owner's identity number. */
  idCard?: string | null
}

/** The server wants the codes' labels, too. */
export interface VehicleToSave extends VehicleEntries {
  vehicleColorName: string
  carTypeName: string
  energyTypeName: string
  emissionStandardName: string
}

/** The empty text filters nothing. */
export interface VehicleFilter {
  vehicleNoLike?: string
  vehicleColorList?: string
  vehicleColorListName?: string
  carTypeList?: number | ''
  carTypeListName?: string
  /** 0 without a running subscription of the monitoring. */
  subFlag?: number
  onlineFlag?: number
}

// Drivers

export type DriverPhoto =
  | 'idCardEmblemPhoto'
  | 'idCardPersonPhoto'
  | 'driverLicensePhoto'
  | 'driverLicenseSecondPhoto'
  | 'roadTransportPermitPhoto'
  | 'roadTransportPermitSecondPhoto'

export interface DriverEntries {
  /** The name. */
  driver: string
  phone: string
  idCard: string
  identityCardAddress: string
  /** The class of the driving licence. */
  prospectiveDrivingModels: string
  /** Days as YYYY-MM-DD. */
  driveLicenseStartTime: string
  driveLicenseEndTime: string
  roadTransportNo: string
  roadTransportEndTime: string
}

export interface CompanyDriver extends DriverEntries, PhotoFiles<DriverPhoto> {
  id: number
}

/** The profile that a driver keeps himself, found by his phone number. */
export type DriverAccount = CompanyDriver

export interface DriverToSave extends DriverEntries, Record<DriverPhoto, string> {
  driveLicenseTime: [first: string, last: string]
  /** Taken from his own profile. */
  disabled: boolean
  /** The SMS code, under both names. */
  code: string
  verifyCode: string
  msgType: SmsCodeType
}

/** Whether a phone number may be a driver's, and which kind of code proves it. */
export interface DriverCheck {
  result: boolean
  msgType: SmsCodeType
  errMsg: string
}

// Simple-levy partners

/** A supplier at the rate 3 and his customer at 13. Each sees the other's half of it. */
export interface SimpleProxyUser {
  id: number
  /** 0 valid. */
  status: number
  companyProxyName: string
  roleType: number
  address: string
  socialCreditCode: string
  proxyUserName: string
  proxyUserPhone: string
  companyName: string
  userRoleType: number
  userAddress: string
  userSocialCreditCode: string
  userName: string
  userPhone: string
}

export interface PartnerFilter {
  companyName: string
  userName: string
  mobile: string
}
