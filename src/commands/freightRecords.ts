import type { AttachmentRecord, DecimalValue } from './records'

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

/** The names of a start or of an end. */
type Ends<End extends 'start' | 'end'> = Record<`${End}${'Province' | 'City' | 'County'}`, string>

/** A route that a carrier has driven. */
export interface DealRoute extends Ends<'start'>, Ends<'end'> {
  /** Yuan a ton. */
  dlvyPrice: DecimalValue | null
}

export interface DealRouteSearch extends Partial<Ends<'start'> & Ends<'end'>> {
  currentPage: number
  numPerPage: number
  companyName: string
  type: 1
  /** The carrier. */
  customerId: number
}
