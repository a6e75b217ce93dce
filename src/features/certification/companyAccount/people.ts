// Whose a company is, as the bank wants to know: its shareholders, and those whose benefit it serves in the end.
import { idOf, type Photo } from '../licence'
import type { Beneficiary, CardPhotos, CompanyBankAccount, ControllingShareholder } from '@/commands/companyAccountRecords'
import { textsOf } from '@/util/fields'

interface Card {
  front: Photo
  back: Photo
}

export interface Holder extends ControllingShareholder, Card {
  licence: Photo
}

export interface Owner extends Beneficiary, Card {}

export const newHolder = (): Holder => ({
  id: null,
  sharecardtype: '',
  shareholdername: '',
  shareidnbr: '',
  shareratio: '',
  front: null,
  back: null,
  licence: null,
})

export const newOwner = (): Owner => ({
  id: null,
  benefname: '',
  benefidnbr: '',
  benefsyr: '',
  shareHolderCardNo: '',
  province: '',
  city: '',
  area: '',
  benefstreet: '',
  front: null,
  back: null,
})

/** The file's id stands beside it. */
function photoWith(beside: number | '' | null | undefined, file: Photo | undefined): Photo {
  const id = beside || file?.id
  return id ? { name: '', path: '', ...file, id } : null
}

const cardOf = (row: CardPhotos): Card => ({
  front: photoWith(row.cardFrontAttachmentId, row.cardFrontAttachment),
  back: photoWith(row.cardBackAttachmentId, row.cardBackAttachment),
})

const toCard = ({ front, back }: Card) => ({ cardFrontAttachmentId: idOf(front), cardBackAttachmentId: idOf(back) })

/** A company without stored ones begins with a blank row. */
export const holdersOf = ({ shareholderslist }: Partial<CompanyBankAccount>): Holder[] =>
  shareholderslist?.length
    ? shareholderslist.map((stored) => ({
        id: stored.id,
        ...textsOf(['shareholdername', 'shareidnbr'], stored),
        sharecardtype: stored.sharecardtype === '1' ? '1' : '0',
        shareratio: String(stored.shareratio ?? ''),
        ...cardOf(stored),
        licence: photoWith(stored.businessAttachmentId, stored.businessAttachment),
      }))
    : [newHolder()]

export const toHolder = ({ front, back, licence, ...holder }: Holder) => ({
  ...holder,
  ...(holder.sharecardtype === '1' ? toCard({ front, back }) : { businessAttachmentId: idOf(licence) }),
})

export const ownersOf = ({ beneflist }: Partial<CompanyBankAccount>): Owner[] =>
  beneflist?.length
    ? beneflist.map((stored) => ({
        id: stored.id,
        ...textsOf(['benefname', 'benefidnbr', 'benefsyr', 'shareHolderCardNo', 'province', 'city', 'area', 'benefstreet'], stored),
        ...cardOf(stored),
      }))
    : [newOwner()]

export const toOwner = ({ front, back, ...owner }: Owner) => ({ ...owner, ...toCard({ front, back }) })
