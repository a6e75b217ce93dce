// The people who may hold an auction company's auctions.
import { idOf, type Photo } from '../licence'
import type { CompanyCertification } from '@/commands/companyProfileRecords'
import { dayOf, paperDay } from '@/util/dates'
import { photoOf } from '@/util/files'

export interface AuctioneerRow {
  id: number | ''
  companyId: number | ''
  name: string
  mobile: string
  cardNumber: string
  contactAddress: string
  cardStartTime: string
  cardEndTime: string
  front: Photo
  back: Photo
  licence: Photo
}

export const newAuctioneer = (): AuctioneerRow => ({
  id: '',
  companyId: '',
  name: '',
  mobile: '',
  cardNumber: '',
  contactAddress: '',
  cardStartTime: '',
  cardEndTime: '',
  front: null,
  back: null,
  licence: null,
})

/** An auction company has one at least. */
export function auctioneersOf({ roleType, auctioneerDTO }: Partial<CompanyCertification>): AuctioneerRow[] {
  if (roleType !== '拍卖企业' || !auctioneerDTO?.length) return [newAuctioneer()]
  return auctioneerDTO.map(({ cardFrontAttachment, cardBackAttachment, auctioneerLicenseAttachments, ...auctioneer }) => ({
    ...auctioneer,
    cardStartTime: paperDay(auctioneer.cardStartTime),
    cardEndTime: paperDay(auctioneer.cardEndTime),
    front: photoOf(cardFrontAttachment),
    back: photoOf(cardBackAttachment),
    licence: photoOf(auctioneerLicenseAttachments[0]),
  }))
}

export const toAuctioneer = ({ front, back, licence, ...auctioneer }: AuctioneerRow) => ({
  ...auctioneer,
  cardStartTime: dayOf(auctioneer.cardStartTime) ?? 0,
  cardEndTime: dayOf(auctioneer.cardEndTime) ?? 0,
  cardFrontAttachmentId: idOf(front),
  cardBackAttachmentId: idOf(back),
  auctioneerLicenseIds: idOf(licence),
})
