/*
 * Answers the requests about shops: listing and reading them, editing one's own, following others,
 * releasing a deposit and keeping two price tables. On loading it also pays in a few deposits, so
 * these shops start out with one. Reads take a shop id from the request, while writes start from
 * the shop of the member asking, or check the given id against it. Shop records are shared and
 * changed in place, so the next read sees an edit at once.
 */
import type { ShopRecord } from '../../src/commands/shopRecords'
import { AUDIT, REVIEW, ROLE } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { approvals, askForApproval } from '../approvals'
import { filesOf } from '../files'
import { Refusal, type Handlers } from '../handler'
import { members } from '../members'
import { at, DAY, pageOf } from '../records'
import { attentionOf, depositOf, findShop, follow, followedBy, ownShop, payDeposit, receiptPrices, reckonHandPrices, saveTable, shops, transportPrices, unfollow } from '../shops'

/** What shops have put up. */
const deposits: [companyId: number, amount: number][] = [
  [101, 5000],
  [102, 5000],
  [103, 2000],
]
// Each payment is handed to `at` with a moment 50 days before the start. The first member found
// for the company pays, so an id added above needs a member with that companyId.
for (const [companyId, amount] of deposits) {
  at(Date.now() - 50 * DAY, () =>
    payDeposit(
      members.find((member) => member.companyId === companyId)!,
      amount,
    ),
  )
}

/**
 * Lists carry these six fields only; a field added to ShopRecord stays out of them until it is
 * named here.
 */
const briefly = ({ id, companyId, companyName, businessScope, attachment, roleType }: ShopRecord): ShopRecord => ({
  id,
  companyId,
  companyName,
  businessScope,
  attachment,
  roleType,
})

/**
 * Worked out from the approvals each time rather than stored on the shop, so it turns false by
 * itself once the approval is no longer open.
 */
const isReleasing = (companyId: number): boolean => approvals.some((one) => one.companyId === companyId && one.auditType === AUDIT.depositReturn && one.auditStatus === REVIEW.open)

/**
 * Rows are kept by company id, not by shop id, so the shop has to be looked up first.
 */
const ofShop = <Row extends { owner: number }>(table: Row[], shopId: number | string): Row[] => table.filter(({ owner }) => owner === findShop(shopId).companyId)

function demandOwn(shopId: number | string, member: Member): void {
  // The id may arrive as text, and '7' would never strictly equal 7, hence the Number.
  if (ownShop(member).id !== Number(shopId)) throw new Refusal('只能维护自己的店铺')
}

export const handlers: Handlers = {
  shop_info_page: ({ companyName = '', ...page }) => pageOf(shops.filter((shop) => shop.companyName.includes(companyName.trim())).map(briefly), page),

  query_shop_recommend: () => shops.slice(0, 8).map(briefly),

  shop_info_detail({ id }, member) {
    // Only the copy loses roleType; the stored shop keeps it.
    const { roleType: _, ...shop } = findShop(id)
    return { ...shop, attentionStatus: attentionOf(member, findShop(id)), isUnFreeDepose: isReleasing(shop.companyId) ? 1 : 0 }
  },

  shop_info_perfect({ attachmentIds, qrAttachmentIds, taxConfig, ...texts }, member) {
    const shop = ownShop(member)
    // Where the ids yield no file, the picture already there stays.
    Object.assign(shop, texts, {
      attachment: filesOf(attachmentIds)[0] ?? shop.attachment,
      qrAttachment: filesOf(qrAttachmentIds)[0] ?? shop.qrAttachment,
      taxConfig: JSON.stringify(taxConfig),
    })
    // Comes after the assignment, so that it gets the shop with its new taxConfig.
    reckonHandPrices(shop)
  },

  shop_info_follow({ id }, member) {
    follow(member, findShop(id))
  },

  shop_info_cancel_follow({ id }, member) {
    unfollow(member, id)
  },

  // Type 1 asks for carriers, any other type for the rest: with type 2 both sides of the
  // comparison are false for a shop that is no carrier, so it stays.
  shop_info_my_follow: ({ type }, member) =>
    followedBy(member)
      .filter(({ shop }) => (shop.roleType === ROLE.carrier) === (type === 1))
      .map(({ shop: { id, companyName, attachment, businessScope }, days }) => ({ id, companyName, attachment, businessScope, followTime: days })),

  unfreeze_shop_faith_account_apply(_, member) {
    const { companyId, companyName } = ownShop(member)
    if (!depositOf(member).paid) throw new Refusal('没有已缴纳的店铺诚信金')
    // Keeps a company to one open application at a time.
    if (isReleasing(companyId)) throw new Refusal('解冻申请正在审核')
    askForApproval({ companyId, auditType: AUDIT.depositReturn, flowCompanyName: companyName }, null)
  },

  query_receipt_price: ({ shopId }) => ({ data: ofShop(receiptPrices, shopId) }),

  receipt_price_submit({ shopId, addReceiptPriceReqDTOList, deleteIds }, member) {
    demandOwn(shopId, member)
    // The fields picked out first are left out of the stored row. companyId follows the spread, so
    // the member's own company wins over one sent along. With `??` a tax rate of 0 is kept and
    // only a missing one is filled in.
    const rows = addReceiptPriceReqDTOList.map(({ isChecked: _, deliveryTypeName: __, taxRateName: ___, ...row }) => ({
      ...row,
      companyId: member.companyId!,
      deliveryType: row.deliveryType ?? 1,
      taxRate: row.taxRate ?? 0,
    }))
    saveTable(receiptPrices, rows, deleteIds, member)
  },

  query_transportation_price: ({ shopId }) => ({ data: ofShop(transportPrices, shopId) }),

  transportation_price_submit({ shopId, addTransportationPriceReqDTOS, deleteIds }, member) {
    demandOwn(shopId, member)
    const rows = addTransportationPriceReqDTOS.map(({ isChecked: _, carTypeName: __, ...row }) => ({ ...row, carType: row.carType ?? 0 }))
    saveTable(transportPrices, rows, deleteIds, member)
  },
}
