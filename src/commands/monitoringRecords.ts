// The in-transit monitoring of vehicles: by the year for a company's own, or for one waybill.
import type { DecimalValue } from './records'
import type { PageAsked } from './registryRecords'

/** 0 a vehicle for whole years, 1 the vehicles of one waybill. */
export type SubType = 0 | 1

export interface VehicleSubscription {
  vehicleNo: string
  vehicleColor: string | null
  subEndTime: number | null
}

export interface SubscriptionSearch extends PageAsked {
  /** 0 for those that have ended. */
  subFlag: 0 | 1
}

export interface SubscriptionApplication {
  subApplyItems: { id: number; year: number }[]
}

/** What an application costs, and the fee orders that it made. */
export interface MonitorFeeDue {
  /** Fen. */
  amt: number | null
  resourceCodeList: string[]
}

/** A vehicle of a waybill, and who has it monitored. */
export interface MonitorBillVehicle {
  /** Its entry on the waybill. */
  id: number
  vehicleId: number
  vehicleNo: string
  vehicleColor: string | null
  /** In the server's words. */
  suiTanWatch: string | null
  /** Of `suiTanWatchTypes`. */
  suiTanWatchType: number | null
}

export interface WatchApplication {
  billId: number
  items: {
    id: number
    vehicleId: number
    planStartTime?: number
    planArriveTime?: number
    /** Of `suiTanWatchTypes`. */
    watchType: number
  }[]
}

export interface MonitorFeeOrder {
  subOrderCode: string
  vehicleNo: string
  subType: SubType
  /** Yuan. */
  subAmt: DecimalValue | null
  createTime: number | null
  /** 0 none yet, 1 on its way, 2 issued. */
  invoiceStatus: number
  /** The shipper's waybill, and the carrier's quote behind it. */
  buzId: number | null
  buzCode: string | null
  buzSecondId: number | null
  buzSecondCode: string | null
}

/** Empty lists and texts filter nothing. */
export interface FeeOrderFilter {
  vehicleNo: string
  subTypeList: SubType[]
  invoiceStatus: number[]
  subOrderCode: string
}

export interface MonitorFeePayment {
  /** Fen. */
  transamt: number
  smsid: string
  relationCode: string
  verifyCode: string
}
