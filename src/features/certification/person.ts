// A person as he certifies himself, and as he opens or changes his account at the custodian bank.
import { readDivision, type Division } from './division'
import type { PersonBankAccount, PersonBankApplication, PersonProof } from '@/commands/certificationRecords'
import type { AttachmentRecord } from '@/commands/records'
import type { Check } from '@/composables/useSubmit'
import { bankCardFacts, cardPhotos, livingFacts, validity } from '@/features/funds/holder'
import { endsBefore, formatDateShow, isPast } from '@/util/dates'
import { fact, photoFact, type Fact } from '@/util/facts'
import { fieldsOf, textsOf } from '@/util/fields'
import { photoOf } from '@/util/files'
import { isBankCardName, isBankCardNo, isIdCard, takesCodes } from '@/util/pcValidate'

const blank = {
  name: '',
  cardNumber: '',
  cardStartTime: '',
  cardEndTime: '',
  bankCardNo: '',
  bankName: '',
  bankCode: '',
  reserveMobile: '',
  job: '',
  industrycategory: '',
  industrycode: '',
  province: '',
  city: '',
  area: '',
  workunit: '',
  workaddress: '',
  worktelephone: '',
  zipcode: '',
  mailbox: '',
}

type CardDay = 'cardStartTime' | 'cardEndTime'

/** Without a photo of its back, a card has no days. */
export interface PersonForm extends Omit<typeof blank, CardDay>, Record<CardDay, string | null> {
  front: AttachmentRecord | null
  back: AttachmentRecord | null
  face: AttachmentRecord | null
  home: Division
  /** Of the SMS that confirms it all. */
  code: string
}

/** What belongs to the bank's codes. */
type OccupationNames = Pick<Required<PersonBankApplication>, 'jobName' | 'industrycategoryName' | 'industrycodeName'>

export function personForm(stored: PersonBankAccount): PersonForm {
  return {
    ...textsOf(fieldsOf(blank), stored),
    cardEndTime: formatDateShow(stored.cardEndTime),
    front: photoOf(stored.cardFrontAttachment),
    back: photoOf(stored.cardBackAttachment),
    face: photoOf(stored.cardFaceAttachment),
    home: readDivision({
      province: stored.bwProvince,
      city: stored.bwCity,
      area: stored.bwArea,
      street: stored.bwJd,
      streetCode: stored.bwJdCode,
      address: stored.contactAddress,
    }),
    code: '',
  }
}

/** What the parts of the forms show of him. */
export const identityFacts = (person: PersonBankAccount): Fact[] => [
  ...cardPhotos('上传身份证', person.cardFrontAttachment, person.cardBackAttachment),
  photoFact('人脸照片', person.cardFaceAttachment),
  fact('姓名', person.name),
  fact('身份证号', person.cardNumber),
  fact('证件有效期', validity(person.cardStartTime, person.cardEndTime)),
]
export const homeFacts = ({ bwProvince, bwCity, bwArea, bwJd, contactAddress }: PersonBankAccount): Fact[] => [
  fact('所属地区', [bwProvince, bwCity, bwArea].join('')),
  fact('所属街道', bwJd),
  fact('详细地址', contactAddress),
]
export const bankFacts = (person: PersonBankAccount): Fact[] => [...livingFacts(person, {}), ...bankCardFacts(person)]

/** The server takes the form as a whole, with all that it has sent itself. */
function toBody(stored: PersonBankAccount, { front, back, face, home, ...entries }: PersonForm) {
  return {
    ...stored,
    ...entries,
    contactAddress: home.address,
    address: entries.province + entries.city + entries.area,
    idCardPic: [front?.path ?? '', back?.path ?? ''],
    facePicture: face?.path ?? '',
    frontId: front?.id ?? '',
    backId: back?.id ?? '',
    cardFrontAttachmentId: front?.id ?? '',
    cardBackAttachmentId: back?.id ?? '',
    cardFaceAttachmentId: face?.id ?? '',
    agree: false,
  }
}

const regionOf = ({ home }: PersonForm) => ({
  bwProvince: home.province,
  provinceCode: home.provinceCode,
  bwCity: home.city,
  bwArea: home.area,
  bwJd: home.street,
  bwJdCode: home.streetCode,
})

export function toPersonProof(stored: PersonBankAccount, form: PersonForm, mobile: string, flowId: string): PersonProof {
  const { bankCardNo: _no, bankName: _name, bankCode: _code, reserveMobile: _mobile, ...body } = toBody(stored, form)
  return { ...body, ...regionOf(form), mobile, authCode: form.code, flowId }
}

export const toPreparation = (stored: PersonBankAccount, form: PersonForm, names: OccupationNames): PersonBankApplication => ({
  ...toBody(stored, form),
  // It is for e-invoices: the bank gets it where it is known.
  ...(form.home.province && regionOf(form)),
  ...names,
})

export const toPersonApplication = (
  stored: PersonBankAccount,
  form: PersonForm,
  names: OccupationNames,
  mobile: string,
  smsid: string,
): PersonBankApplication => ({ ...toPreparation(stored, form, names), mobile, verifyCode: form.code, smsid })

const nameChecks = ({ name, cardNumber }: PersonForm): Check[] => [
  [!name, '姓名不能为空', 'name'],
  [!cardNumber, '身份证号不能为空', 'cardNumber'],
  [!isIdCard(cardNumber), '身份证号不正确', 'cardNumber'],
]

const photoChecks = ({ front, back, face, cardStartTime, cardEndTime }: PersonForm): Check[] => [
  [!face, '请上传人脸照片', 'face'],
  [!front || !back, '请上传身份证照片正反面', 'card'],
  [endsBefore(cardStartTime, cardEndTime), '失效日期需大于生效日期', 'validity'],
  [isPast(cardEndTime), '身份证已过期，请重新上传', 'validity'],
]

export const identityChecks = (form: PersonForm): Check[] => [...nameChecks(form), ...photoChecks(form)]

export const proofChecks = (form: PersonForm, needsCode: boolean): Check[] => [
  ...identityChecks(form),
  [!form.home.area, '所属地区不能为空', 'area'],
  [!form.home.street, '所属街道不能为空', 'street'],
  [!form.home.address, '详细地址不能为空', 'address'],
  ...(needsCode ? [[form.code.length < 6, '验证码不正确', 'code'] as const] : []),
]

/** What he tells of himself now is a change. Servers write such a flag in many ways. */
export const hasProof = ({ isUpdate }: Pick<PersonBankAccount, 'isUpdate'>): boolean => !/^(0|n|false|)$/i.test(String(isUpdate ?? ''))

/** The card and the phone number of an account that he has already stay. */
export const hasAccount = ({ isLfUpdate }: Pick<PersonBankAccount, 'isLfUpdate'>): boolean => isLfUpdate === 1

const cardChecks = (form: PersonForm): Check[] => [
  [!form.bankCardNo, '银行卡号不能为空', 'bankCardNo'],
  [!isBankCardNo(form.bankCardNo), '银行卡号不正确', 'bankCardNo'],
  [!form.bankName, '所属银行不能为空', 'bankName'],
  [!isBankCardName(form.bankName), '所属银行不正确', 'bankName'],
  [!form.reserveMobile, '预留手机号不能为空', 'reserveMobile'],
  [!takesCodes(form.reserveMobile), '预留手机号不正确', 'reserveMobile'],
]

const bankChecks = (form: PersonForm, names: OccupationNames, stored: PersonBankAccount): Check[] => [
  ...(hasAccount(stored) ? [] : cardChecks(form)),
  [!form.worktelephone, '单位电话不能为空', 'worktelephone'],
  [!takesCodes(form.worktelephone), '单位电话格式不正确', 'worktelephone'],
  [!form.job, '职业不能为空', 'job'],
  [!(form.province + form.city + form.area), '所在地区不能为空', 'region'],
  [!form.home.address, '详细地址不能为空', 'address'],
  [!names.industrycategoryName, '行业类别不能为空', 'industrycategory'],
  [!names.industrycodeName, '所属行业不能为空', 'industrycode'],
  [!form.workunit, '工作单位不能为空', 'workunit'],
  [!form.workaddress, '单位地址不能为空', 'workaddress'],
  [!form.zipcode, '邮编不能为空', 'zipcode'],
  [!/^\d{6}$/.test(form.zipcode), '邮编格式不正确', 'zipcode'],
  [!form.mailbox, '邮箱不能为空', 'mailbox'],
  [!/^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/.test(form.mailbox), '邮箱格式不正确', 'mailbox'],
  [!form.code, '验证码不能为空', 'code'],
  [form.code.length < 6, '验证码不正确', 'code'],
]

export const openingChecks = (form: PersonForm, names: OccupationNames, stored: PersonBankAccount): Check[] => [
  ...identityChecks(form),
  ...bankChecks(form, names, stored),
]

export const changeChecks = (form: PersonForm, names: OccupationNames, stored: PersonBankAccount): Check[] => [
  ...nameChecks(form),
  [!form.home.address, '联系地址不能为空', 'address'],
  ...photoChecks(form),
  ...bankChecks(form, names, stored),
]
