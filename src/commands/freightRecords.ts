import type { AttachmentRecord } from './records'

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
