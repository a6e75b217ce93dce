// A company's certification as its people read it.
import { canBeBranch } from './roles'
import type { Auctioneer, CompanyCertification } from '@/commands/companyProfileRecords'
import { cardPhotos, headingFact, validity } from '@/features/funds/holder'
import { COMPANY_TYPE_OPTIONS, ROLE_TYPE_OPTIONS_ALL } from '@/util/codeTables'
import { hasLastDay, isPast, paperDay } from '@/util/dates'
import { fact, photoFact, type Fact, type TitledCard } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { getLabelValue } from '@/util/lookup'

/**
 * Null and undefined give the empty text, so no unit stands alone; a rate of 0 still shows as
 * "0%", and 13 as "13%".
 */
const measured = (label: string, value: NumberLike, unit: string): Fact =>
  fact(label, value === null || value === undefined ? '' : `${value}${unit}`)

/** Both days in one piece each: the labels leave them little room. */
function validityFact(label: string, start: NumberLike, end: NumberLike, hasEnded = isPast): Fact {
  // Both days are converted before anything else, so the expiry test, the shown text and the
  // copied text all work on the same two values.
  const [first, last] = [paperDay(start), paperDay(end)]
  // The test gets the converted last day. It is a parameter because the business licence passes
  // `hasLastDay` where the other certificates keep `isPast`.
  const isOver = hasEnded(last)
  // Gives none, one or two pieces. A last day of 2024-05-01 that is over adds " 至 2024-05-01" and
  // then the label with "已过期!"; without a last day the first piece is dropped by `flatMap`. Their
  // own `copy` stays empty because the whole period is handed over once, below.
  const more = [last && ` 至 ${last}`, isOver && `${label}已过期!`].flatMap((text) => (text ? { text, copy: '' } : []))
  return fact(label, first, { copy: validity(first, last), more, changed: isOver })
}

/**
 * Runs as a `map` callback, so `index` is the place in the list and the first heading reads 拍卖师1.
 * It must cope with an empty object, which is what it gets when no auctioneer is stored.
 */
const auctioneerFacts = (auctioneer: Partial<Auctioneer>, index: number): Fact[] => [
  headingFact(`拍卖师${index + 1}`),
  ...cardPhotos('上传身份证', auctioneer.cardFrontAttachment, auctioneer.cardBackAttachment),
  photoFact('拍卖师执业资格证书', auctioneer.auctioneerLicenseAttachments?.[0]),
  fact('证件有效期', validity(paperDay(auctioneer.cardStartTime), paperDay(auctioneer.cardEndTime))),
  fact('姓名', auctioneer.name),
  fact('联系方式', auctioneer.mobile),
  fact('证件编码', auctioneer.cardNumber),
  fact('联系地址', auctioneer.contactAddress),
]

/**
 * An empty company still gives four cards: company, legal person, invoicing and authorised person.
 * The head office and auctioneer cards come between them when the record calls for them.
 */
export function certificationCards(company: Partial<CompanyCertification>, user: { userName?: string; mobile?: string }): TitledCard[] {
  // The role is its Chinese name here, not its number, hence the comparisons with text below;
  // `canBeBranch` wants the number, so the name is looked up first.
  const { roleType, masterCompanyInfo: office, auctioneerDTO: auctioneers, entrustAttachments: letters } = company
  // Null, undefined and 0 all mean no branch. This alone brings in the head office card, while the
  // row 是否分公司 depends on the role.
  const isBranch = company.hasMasterCompany === 1
  // Only an explicit 否 means an end. A missing answer counts as long-term: the validity row is
  // left out, and the row above it says 是 if there is a role.
  const hasEnd = company.isLongTerm === '否'
  /** Nobody is asked where there is no company. */
  const yesOrNo = (isSo: boolean) => roleType && (isSo ? '是' : '否')
  // The conditional spreads keep rows and cards in a fixed order without gaps. In the invoicing
  // card `join` turns missing parts into empty text, and `trim` removes the space left when only
  // the street or only the address is there.
  return [
    {
      title: '公司信息',
      blocks: [
        [
          photoFact('营业执照', company.businessAttachments?.[0]),
          fact('单位名称', company.name),
          fact('会员角色', roleType),
          measured('开票税率', company.taxRate, '%'),
          ...(roleType === '物流供应商'
            ? [
                photoFact('上传道路运输经营许可证', company.transportBusinessLicenseAttach),
                validityFact('道路运输经营许可证有效期', company.transportBusinessStartTime, company.transportBusinessEndTime),
              ]
            : []),
          ...(roleType === '拍卖企业'
            ? [
                photoFact('上传拍卖经营批准证书', company.auctionApprovalCertAttachments?.[0]),
                validityFact('拍卖经营批准证书有效期', company.auctionApprovalCertStartTime, company.auctionApprovalCertEndTime),
              ]
            : []),
          fact('社会统一信用代码', company.socialCreditCode),
          fact('纳税省份', company.taxProv),
          fact('注册地址', company.address),
          fact('注册地所属区域', company.registerArea),
          measured('城建税税率', company.cityTax, '%'),
          measured('注册资本', company.capital, '万元'),
          fact('类型', getLabelValue(company.type, COMPANY_TYPE_OPTIONS) === '' ? '' : company.type),
          fact('成立时间', company.establishmentTime),
          fact('是否长期营业执照', yesOrNo(!hasEnd), { code: company.isLongTerm }),
          ...(hasEnd ? [validityFact('营业执照有效期', company.businessStartTime, company.businessEndTime, hasLastDay)] : []),
          ...(canBeBranch(getLabelValue(roleType, ROLE_TYPE_OPTIONS_ALL)) ? [fact('是否分公司', yesOrNo(isBranch))] : []),
          fact('经营范围', company.businessScope),
          fact('企业联系电话', company.companyReserveMobile),
        ],
      ],
    },
    {
      title: '法人信息',
      blocks: [
        [
          ...cardPhotos('法人身份证', company.juridicalCardFrontAttachment, company.juridicalCardBackAttachment),
          fact('法人证件有效期', validity(paperDay(company.juridicalCardStartTime), paperDay(company.juridicalCardEndTime))),
          fact('法人代表', company.juridicalPerson),
          fact('法人联系方式', company.juridicalTelephone),
          fact('法人证件编码', company.juridicalCardNumber),
          fact('法人联系地址', company.juridicalContactAddress),
        ],
      ],
    },
    ...(isBranch
      ? [
          {
            title: '总公司信息',
            blocks: [
              [
                photoFact('营业执照', office?.masterBusinessAttachments?.[0]),
                fact('单位名称', office?.masterCompanyName),
                fact('社会统一信用代码', office?.masterSocialCreditCode),
                fact('注册地址', office?.masterAddress),
                measured('注册资本', office?.masterCapital, '万元'),
              ],
            ],
          },
        ]
      : []),
    ...(roleType === '拍卖企业' ? [{ title: '拍卖师信息', blocks: (auctioneers?.length ? auctioneers : [{}]).map(auctioneerFacts) }] : []),
    {
      title: '开票信息',
      blocks: [
        [
          fact('开户行', company.invoiceBank),
          fact('账号', company.invoiceBankNo),
          fact('开票所在地区', [company.invoiceBwProvince, company.invoiceBwCity, company.invoiceBwArea].join('')),
          fact('开票详细地址', [company.invoiceBwJd, company.invoiceBwAddress].join(' ').trim()),
          fact('电话', company.invoicePhone),
          fact('电子邮箱', company.invoiceEmail),
        ],
      ],
    },
    {
      title: '授权人信息',
      blocks: [
        [
          fact('姓名', user.userName),
          fact('手机号', user.mobile),
          fact('电子邮箱', company.email),
          fact('授权有效期', company.operatorExpireTime),
          fact('授权委托书', '', { files: letters ?? [] }),
        ],
      ],
    },
  ]
}
