import type { DriverPhoto, PageAsked, PhotoFiles, VehiclePhoto } from './registryRecords'

/** The papers that a carrier shows of a vehicle and its driver. */
export type DispatchPhoto =
  | Extract<VehiclePhoto, 'carHeadPhoto' | 'drivingLicensePhoto' | 'roadTransport'>
  | Extract<DriverPhoto, 'driverLicensePhoto' | 'idCardEmblemPhoto' | 'idCardPersonPhoto' | 'roadTransportPermitPhoto'>

/** A vehicle with its driver that a carrier sends on a waybill. */
export interface QuoteVehicle extends PhotoFiles<DispatchPhoto> {
  id: number
  /** The waybill's number. */
  billCode: string
  vehicleNo: string
  vehicleColor: string | null
  carType: number | null
  driver: string
  phone: string
  /** The driver's identity number. */
  cardNumber: string | null
  startAddress: string | null
  endAddress: string | null
}

/** The empty text filters nothing. */
export interface QuoteVehicleSearch extends PageAsked {
  billCode: string
  vehicleNoLike: string
  startAddress: string
  endAddress: string
  carTypeList: number[]
  dlvyBillStatusList: number[]
}
