// What the bank asks of an application, in the order of the form.
import { legalCardChecks } from '../legalPerson'
import { accountRegionText, type CodedField, type RegionPrefix, type Whole } from './application'
import type { Holder, Owner } from './people'
import type { CompanyAccountFacts } from '@/commands/companyAccountRecords'
import type { Check } from '@/composables/useSubmit'
import { total } from '@/util/numbers'
import { isIdCard, isMobile } from '@/util/pcValidate'

const share = ({ shareratio }: Holder): number => Number(shareratio)

const isBlank = (text: string | number | null): boolean => String(text ?? '').trim() === ''

/** Stops at the row's own fault; `at` names its fields. */
const holderChecks = (holder: Holder, at: string): Check[] => [
  [!['0', '1'].includes(holder.sharecardtype), '股东类型不能为空', `${at}sharecardtype`],
  [holder.sharecardtype === '1' && !(holder.front && holder.back), '请上传股东身份证照片正反面', `${at}photos`],
  [holder.sharecardtype === '0' && !holder.licence, '请上传股东营业执照', `${at}photos`],
  [isBlank(holder.shareholdername), '股东名称不能为空', `${at}shareholdername`],
  [isBlank(holder.shareidnbr), '股东证件证件号码不能为空', `${at}shareidnbr`],
  [isBlank(holder.shareratio), '持股比例不能为空', `${at}shareratio`],
  [!(share(holder) >= 25), '持股比例不得小于25%', `${at}shareratio`],
  [share(holder) > 100, '持股比例不得大于100%', `${at}shareratio`],
]

/** Of the shareholder to whom the beneficiary belongs; none once that one has gone or has another number. */
export const holderOf = ({ shareHolderCardNo }: Owner, holders: readonly Holder[]): Holder | undefined =>
  holders.find(({ shareidnbr }) => shareidnbr !== '' && shareidnbr === shareHolderCardNo)

const ownerChecks = (owner: Owner, holders: readonly Holder[], at: string): Check[] => [
  [!owner.front || !owner.back, '请上传受益人身份证照片正反面', `${at}photos`],
  [isBlank(owner.benefname), '受益人名称不能为空', `${at}benefname`],
  [isBlank(owner.benefidnbr), '受益人证件号码不能为空', `${at}benefidnbr`],
  [!holderOf(owner, holders), '隶属股东不能为空', `${at}shareHolderCardNo`],
  [!owner.benefsyr, '受益所有人不能为空', `${at}benefsyr`],
  [!(owner.province + owner.city + owner.area), '受益人所属地区不能为空', `${at}region`],
  [isBlank(owner.benefstreet), '受益人详细地址不能为空', `${at}benefstreet`],
]

export const holderKey = (index: number): string => `holder${index}.`
export const ownerKey = (index: number): string => `owner${index}.`

export function accountChecks({ record, form, labels, holders, owners, kind, code }: Whole): Check[] {
  const isTrading = kind === 0
  const { bank } = form
  const filled = (field: keyof CompanyAccountFacts, name: string): Check => [isBlank(form[field]), `${name}不能为空`, field]
  const coded = (field: CodedField, name: string): Check => [!labels[field], `${name}不能为空`, field]
  const placed = (prefix: RegionPrefix, name: string): Check => [!accountRegionText(form, prefix), `${name}不能为空`, `${prefix}Area`]
  return [
    [!form.licence, '请上传营业执照！', 'licence'],
    filled('name', '单位名称'),
    filled('socialCreditCode', '社会统一信用代码'),
    placed('address', '注册所在地区'),
    filled('address', '注册详细地址'),
    [form.socialCreditCode !== (record.socialCreditCode || form.socialCreditCode), '社会统一信用代码不能更改', 'socialCreditCode'],
    filled('companyReserveMobile', '企业联系电话'),
    [!isMobile(form.companyReserveMobile), '企业联系电话格式不正确', 'companyReserveMobile'],
    coded('jyzuzhxs', '经营组织形式'),
    placed('magstreet', '经营所在地区'),
    filled('magstreet', '经营详细地址'),
    coded('xwqybzhi', '是否小微企业'),
    coded('industrycode', '所属行业'),
    coded('teshjjlx', '特殊经济区类型'),
    coded('xiaoshgm', '年销售规模'),
    coded('shangsbz', '是否上市公司'),
    filled('postcode', '企业邮政编码'),
    coded('duigkhlx', '对公客户类型'),
    filled('juridicalPerson', '法人代表'),
    filled('juridicalCardNumber', '法人证件编码'),
    coded('tradetype', '行业类别'),
    [!isIdCard(form.juridicalCardNumber), '法人证件编码不正确', 'juridicalCardNumber'],
    filled('juridicalTelephone', '法人联系方式'),
    [!isMobile(form.juridicalTelephone), '法人联系方式不正确', 'juridicalTelephone'],
    placed('juridicalContactAddress', '法人所在地区'),
    filled('juridicalContactAddress', '法人详细地址'),
    ...legalCardChecks(form),
    [isBlank(bank.companyBankNo), '银行账户不能为空', 'companyBankNo'],
    [!bank.companyBankCode, '银行名称不能为空', 'bankName'],
    [isTrading && isBlank(bank.branchBankName), '分行名称不能为空', 'branchBankName'],
    [isTrading && isBlank(bank.subBranchBankName), '支行名称不能为空', 'subBranchBankName'],
    [isBlank(bank.branchBankNo), '分支行行号不能为空', 'branchBankNo'],
    placed('opmagstreet', '经办人所在地区'),
    filled('opmagstreet', '经办人详细地址'),
    ...holders.flatMap((holder, index) => holderChecks(holder, holderKey(index))),
    [total(holders, share) > 100, '持股比例之和不得大于100%', `${holderKey(holders.length - 1)}shareratio`],
    ...owners.flatMap((owner, index) => ownerChecks(owner, holders, ownerKey(index))),
    [isTrading && !form.bankRegion.length, '请选择开户行所在地', 'bankRegion'],
    [!code, '验证码不能为空', 'code'],
    [code.length < 6, '验证码不正确', 'code'],
  ]
}
