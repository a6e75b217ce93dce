// Movements on the accounts, as their lists ask for them and show them.
import type { AccountFlow, RedPacketFlow } from '@/commands/fundsRecords'
import type { AttachmentRecord } from '@/commands/records'
import { DAY, secondText, today } from '@/util/dates'
import { fact, type Fact } from '@/util/facts'
import { showAmount } from '@/util/numbers'

export type Days = [from: number, to: number]

/** The half year up to today. */
export const lastHalfYear = (): Days => [today() - 180 * DAY, today()]

const vouchers = (files: AttachmentRecord[] | null): Fact[] => (files?.length ? [fact('凭证影像：', '', { files })] : [])

export const fundsMovement = (flow: AccountFlow) => ({
  head: fact('交易类型：', flow.transtypeStr),
  amount: fact('金额(元)：', showAmount(flow.transamt)),
  facts: [
    fact('流水单号：', flow.custorderid),
    fact('关联单号：', flow.relationCode || '-'),
    fact('完成时间：', secondText(flow.ordertime)),
    fact('交易对方：', flow.tradeName || '-'),
    ...vouchers(flow.sysAttachmentList),
  ],
})

/** All that a row says: one bank number may stand for several movements, and none of them may be left out. */
export const movementKey = ({ head, amount, facts }: ReturnType<typeof fundsMovement>): string =>
  [head, amount, ...facts].map(({ text }) => text).join()

export const packetMovement = (flow: RedPacketFlow) => ({
  head: fact('操作类型：', flow.flowTypeStr),
  amount: fact('金额(元)：', showAmount(flow.amount)),
  facts: [
    fact('分发编号/支付编号：', flow.packetCode),
    fact('操作时间：', flow.distributeTimeStr),
    fact('操作人：', flow.creator || '-'),
    fact('操作人手机号：', flow.creatorMobile || '-'),
    fact('关联单号：', flow.relationCode || '-'),
    fact('红包使用金额占比：', flow.redPacketRatioStr || '-'),
    fact('红包账户余额：', showAmount(flow.redPacketBalance)),
    ...vouchers(flow.tradeAttachmentList),
  ],
})
