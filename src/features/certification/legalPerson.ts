// Who stands for a company by law, as its certification and its account at the bank both tell of him.
import type { IdCardBack, IdCardFront } from '@/commands/recognition'
import type { AttachmentRecord } from '@/commands/records'
import type { Check } from '@/composables/useSubmit'
import { endsBefore, isPast, paperDay } from '@/util/dates'

interface LegalPersonCard {
  front: AttachmentRecord | null
  back: AttachmentRecord | null
  juridicalCardStartTime: string
  juridicalCardEndTime: string
}

export const legalPersonOf = ({ name = '', idCardNo = '' }: Partial<IdCardFront>) => ({
  juridicalPerson: name,
  juridicalCardNumber: idCardNo,
})

export const legalCardDaysOf = ({ issueDate, expiryDate }: Partial<IdCardBack>) => ({
  juridicalCardStartTime: paperDay(issueDate),
  juridicalCardEndTime: paperDay(expiryDate),
})

export const legalCardChecks = ({ front, back, juridicalCardStartTime: start, juridicalCardEndTime: end }: LegalPersonCard): Check[] => [
  [!front || !back, '请上传身份证照片正反面', 'card'],
  [!start, '法人身份证有效期不能为空', 'cardTime'],
  [endsBefore(start, end), '法人身份证失效日期不能小于生效日期', 'cardTime'],
  [isPast(end), '法人身份证已过期，请重新上传', 'cardTime'],
]
