// What a driver works with: his transport tasks, his own profile, and the companies that he drives for.
import type { AttachmentRecord, DecimalValue } from './records'
import type { DriverAccount, DriverPhoto, PageAsked } from './registryRecords'

/** 0 waits to be started, 1 is on the road, 2 is done. */
export type MissionListType = 0 | 1 | 2

/** One vehicle that carries goods of one waybill for one carrier. Weights in tons; what is not weighed yet is 0 or missing. */
export interface TransportMission {
  id: number
  /** The waybill's number. */
  billCode: string
  createTime: number | null
  /** The carrier, and his quote. */
  quoteCompanyName: string
  quoteId: number | string
  weight: DecimalValue
  breed: string
  startAddress: string
  endAddress: string
  /** The plate. */
  vehicleNo: string
  startTime: number | null
  endTime: number | null
  /** Net, by the weighbridge where it was loaded. */
  deliveryWeight: DecimalValue | null
  /** Net, by the weighbridge where it was unloaded, and the slag that was taken off there. */
  transportWeight: DecimalValue | null
  transportCinderWeight: DecimalValue | null
  /** The weighbridge tickets of both. */
  sysAttachment: AttachmentRecord[]
  /** "Y" while the driver may correct what he has delivered. */
  showUpdate: string | null
}

/** The empty text filters nothing. */
export interface MissionFilter {
  billCode: string
  quoteCompanyName: string
}

export interface MissionsAsked extends MissionFilter, PageAsked {
  type: MissionListType
}

/** The whole task goes back, with what the driver entered. */
export interface MissionToSend extends TransportMission {
  /** The tickets' ids, joined by ",". */
  attachmentId: string
  attachment: AttachmentRecord[]
}

export interface DriverCarrier {
  name: string
  socialCreditCode: string
  /** The legal representative. */
  juridicalPerson: string
  roleType: number
}

/** Without an id there was no profile yet. */
export interface DriverAccountToSave extends Omit<DriverAccount, 'id' | `${DriverPhoto}Attach`>, Record<DriverPhoto, string> {
  id: number | ''
  driveLicenseTime: [first: string, last: string]
}
