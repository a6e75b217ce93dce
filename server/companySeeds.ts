// What companies have told of themselves to be certified, and what those that are from the start had told.
import type { CompanyCertification, HeadOffice } from '../src/commands/companyProfileRecords'
import { findRegions } from '../src/components/areaSelection'
import { timestampToString } from '../src/util/dates'
import { regionTree } from '../src/util/region'
import type { Company } from './accounts'
import { streetsOf } from './divisions'
import { members } from './members'
import { paper, paperPhoto } from './papers'
import { DAY, nextId, now } from './records'

/**
 * Splits into province, city, area and rest: 江苏省南京市建邺区江东澄街300号 gives 江苏省, 南京市, 建邺区 and 江东澄街300号.
 * The first part may end in 市, too, but a city must still follow it.
 */
const addressPattern = /^(.+?[省市])(.+?市)(.+?[市区县])(.*)$/

const auctioneerSeeds: [name: string, mobile: string, cardNumber: string][] = [
  ['陆文斌', '13800000005', '32048119780510501X'],
  ['唐静怡', '13800003102', '320102198611032428'],
]

const cardPhotos = (seed: number) => ({ front: paperPhoto('id-person', seed), back: paperPhoto('id-emblem', seed) })

/**
 * Draws new ids on each call, so the result has to be kept, as certificationOf does. The
 * certificate number joins 32, the company id, 0 and the place in the list: 3210501 and 3210502
 * for company id 105. The first auctioneer's card ends on 1970-01-01, the second's in 2036.
 */
const auctioneers = (companyId: number) =>
  auctioneerSeeds.map(([name, mobile, cardNumber], index) => {
    const { front, back } = cardPhotos(index)
    return {
      id: nextId(),
      companyId,
      name,
      mobile,
      cardNumber,
      contactAddress: '江苏省南京市建邺区江东澄街300号',
      cardStartTime: '2016-08-02',
      cardEndTime: index ? '2036-08-02' : '1970-01-01',
      cardFrontAttachment: front,
      cardBackAttachment: back,
      auctioneerLicenseAttachments: [
        paper(
          '拍卖师执业资格证书',
          [
            ['姓名', name],
            ['证书编号', `32${companyId}0${index + 1}`],
          ],
          '中国拍卖行业协会',
        ),
      ],
    }
  })

const headOffice: HeadOffice = {
  masterCompanyName: '江苏瑞丰再生资源集团有限公司',
  masterSocialCreditCode: '91320400MA1R7C204P',
  masterAddress: '江苏省常州市天宁区澄阳大厦18层',
  masterCapital: 8000,
  masterBusinessAttachments: [paper('营业执照', [['名称', '江苏瑞丰再生资源集团有限公司']], '市场监督管理局')],
}

function firstCertification({ id, name, roleType, taxRate, socialCreditCode, address }: Company): CompanyCertification {
  // The first member found in the company stands in for its legal person; with none, name and
  // mobile are empty and the card number undefined.
  const keeper = members.find(({ companyId }) => companyId === id)
  const person = keeper?.userName ?? ''
  const mobile = keeper?.mobile ?? ''
  const [, province = '', city = '', area = '', rest = ''] = addressPattern.exec(address) ?? []
  // The last region found for the address gives the code, and the first of its streets is taken.
  // There may be no street, hence the ?. where it is used.
  const [street] = streetsOf(findRegions(regionTree, { province, city, area }).at(-1)?.value ?? '')
  const { front, back } = cardPhotos(id)
  const licence = (title: string, issuer: string) =>
    paper(
      title,
      [
        ['名称', name],
        ['信用代码', socialCreditCode],
      ],
      issuer,
    )
  // The conditional spreads leave the keys out altogether where they don't apply: transport papers
  // belong to 物流供应商, auction papers to 拍卖企业, and an end of business to company 104. The invoice
  // account number repeats the id, 110210200901025521 for company 102.
  return {
    id,
    name,
    roleType,
    taxRate,
    socialCreditCode,
    address,
    taxProv: province,
    registerArea: '市区',
    cityTax: 7,
    type: '私营企业',
    capital: 500,
    establishmentTime: '2014-06-18',
    businessScope: '废旧金属回收、加工、销售',
    ...(id === 104 ? { isLongTerm: '否', businessStartTime: '2014-06-18', businessEndTime: '2034-06-17' } : { isLongTerm: '是' }),
    companyReserveMobile: mobile,
    businessAttachments: [licence('营业执照', '市场监督管理局')],
    ...(roleType === '物流供应商' && {
      transportBusinessLicenseAttach: licence('道路运输经营许可证', '交通运输局'),
      transportBusinessStartTime: '2022-03-01',
      transportBusinessEndTime: '2030-02-28',
    }),
    ...(roleType === '拍卖企业' && {
      auctionApprovalCertAttachments: [licence('拍卖经营批准证书', '商务厅')],
      auctionApprovalCertStartTime: '2020-05-11',
      auctionApprovalCertEndTime: '2030-05-10',
      auctioneerDTO: auctioneers(id),
    }),
    juridicalPerson: person,
    juridicalCardNumber: keeper?.cardNumber,
    juridicalTelephone: mobile,
    juridicalContactAddress: address,
    juridicalCardStartTime: '2019-05-20',
    juridicalCardEndTime: '2039-05-20',
    juridicalCardFrontAttachment: front,
    juridicalCardBackAttachment: back,
    hasMasterCompany: id === 102 ? 1 : 0,
    masterCompanyInfo: id === 102 ? headOffice : null,
    invoiceBank: '中国工商银行新开路支行',
    invoiceBankNo: `1102${id}0090${id}5521`,
    invoicePhone: id === 105 ? '025-86668888' : mobile,
    invoiceEmail: 'caiwu@example.com',
    invoiceBwProvince: province,
    invoiceBwCity: city,
    invoiceBwArea: area,
    invoiceBwJd: street?.streetName,
    invoiceBwJdCode: street?.streetCode,
    invoiceBwAddress: rest,
    email: 'jingban@example.com',
    operatorExpireTime: timestampToString(now() + 240 * DAY),
    entrustAttachments: [
      paper(
        '授权委托书',
        [
          ['委托单位', name],
          ['受托人', person],
        ],
        name,
      ),
    ],
  }
}

/** By company. */
export const certified = new Map<number, CompanyCertification>()

export function certificationOf(company: Company): CompanyCertification {
  // A record that approve has put in the map goes before the first one. The first one is built
  // once and kept, because another call would draw new auctioneer ids and a new
  // operatorExpireTime; callers share the same object.
  const known = certified.get(company.id) ?? firstCertification(company)
  certified.set(company.id, known)
  return known
}
