// Contracts that have been sent out: how they stand, and what the user can do with them.
import dayjs from 'dayjs'
import type { UserInfo } from '@/commands/accountRecords'
import type { SignerOption, SignFlowRecord } from '@/commands/esignRecords'
import { pageKey } from '@/shell/stack'
import { fromPicker, timestampToString, toPicker } from '@/util/dates'
import { fact, timeText, type Fact } from '@/util/facts'
import { getLabelName, optionList } from '@/util/lookup'
import { FLOW } from '@/util/statuses'

export const SignFlowStatus = optionList(
  ['签署中', FLOW.signing],
  ['已完成', FLOW.signed],
  ['已撤销', FLOW.withdrawn],
  ['已过期', FLOW.expired],
  ['已拒签', FLOW.refused],
)

const tones = ['warn', 'good', 'plain', 'plain', 'danger'] as const

export const flowStatus = ({ status }: SignFlowRecord) => ({
  status: getLabelName(status, SignFlowStatus) || String(status),
  tone: tones[status] ?? 'plain',
})

const both = (first: string, second: string | null): string => (second ? `${first}、${second}` : first)

export const flowFacts = (flow: SignFlowRecord): Fact[] => [
  fact('签署人：', both(flow.signFirstName, flow.signSecondName)),
  fact('签署方主体：', both(flow.signFirstCompany, flow.signSecondCompany)),
  fact('发起人：', flow.sender),
  fact('发起方主体：', flow.ownCompanyName),
  fact('发起时间：', timeText(flow.createTime) || '-'),
  fact('签署有效截止日期：', flow.signEndTime ? timestampToString(flow.signEndTime) : '不失效'),
]

type SignUser = Partial<Pick<UserInfo, 'userId' | 'mobile' | 'userName'>>

function isSigner(flow: SignFlowRecord, { mobile, userName }: SignUser): boolean {
  const signers = [
    [flow.signFirstPhone, flow.signFirstName],
    [flow.signSecondContactModel, flow.signSecondName],
  ]
  return Boolean(mobile) && signers.some(([phone, name]) => phone === mobile && name === userName)
}

export type FlowAction = '延期' | '催签' | '撤回' | '签署链接' | '预览' | '下载'

/** Who sent it leads it to its end; who signs it can sign and keep it; everybody can read it. */
export function flowActions(flow: SignFlowRecord, user: SignUser): FlowAction[] {
  const isSender = user.userId === flow.senderId
  const isParty = isSender || isSigner(flow, user)
  const [isOpen, isSigned] = [flow.status === FLOW.signing, flow.status === FLOW.signed]
  return [
    ...(isOpen && isSender ? (['延期', '催签', '撤回'] as const) : []),
    ...(isOpen && isParty ? (['签署链接'] as const) : []),
    '预览',
    ...(isSigned && isParty ? (['下载'] as const) : []),
  ]
}

export type SealDialogType = 'delay' | 'revoke' | 'urge' | 'signUrl'

/** What is to be done with a contract that is being signed. */
export interface SealDialogParams {
  dialogType: SealDialogType
  flow: SignFlowRecord
  /** Those who can sign now, where one is to be chosen. */
  signers: SignerOption[]
}

export const flowToChange = pageKey<SealDialogParams>('flow to change')

/** The days to which a deadline can move: later than it, and than today, within the twelve months that begin with this one. */
export function delayDays(signEndTime: number): { first: number; last: number } {
  const first = dayjs(toPicker(Math.max(signEndTime, Date.now()))).add(1, 'day')
  const last = dayjs(toPicker(Date.now())).add(11, 'month')
  return { first: fromPicker(first.toDate()), last: fromPicker(dayjs(Math.max(+last, +first)).endOf('month').toDate()) }
}
