// A session as its editor holds it: begun blank or from a stored one, and as it goes to the server.
import type {
  AuctionDish,
  AuctionDishToSave,
  AuctionSession,
  AuctionSessionToSave,
  AuctionSpecifyCompany,
  MemberToSave,
} from '@/commands/auctionRecords'
import type { CompanyUser } from '@/commands/companyRecords'
import type { DemandSpecifyCompany } from '@/commands/freightRecords'
import { useUploads, type Uploads } from '@/composables/useUploads'
import { asItCame, dayOf, wholeDays } from '@/util/dates'
import { photosOf } from '@/util/files'
import type { NumberLike } from '@/util/filters'
import { idFrom } from '@/util/ids'
import { getLabelName } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { PURCHASE, SALE } from '@/util/statuses'
import type { AuctionSide } from '../sides'
import { AUCTION_TYPE_OPTION, dangerText, YES_NO_OPTIONS } from '../tables'

type Flag = 0 | 1

export interface SessionForm {
  auctionSessionName: string
  auctionCompanyId: number | ''
  auctionCompanyName?: string
  isSpecify: Flag
  /** Only in reverse auctions: 1 nobody sees the others' bids. */
  bidType: Flag | ''
  startAuctionEnrollNum: string
  remind: string
  publicityStartPrice: Flag
  publicityWinBidMemeber: Flag
  publicityBidPrice: Flag
  auctionContacts: string
  auctionMobile: string
  /** The first and the last day on which the goods are shown. */
  preview: [number, number] | null
  previewAddress: string
}

const dishFiles = ['estimate', 'ownership', 'approval'] as const
type DishFiles = Record<(typeof dishFiles)[number], Uploads>

export interface DishRow extends DishFiles {
  /** Not yet of a new one. */
  id?: number
  /** What it was loaded from. */
  stored?: AuctionDish
  breed: string
  grandBreed: string
  spec: string
  taxRate: number | ''
  yard: string
  place: string
  weight: string
  weightUnit: string
  dishType: Flag
  deliveryType: Flag | ''
  dangerFlag: Flag | ''
  deliveryDeadlineNote: string
  estimatePrice: string
  startPrice: string
  priceRange: string
  remark: string
}

export interface MemberRow extends DemandSpecifyCompany {
  /** Who can be asked for; of a new one the editor knows it. */
  userList?: CompanyUser[]
}

export const newSession = (user: { userName?: string; mobile?: string }): SessionForm => ({
  auctionSessionName: '',
  auctionCompanyId: '',
  isSpecify: 1,
  bidType: '',
  startAuctionEnrollNum: '',
  remind: '',
  publicityStartPrice: 0,
  publicityWinBidMemeber: 0,
  publicityBidPrice: 0,
  auctionContacts: user.userName ?? '',
  auctionMobile: user.mobile ?? '',
  preview: null,
  previewAddress: '',
})

const newFiles = (): DishFiles => ({
  estimate: useUploads({ maxCount: 1 }),
  ownership: useUploads({ maxCount: 1, maxMegabytes: 10 }),
  approval: useUploads({ maxCount: 1, maxMegabytes: 10 }),
})

export const newDish = (): DishRow => ({
  breed: '',
  grandBreed: '',
  spec: '',
  taxRate: '',
  yard: '',
  place: '',
  weight: '',
  weightUnit: '吨',
  dishType: 0,
  deliveryType: '',
  dangerFlag: '',
  deliveryDeadlineNote: '',
  estimatePrice: '',
  startPrice: '',
  priceRange: '',
  remark: '',
  ...newFiles(),
})

/** What is still on its way to the server arrives in the copy, too. */
export function copyDish({ id: _, stored: __, ...dish }: DishRow): DishRow {
  const files = newFiles()
  for (const file of dishFiles) files[file].files = [...dish[file].files]
  return { ...dish, ...files }
}

export const memberToRow = ({ userId, userName, userPhone, ...company }: AuctionSpecifyCompany): MemberRow => ({
  ...company,
  companyName: company.companyName ?? '',
  operator: userName,
  operatorId: userId,
  operatorMobile: userPhone,
  userList: userId ? [{ id: userId, name: userName ?? '' }] : [],
})

const textOf = (value: NumberLike): string => (Number(value) ? String(value) : '')

export const sessionToForm = (session: AuctionSession): SessionForm => ({
  auctionSessionName: session.auctionSessionName,
  auctionCompanyId: session.auctionCompanyId || '',
  auctionCompanyName: session.auctionCompanyName ?? undefined,
  isSpecify: session.isSpecify,
  bidType: session.bidType ?? '',
  startAuctionEnrollNum: textOf(session.startAuctionEnrollNum),
  remind: session.remind ?? '',
  publicityStartPrice: session.publicityStartPrice,
  publicityWinBidMemeber: session.publicityWinBidMemeber,
  publicityBidPrice: session.publicityBidPrice,
  auctionContacts: session.auctionContacts ?? '',
  auctionMobile: session.auctionMobile ?? '',
  preview: session.previewTimeBegin && session.previewTimeEnd ? [dayOf(session.previewTimeBegin)!, dayOf(session.previewTimeEnd)!] : null,
  previewAddress: session.previewAddress ?? '',
})

export function dishToRow({ type, yard, place }: AuctionSide, dish: AuctionDish): DishRow {
  const files = newFiles()
  files.estimate.list = photosOf(dish.estimateAttachment)
  files.ownership.list = photosOf(dish.ownershipMaterialAttachment)
  files.approval.list = photosOf(dish.approvalMaterialAttachment)
  return {
    ...files,
    id: dish.id,
    stored: dish,
    breed: dish.breed,
    grandBreed: dish.grandBreed,
    spec: dish.spec,
    taxRate: dish.taxRate ?? '',
    yard: dish[yard.name] ?? '',
    place: dish[place.name] ?? '',
    weight: textOf(dish.weight),
    weightUnit: dish.weightUnit || '吨',
    dishType: dish.dishType,
    deliveryType: dish.deliveryType,
    dangerFlag: dish.dangerFlag === 1 ? 1 : 0,
    deliveryDeadlineNote: dish.deliveryDeadlineNote ?? '',
    // Only goods for sale are estimated, and not all of them.
    estimatePrice: type === SALE && Number(dish.estimatePrice) ? toFixed(dish.estimatePrice) : '',
    startPrice: toFixed(dish.startPrice),
    priceRange: textOf(dish.priceRange),
    remark: dish.remark ?? '',
  }
}

function toDish(
  side: AuctionSide,
  { stored, estimate, ownership, approval, yard, place, estimatePrice, taxRate, dangerFlag, deliveryType, ...dish }: DishRow,
): AuctionDishToSave {
  const {
    estimateAttachment: _,
    ownershipMaterialAttachment: __,
    approvalMaterialAttachment: ___,
    ...kept
  } = stored ?? ({ subject: '' } as AuctionDish)
  const idOf = (uploads: Uploads) => uploads.list[0]?.id ?? ''
  const places = { [side.yard.name]: yard, [side.place.name]: place }
  const common = { ...kept, ...dish, ...places, deliveryType: deliveryType as Flag }
  if (side.type === PURCHASE) return { ...common, taxRate: Number(taxRate) }
  return {
    ...common,
    dangerFlag: dangerFlag as Flag,
    dangerFlagName: dangerText(dangerFlag as Flag),
    // One that was taken out takes the stored one's place.
    ...((stored || estimatePrice) && { estimatePrice }),
    estimateAttachmentId: idOf(estimate),
    ownershipMaterialId: idOf(ownership),
    approvalMaterialId: idOf(approval),
  } as AuctionDishToSave
}

const toMember = (
  { operator, operatorId, operatorMobile, companyId, ...company }: MemberRow,
  people: readonly CompanyUser[],
): MemberToSave => ({
  userList: [...people],
  ...company,
  companyId: idFrom(String(companyId)),
  userName: operator ?? '',
  ...(operatorId && { userId: idFrom(String(operatorId)), userPhone: operatorMobile }),
})

interface Written {
  form: SessionForm
  dishes: readonly DishRow[]
  members: readonly MemberRow[]
  files: Uploads
  /** Whom new members may name. */
  people: readonly CompanyUser[]
  stored?: AuctionSession
}

const yesNo = (flag: Flag): string => getLabelName(flag, YES_NO_OPTIONS)

export function formToRequest(side: AuctionSide, { form, dishes, members, files, people, stored }: Written): AuctionSessionToSave {
  const { preview, previewAddress, bidType, auctionCompanyName, publicityWinBidMemeber, publicityBidPrice, ...entries } = form
  const [begin, end] = wholeDays(preview, null)
  return {
    ...entries,
    id: stored?.id ?? '',
    auctionSessionCode: stored?.auctionSessionCode ?? '',
    ...(auctionCompanyName !== undefined && { auctionCompanyName }),
    isSpecifyName: yesNo(form.isSpecify),
    publicityStartPriceName: yesNo(form.publicityStartPrice),
    ...(side.type === SALE
      ? {
          previewAddress,
          previewTimeBegin: asItCame(begin, stored?.previewTimeBegin),
          previewTimeEnd: asItCame(end, stored?.previewTimeEnd),
          publicityWinBidMemeber,
          publicityWinBidMemeberName: yesNo(publicityWinBidMemeber),
          publicityBidPrice,
          publicityBidPriceName: yesNo(publicityBidPrice),
        }
      : { bidType: bidType || 0, bidTypeName: getLabelName(bidType, AUCTION_TYPE_OPTION) }),
    attachments: files.list,
    attachs: files.ids,
    auctionDishList: dishes.map((dish) => toDish(side, dish)),
    ...(form.isSpecify === 0 && { auctionSessionSpecifyCompanyList: members.map((member) => toMember(member, people)) }),
  }
}
