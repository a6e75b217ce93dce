/*
 * Turns an approval request into what its card shows: a company, a status and labelled lines. The
 * kind of the request decides how its JSON content is read, and `detailLines` holds one reader for
 * each kind that has more to tell. Content that is missing or broken costs the extra lines their
 * values, not the card.
 */
import type { ShopAuditFlow } from '@/commands/approvalRecords'
import { secondText } from '@/util/dates'
import { formatMoney, numToThs, type NumberLike } from '@/util/filters'
import { readObject } from '@/util/json'
import { getLabelName, optionList } from '@/util/lookup'
import { AUDIT, REVIEW } from '@/util/statuses'

export const auditTypes = optionList(
  ['店铺关注', AUDIT.follower],
  ['订单违约', AUDIT.breach],
  ['店铺诚信金解冻申请', AUDIT.depositReturn],
  ['运单违约', AUDIT.transportBreach],
)

export const auditStatusList = optionList(['待审批', REVIEW.open], ['审批通过', REVIEW.accepted], ['审批驳回', REVIEW.rejected])

/** What the kinds of request tell in their content. */
interface Details {
  flowCompanyName?: string
  applyUser?: string
  applyUserMobile?: string
  /** The order's code or the waybill's. */
  orderCode?: string
  /**
   * Null or missing shows as 0.00.
   */
  exeAmount?: NumberLike
  breachCompanyName?: string
  breachReson?: string
  breachType?: string
}

/** A request without readable details is still one to decide. */
const readDetails = (content: string | null): Details => readObject<Details>(content ?? '') ?? {}

/**
 * The value is undefined where the content lacks the field; the line stays, with its label.
 */
type Line = [label: string, value: string | undefined]

/**
 * 12999.5 becomes "12,999.50元". The type and the reason get a line only when they are filled in;
 * the three lines before them are always there.
 */
const breachLines = (codeLabel: string, details: Details): Line[] => [
  [codeLabel, details.orderCode],
  ['违约方：', details.breachCompanyName],
  ['违约执行金额：', `${numToThs(formatMoney(details.exeAmount))}元`],
  ...(details.breachType ? [['违约类型：', details.breachType] satisfies Line] : []),
  ...(details.breachReson ? [['违约原因：', details.breachReson] satisfies Line] : []),
]

/**
 * A kind without an entry, such as the return of a deposit, gives undefined here despite the type,
 * so a caller has to allow for it.
 */
const detailLines: Record<number, (details: Details, company: string) => Line[]> = {
  [AUDIT.follower]: ({ applyUser, applyUserMobile }, company) => [
    ['申请用户：', applyUser],
    ['用户手机号：', applyUserMobile],
    ['关联企业：', company],
  ],
  [AUDIT.breach]: (details) => breachLines('订单编号：', details),
  [AUDIT.transportBreach]: (details) => breachLines('运单编号：', details),
}

/** A request as its card shows it. */
export function readShopFlow(flow: ShopAuditFlow) {
  const { id, auditType, auditStatus, createTime } = flow
  const details = readDetails(flow.content)
  // `||` and not `??`, so that an empty name in the content falls back to the request's company,
  // too.
  const company = (auditType === AUDIT.follower && details.flowCompanyName) || flow.flowCompanyName
  const lines: Line[] = [
    ['审批类型：', getLabelName(auditType, auditTypes)],
    ['发起时间：', secondText(createTime)],
    ...(detailLines[auditType]?.(details, company) ?? []),
  ]
  // `auditType` goes along with `id`, because requests of two kinds may bear the same number.
  return { id, auditType, auditStatus, company, lines, status: getLabelName(auditStatus, auditStatusList) }
}

export type ShopFlow = ReturnType<typeof readShopFlow>
