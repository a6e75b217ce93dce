// The company that a branch belongs to.
import { capitalOf, idOf, type Photo } from '../licence'
import type { HeadOffice } from '@/commands/companyProfileRecords'
import { photoOf } from '@/util/files'

export interface HeadOfficeForm {
  masterCompanyName: string
  masterSocialCreditCode: string
  masterAddress: string
  masterCapital: string
  licence: Photo
}

export const newHeadOffice = (): HeadOfficeForm => ({
  masterCompanyName: '',
  masterSocialCreditCode: '',
  masterAddress: '',
  masterCapital: '',
  licence: null,
})

/**
 * Stored values overwrite the blanks, and null spreads to nothing, leaving a blank form. Capital
 * and photo come last because the form holds them differently.
 */
export const headOfficeForm = (stored: HeadOffice | null | undefined): HeadOfficeForm => ({
  ...newHeadOffice(),
  ...stored,
  masterCapital: capitalOf(stored?.masterCapital),
  licence: photoOf(stored?.masterBusinessAttachments[0]),
})

/**
 * Takes the photo apart into id and path. Whatever else `headOfficeForm` copied from the stored
 * record goes back in `office`.
 */
export const toHeadOffice = ({ licence, masterCapital, ...office }: HeadOfficeForm) => ({
  ...office,
  masterCapital: Number(masterCapital),
  masterBusinessAttachmentIds: idOf(licence),
  masterBusinessPic: licence?.path ?? '',
})
