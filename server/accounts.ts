// The companies and people that the stand-in knows from the start. Every password is the same.
import type { UserInfo } from '../src/commands/accountRecords'
import type { CompanyInfo } from '../src/commands/companyRecords'
import { ROLE_TYPE_LABEL_MAP, ROLE_TYPE_OPTIONS_ALL } from '../src/util/companyRole.ts'
import { CERTIFIED, MEMBER } from '../src/util/statuses.ts'

/**
 * createMember falls back on it when it is given no password, and accounts() prints it in the
 * start-up message.
 */
export const PASSWORD = 'Fegang2026'

export interface Company extends CompanyInfo {
  /** Percent. */
  taxRate: number
  shopId: number | null
  address: string
  socialCreditCode: string
}

/**
 * The password is kept as plain text, because user_login compares it with the deciphered one. A
 * field added here also reaches the app unless publicUser in areas/account.ts takes it out.
 */
export interface Member extends UserInfo {
  password: string
  /** How the start-up message introduces the account. */
  is: string
}

/**
 * The ids tie the data together: seeds and contacts refer to them by companyId, and the approvals
 * made at the start belong to 101. A person whose companyId is not found here is treated as having
 * no company. The roleType is a label, which roleOf looks up to get the number, so it must be
 * spelled as in companyRole.ts.
 */
const companySeeds: Omit<Company, 'socialCreditCode'>[] = [
  { id: 101, name: '苏州恒澄金属再生有限公司', roleType: '一般纳税人', taxRate: 13, openSuiTan: 2, shopId: 501, address: '江苏省苏州市吴中区临澄路8号' },
  { id: 102, name: '常州瑞丰废旧物资有限公司', roleType: '一般纳税人', taxRate: 13, openSuiTan: 0, shopId: 502, address: '江苏省常州市武进区湖塘镇鸣澄路9号' },
  { id: 103, name: '金坛区老周废钢经营部', roleType: '个体工商户', taxRate: 3, openSuiTan: 0, shopId: 503, address: '江苏省常州市金坛区尧塘镇兴澄街51号' },
  { id: 104, name: '无锡畅达货运有限公司', roleType: '物流供应商', taxRate: 9, openSuiTan: 2, shopId: 504, address: '江苏省无锡市惠山区畅澄路66号' },
  { id: 105, name: '江苏公信拍卖有限公司', roleType: '拍卖企业', taxRate: 6, openSuiTan: 0, shopId: 505, address: '江苏省南京市建邺区江东澄街300号' },
  { id: 106, name: '苏州沙澄特钢有限公司', roleType: '一般纳税人', taxRate: 13, openSuiTan: 2, shopId: 506, address: '江苏省苏州市张家港市锦澄镇钢厂路1号' },
  { id: 107, name: '苏州运河边再生资源有限公司', roleType: '基地', taxRate: 13, openSuiTan: 0, shopId: 507, address: '江苏省苏州市相城区澄运路36号' },
  { id: 108, name: '唐山冀澄炉料有限公司', roleType: '基地', taxRate: 13, openSuiTan: 0, shopId: 508, address: '河北省唐山市丰南区沿澄公路210号' },
  { id: 109, name: '石家庄滹北再生资源有限公司', roleType: '贸易商', taxRate: 13, openSuiTan: 0, shopId: 509, address: '河北省石家庄市正定县北澄大街77号' },
  { id: 110, name: '邯郸磁源废旧金属有限公司', roleType: '贸易商', taxRate: 3, openSuiTan: 0, shopId: 510, address: '河北省邯郸市磁县磁澄路18号' },
  { id: 111, name: '沧州渤堤拆船物资有限公司', roleType: '基地', taxRate: 13, openSuiTan: 0, shopId: 511, address: '河北省沧州市黄骅市港澄路3号' },
  { id: 112, name: '保定老赵头废钢加工厂', roleType: '个体工商户', taxRate: 1, openSuiTan: 0, shopId: 512, address: '河北省保定市清苑区澄阳村西口' },
  { id: 113, name: '廊坊永澄物资回收有限公司', roleType: '简易征收户', taxRate: 3, openSuiTan: 0, shopId: 513, address: '河北省廊坊市霸州市胜澄路62号' },
  { id: 114, name: '唐山滦澄钢铁有限公司', roleType: '一般纳税人', taxRate: 13, openSuiTan: 2, shopId: 514, address: '河北省唐山市滦州市澄钢大道100号' },
  { id: 115, name: '泰州戴澄废钢收购站', roleType: '个体工商户', taxRate: 0, openSuiTan: 0, shopId: 515, address: '江苏省泰州市兴化市戴澄镇澄东路3号' },
  { id: 116, name: '苏州顺澄汽车运输有限公司', roleType: '物流供应商', taxRate: 9, openSuiTan: 0, shopId: 516, address: '江苏省苏州市昆山市陆澄路20号' },
]

/**
 * The code is built around the id, so it is as unique as the id. Company 101 gets
 * 91320500MA1X101F8K, which has the 18 characters of a real credit code only as long as ids have
 * three digits.
 */
export const companies: Company[] = companySeeds.map((company) => ({ ...company, socialCreditCode: `91320500MA1X${company.id}F8K` }))

/** The role by its number. */
export const roleOf = ({ roleType }: Company): number =>
  ROLE_TYPE_OPTIONS_ALL.find(({ label }) => label === roleType)?.value ?? ROLE_TYPE_LABEL_MAP[roleType as keyof typeof ROLE_TYPE_LABEL_MAP]

/**
 * The state shared by the managers of certified companies. It is spread last into a seed, so it
 * would override the same fields written before it.
 */
const certified = { registerProveType: MEMBER.manager, proveType: CERTIFIED.asCompany, proveTypeStr: '企业认证' } as const

/**
 * The part of a member that has to be written by hand; createMember derives the rest from it and
 * from the company.
 */
export type Seed = Pick<Member, 'userId' | 'mobile' | 'name' | 'registerProveType' | 'proveType' | 'proveTypeStr' | 'companyId' | 'is'>

/**
 * Each account stands for a different situation to try out, such as an employee, a driver or
 * somebody not yet certified. accounts() lists exactly these. The userId is more than a key:
 * createMember builds bank and identity numbers from it and leaves number 11 without a bank
 * account.
 */
const seeds: Seed[] = [
  { userId: 1, mobile: '13800000001', name: '周建国', companyId: 101, is: '买家（一般纳税人）', ...certified },
  { userId: 2, mobile: '13800000002', name: '沈丽华', companyId: 102, is: '卖家（一般纳税人）', ...certified },
  { userId: 3, mobile: '13800000003', name: '周长根', companyId: 103, is: '个体工商户', ...certified },
  { userId: 4, mobile: '13800000004', name: '顾海涛', companyId: 104, is: '承运商（物流供应商）', ...certified },
  { userId: 5, mobile: '13800000005', name: '陆文斌', companyId: 105, is: '拍卖企业', ...certified },
  {
    userId: 6,
    mobile: '13800000006',
    name: '钱小敏',
    companyId: 101,
    is: '买家的员工',
    registerProveType: MEMBER.employee,
    proveType: CERTIFIED.asCompany,
    proveTypeStr: '企业认证',
  },
  {
    userId: 7,
    mobile: '13800000007',
    name: '王阿根',
    companyId: null,
    is: '自然人（已认证）',
    registerProveType: MEMBER.person,
    proveType: CERTIFIED.asPerson,
    proveTypeStr: '个人认证',
  },
  { userId: 8, mobile: '13800000008', name: '陈水生', companyId: null, is: '自然人（未认证）', registerProveType: MEMBER.person, proveType: CERTIFIED.no, proveTypeStr: '' },
  { userId: 9, mobile: '13800000009', name: '李大勇', companyId: null, is: '司机', registerProveType: MEMBER.driver, proveType: CERTIFIED.asPerson, proveTypeStr: '个人认证' },
  {
    userId: 10,
    mobile: '13800000010',
    name: '许建军',
    companyId: null,
    is: '企业管理员（企业未认证）',
    registerProveType: MEMBER.manager,
    proveType: CERTIFIED.asPerson,
    proveTypeStr: '个人认证',
  },
  {
    userId: 11,
    mobile: '13800000011',
    name: '孙桂香',
    companyId: null,
    is: '自然人（已认证，未开户）',
    registerProveType: MEMBER.person,
    proveType: CERTIFIED.asPerson,
    proveTypeStr: '个人认证',
  },
  {
    userId: 12,
    mobile: '13800000012',
    name: '吴晓燕',
    companyId: 102,
    is: '卖家的员工',
    registerProveType: MEMBER.employee,
    proveType: CERTIFIED.asCompany,
    proveTypeStr: '企业认证',
  },
]

/** People of the other companies, whom the start-up message does not name. */
const contacts: [userId: number, companyId: number, name: string][] = [
  [1060, 106, '吴启明'],
  [1070, 107, '徐志强'],
  [1080, 108, '高树林'],
  [1090, 109, '韩雪梅'],
  [1100, 110, '郭永胜'],
  [1101, 110, '李伟'],
  [1102, 110, '李伟'],
  [1110, 111, '孟海波'],
  [1120, 112, '赵有田'],
  [1130, 113, '冯秀云'],
  [1140, 114, '冉卫东'],
  [1150, 115, '潘小琴'],
  [1160, 116, '蒋国平'],
]

/**
 * The id forms the end of the mobile number: 1060 gives 13800001060. Ids need four digits here for
 * the number to have eleven. The two people named 李伟 in company 110 differ only by id and number.
 */
const contactSeeds = contacts.map(([userId, companyId, name]): Seed => ({ userId, mobile: `1380000${userId}`, name, companyId, is: '', ...certified }))

/**
 * Turns a seed into a full member; what the person's certification or company does not provide is
 * null. Number 10, for instance, is a certified manager without a company: he gets a name and an
 * identity number, but no bank account, as only a company or a natural person can have one.
 */
export function createMember(seed: Seed, password = PASSWORD): Member {
  const company = companies.find(({ id }) => id === seed.companyId)
  // Until somebody is certified, name stays null while userName already shows the seed's name. The
  // check before a change of mobile number relies on that null to refuse people without
  // certification.
  const known = seed.proveType > 0
  // A company's account is opened once the company is certified.
  const banks = known && seed.userId !== 11 && (company !== undefined || seed.registerProveType === MEMBER.person)
  // Padding keeps the derived numbers equally long for the ids 1 to 99: number 1 gives 01 and the
  // bank user LF010086. Longer ids go in unshortened, so 1060 gives LF10600086.
  const serial = String(seed.userId).padStart(2, '0')
  return {
    ...seed,
    password,
    userName: seed.name ?? '',
    name: known ? seed.name : null,
    businessPermission: company ? seed.proveTypeStr : null,
    customerId: company?.id ?? null,
    companyName: company?.name ?? null,
    shopId: company?.shopId ?? null,
    taxRate: company?.taxRate ?? null,
    bankUserId: banks ? `LF${serial}0086` : null,
    bankCardNo: banks ? `6222021102000${serial}8860` : null,
    reserveMobile: banks ? seed.mobile : null,
    cardNumber: known ? `3204811978051${serial}01X` : null,
    portraitUrl: null,
  }
}

/**
 * Each call builds new objects, so a password or mobile number changed later on a member never
 * alters the seeds.
 */
export const createMembers = (): Member[] => [...seeds, ...contactSeeds].map((seed) => createMember(seed))

/**
 * Returns the text and leaves printing to the caller. It reads the seeds, not the living members,
 * so it shows the accounts as they are at the start.
 */
export const accounts = (): string =>
  [`  账号（密码均为 ${PASSWORD}，短信验证码和签署链接显示在本窗口）：`, ...seeds.map(({ mobile, is, name }) => `  ${mobile}  ${is}  ${name}`)].join('\n')
