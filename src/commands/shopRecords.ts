import type { AttachmentRecord } from './records'

/** A shop as the lists show it. */
export interface ShopRecord {
  id: number
  companyId: number
  companyName: string
  businessScope?: string | null
  attachment: AttachmentRecord | null
  /** The company's role by number. */
  roleType: number
}
