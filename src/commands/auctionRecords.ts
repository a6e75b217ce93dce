import type { AttachmentRecord } from './records'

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
