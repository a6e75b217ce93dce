// What stops a company's certification, in the order in which it is told.
import type { AuctioneerRow } from './auctioneers'
import type { CompanyForm } from './form'
import { canBeBranch } from './roles'
import { legalCardChecks } from '../legalPerson'
import type { CompanyEntries } from '@/commands/companyProfileRecords'
import type { Check } from '@/composables/useSubmit'
import { endsBefore, hasLastDay, isPast } from '@/util/dates'
import { isEmail, isIdCard, isMobile } from '@/util/pcValidate'
import { ROLE } from '@/util/statuses'

/** Nothing is nothing, a 0 was typed. */
const isZero = (capital: string): boolean => capital !== '' && Number(capital) === 0

/** The names of an auctioneer's fields. */
export const auctioneerKey = (index: number): string => `auctioneer${index}.`

function auctioneerChecks(row: AuctioneerRow, at: string): Check[] {
  return [
    [!row.name, '拍卖师姓名不能为空', `${at}name`],
    [!row.mobile, '拍卖师联系方式不能为空', `${at}mobile`],
    [!isMobile(row.mobile), '拍卖师联系方式不正确', `${at}mobile`],
    [!row.cardNumber, '拍卖人证件编码不能为空', `${at}cardNumber`],
    [!isIdCard(row.cardNumber), '拍卖人身份证号不正确', `${at}cardNumber`],
    [!row.contactAddress, '联系地址不能为空', `${at}contactAddress`],
    [!row.licence, '请上传拍卖师执业资格证书！', `${at}licence`],
    [!row.front || !row.back, '请上传拍卖师身份证照片正反面', `${at}card`],
    [!row.cardStartTime, '拍卖人身份证有效期不能为空', `${at}cardTime`],
    [endsBefore(row.cardStartTime, row.cardEndTime), '拍卖师身份证失效日期不能小于生效日期', `${at}cardTime`],
    [isPast(row.cardEndTime), '拍卖师身份证已过期，请重新上传', `${at}cardTime`],
  ]
}

/** A licence is good until its last day begins, other papers are good on it. */
const licenceChecks = ({ isLongTerm, businessStartTime: start, businessEndTime: end }: CompanyForm): Check[] =>
  isLongTerm === 1
    ? [
        [!start || !end, '营业执照有效期不能为空', 'businessTime'],
        [start > end, '营业执照失效日期不能小于生效日期', 'businessTime'],
        [hasLastDay(end), '营业执照已过期', 'businessTime'],
      ]
    : []

function carrierChecks({ transportBusinessStartTime: start, transportBusinessEndTime: end }: CompanyForm): Check[] {
  return [
    [!start || !end, '道路运输经营许可证有效期不能为空', 'transportTime'],
    [start > end, '道路运输经营许可证到期日期不能小于开始日期', 'transportTime'],
    [isPast(end), '道路运输经营许可证有效期已过期!', 'transportTime'],
  ]
}

const auctionChecks = ({ auctionStart: start, auctionEnd: end }: CompanyForm, auctioneers: readonly AuctioneerRow[]): Check[] => [
  [!start || !end, '拍卖经营批准证书有效期有效期不能为空', 'auctionTime'],
  [start > end, '拍卖经营批准证书有效期到期日期不能小于开始日期', 'auctionTime'],
  [isPast(end), '拍卖经营批准证书有效期到期日不能小于当前日期', 'auctionTime'],
  ...auctioneers.flatMap((row, index) => auctioneerChecks(row, auctioneerKey(index))),
]

const headOfficeChecks = ({ headOffice }: CompanyForm): Check[] => [
  [!headOffice.licence, '请上传总公司营业执照！', 'masterLicence'],
  [!headOffice.masterCompanyName, '单位名称不能为空', 'masterCompanyName'],
  [!headOffice.masterSocialCreditCode, '社会统一信用代码不能为空', 'masterSocialCreditCode'],
  [!headOffice.masterAddress, '注册地址不能为空', 'masterAddress'],
  [isZero(headOffice.masterCapital), '注册资本不能为0', 'masterCapital'],
]

export function companyChecks(form: CompanyForm, auctioneers: readonly AuctioneerRow[]): Check[] {
  const { roleType: role, invoice } = form
  const filled = (field: keyof CompanyEntries, name: string): Check => [!form[field], `${name}不能为空`, field]
  return [
    [role === '', '请选择会员角色', 'roleType'],
    [form.taxRate === '', '请选择开票税率', 'taxRate'],
    filled('name', '企业名称'),
    filled('socialCreditCode', '社会统一信用代码'),
    filled('taxProv', '纳税省份'),
    filled('address', '注册地址'),
    filled('registerArea', '注册地址所属区域'),
    [form.cityTax === '', '城建税税率不能为空', 'cityTax'],
    [form.type === '', '类型不能为空', 'type'],
    filled('establishmentTime', '成立时间'),
    filled('companyReserveMobile', '企业联系电话'),
    [!isMobile(form.companyReserveMobile), '企业联系电话不正确', 'companyReserveMobile'],
    [form.isLongTerm === '', '是否长期营业执照不能为空', 'isLongTerm'],
    ...licenceChecks(form),
    ...(role === ROLE.carrier ? carrierChecks(form) : []),
    ...(role === ROLE.auction ? auctionChecks(form, auctioneers) : []),
    filled('juridicalPerson', '法人代表'),
    filled('juridicalCardNumber', '法人证件编码'),
    [!isIdCard(form.juridicalCardNumber), '法人身份证号不正确', 'juridicalCardNumber'],
    filled('businessScope', '经营范围'),
    filled('juridicalTelephone', '法人联系方式'),
    [!isMobile(form.juridicalTelephone), '法人联系方式不正确', 'juridicalTelephone'],
    filled('juridicalContactAddress', '法人联系地址'),
    [!form.licence, '请上传营业执照！', 'licence'],
    ...(canBeBranch(role) ? [[form.hasMasterCompany === '', '是否分公司不能为空', 'hasMasterCompany'] as const] : []),
    ...(canBeBranch(role) && form.hasMasterCompany === 1 ? headOfficeChecks(form) : []),
    ...(role === ROLE.carrier ? [[!form.transportLicence, '请上传道路运输经营许可证！', 'transportLicence'] as const] : []),
    ...(role === ROLE.auction ? [[!form.auctionCert, '请上传拍卖经营批准证书！', 'auctionCert'] as const] : []),
    ...legalCardChecks(form),
    filled('invoiceBank', '开票开户行'),
    filled('invoiceBankNo', '开票账号'),
    [!invoice.area, '开票所在地区不能为空', 'area'],
    [!invoice.street, '开票所在街道不能为空', 'street'],
    [!invoice.address, '开票详细地址不能为空', 'invoiceAddress'],
    filled('invoicePhone', '开票电话'),
    filled('invoiceEmail', '开票电子邮箱'),
    filled('operatorExpireTime', '授权有效期'),
    [!form.letters.length, '请上传授权委托书！', 'letters'],
    filled('email', '电子邮箱'),
    [!isEmail(form.email), '电子邮箱不正确', 'email'],
    [isZero(form.capital), '注册资本不能为0', 'capital'],
  ]
}
