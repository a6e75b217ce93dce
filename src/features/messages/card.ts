// What a message's card says below its title.
import type { InboxMessage } from '@/commands/messageRecords'
import { sourceList } from '@/util/codeTables'
import { parse } from '@/util/json'
import { toFixed } from '@/util/numbers'

type MessageLine = readonly [label: string, value: string]

/**
 * For these titles the card shows the amount that arrived and leaves out the quote code.
 */
const ARRIVALS = ['货款到账', '运费到账', '违约金到账']

/**
 * These titles don't contain 报价方 but still have to name that side, so they are matched in full.
 */
const FROM_CARRIER = ['运单已完成合同上传', '运单已派车待我确认', '运单已传回单待我确认', '运单发起派车变更待我确认', '平台已锁定我的运单']

/** The other side and its company. The buyer or shipper is the one company of a deal, the seller or carrier the other. */
function getContent({ msgType, jumpType, companyName, resourceCompanyName }: InboxMessage): MessageLine | null {
  const title = msgType ?? ''
  // The first rule that applies wins, so the order matters. Titles come before `jumpType`, which
  // decides only when the title names no side. The rejected breach claim stands first: with
  // ORDER_ALL_SELLER it would otherwise be labelled 买家 instead of 违约方.
  const rules: [applies: boolean, label: string, company: string | null | undefined][] = [
    [title === '平台已驳回我的违约申请', '违约方：', resourceCompanyName],
    [title.includes('买家'), '买家：', companyName],
    [title.includes('卖家'), '卖家：', resourceCompanyName],
    [title.includes('报价方') || FROM_CARRIER.includes(title), '报价方：', resourceCompanyName],
    [title.includes('需求方') || title === '平台已锁定我的报价单', '需求方：', companyName],
    [jumpType === 'ORDER_ALL_BUYER', '卖家：', resourceCompanyName],
    [jumpType === 'ORDER_ALL_SELLER', '买家：', companyName],
    [jumpType === 'QUOTE_ALL', '需求方：', companyName],
    [jumpType === 'BILL_ALL', '报价方：', resourceCompanyName],
  ]
  const rule = rules.find(([applies]) => applies)
  return rule ? [rule[1], rule[2] ?? ''] : null
}

/**
 * Content that isn't a JSON list gives no lines. Items without a key are dropped, and a key
 * without a value stands alone, without the colon: 开始时间 with 09:00 reads "开始时间 ：09:00", 请准时到场
 * stays as it is.
 */
function readLines(content: string): MessageLine[] {
  const items = parse(content)
  if (!Array.isArray(items)) return []
  return (items as ({ key?: string; value?: string | number } | null)[]).flatMap((item) =>
    item?.key ? [[item.value ? `${item.key} ：` : item.key, String(item.value ?? '')] as const] : [],
  )
}

export function messageLines(message: InboxMessage): MessageLine[] {
  const { msgType, jumpType, orderType, content } = message
  if (msgType?.includes('开通成功')) return []

  const lines: (MessageLine | null)[] = []
  // Any content, even plain text that yields no lines, takes the place of the company and the
  // source.
  if (!content) {
    lines.push(jumpType === 'MY_SHOP' ? ['解冻金额：', `${toFixed(message.shopDepositAmount)}元`] : getContent(message))
    // A null type counts as 0 here, so it still gets a source line, with an empty value. Comparing
    // as text lets '0' and 0 find the same entry.
    if (Number(orderType) !== -1) {
      lines.push(['来源：', sourceList.find(({ value }) => String(value) === String(orderType))?.label ?? ''])
    }
  }
  const hasArrived = ARRIVALS.includes(msgType ?? '')
  const codes = [
    ['订单编号：', message.orderCode],
    ['运单编号：', message.billCode],
    ['发货单号：', message.transportNo],
    ['提货单号：', message.deliveryNo],
    ['结算单号：', message.settlementNo],
    ['报价单号：', hasArrived ? null : message.quoteCode],
  ] as const
  for (const [label, code] of codes) if (code) lines.push([label, code])
  if (hasArrived) {
    // A penalty has its amount in a field of its own; the other arrivals use `goodsAmount`.
    const amount = msgType === '违约金到账' ? message.performanceAmount : message.goodsAmount
    lines.push(['到账金额：', `${toFixed(amount)}元`])
  }
  return [...lines.filter((line) => line !== null), ...(content ? readLines(content) : [])]
}
