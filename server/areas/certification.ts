/*
 * Certifies members as persons, opens or changes their bank accounts and serves the lists that the
 * forms need. A first certification or opening takes effect at once and is then filed; for a
 * change, `file` is handed a function that writes the data when it is run. `keep` does the writing
 * in both cases, into the person's record and the member. An account needs the steps in order:
 * certification, pre-opening, then opening with a bank code.
 */
import type { PersonBankApplication, PersonProof } from '../../src/commands/certificationRecords'
import { BANK_RECORD, CERTIFIED, MEMBER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { accountOf, register } from '../bank'
import { demandConfirmed } from '../carrier'
import { applications, file, personOf } from '../certifications'
import { divisionsOf, streetsOf } from '../divisions'
import { filesOf } from '../files'
import { Refusal, type Handlers } from '../handler'
import { checkBankCode } from '../instructions'
import { members } from '../members'
import { pageOf } from '../records'

const jobs = {
  0: '国家机关、企事业单位负责人',
  1: '专业技术人员',
  3: '办事人员和有关人员',
  4: '商业、服务业人员',
  5: '废旧物资回收从业人员',
  6: '生产、运输设备操作人员',
  X: '其他从业人员',
}
const categories = { C: '制造业', F: '批发和零售业', G: '交通运输、仓储和邮政业', N: '水利、环境和公共设施管理业' }
const industries = {
  C3110: '炼铁',
  C3120: '炼钢',
  C4210: '金属废料和碎屑加工处理',
  F5164: '金属及金属矿批发',
  F5191: '再生物资回收与批发',
  G5430: '道路货物运输',
  G5920: '通用仓储',
  N7723: '固体废物治理',
}
const investments = { 1: '国有独资', 2: '国有控股', 3: '私营', 4: '个体', 5: '外商投资', 9: '其他' }

/** How the cards of a bank begin. */
const cards = [
  ['6222', '中国工商银行', '102100099996'],
  ['6228', '中国农业银行', '103100000026'],
  ['6217', '中国建设银行', '105100000017'],
  ['6225', '招商银行', '308584000013'],
] as const

function demandPhotos(proof: PersonProof | PersonBankApplication): void {
  const ids = [proof.cardFrontAttachmentId, proof.cardBackAttachmentId, proof.cardFaceAttachmentId]
  // One missing photo out of the three is enough for a refusal.
  if (ids.some((id) => !filesOf(id).length)) throw new Refusal('请上传身份证照片和人脸照片')
}

/**
 * Writes without checking, so the callers demand the photos first. The files are looked up and
 * stored beside their ids.
 */
function keep(proof: PersonProof | PersonBankApplication, member: Member): void {
  Object.assign(personOf(member), proof, {
    cardFrontAttachment: filesOf(proof.cardFrontAttachmentId)[0],
    cardBackAttachment: filesOf(proof.cardBackAttachmentId)[0],
    cardFaceAttachment: filesOf(proof.cardFaceAttachmentId)[0],
  })
  const { name, cardNumber } = proof
  // Name and card number are held by the member as well, and the user name follows the certified
  // name. Both places must change together, because the search for a card number in use reads the
  // members.
  Object.assign(member, { name, cardNumber, userName: name })
}

export const handlers: Handlers = {
  approval_list: (page, { userId }) =>
    pageOf(
      applications.filter((one) => one.userId === userId),
      page,
    ),

  personal_detail: (_, member) => personOf(member),
  personal_bank_detail: (_, member) => personOf(member),

  personal_certify(proof, member) {
    demandPhotos(proof)
    // The member himself is left out, so that he can send his own number again with a change.
    if (members.some((other) => other !== member && other.cardNumber === proof.cardNumber)) throw new Refusal('该身份证号已认证其他账号')
    if (member.proveType > 0) {
      // For a member already certified, nothing is written here: `keep` is handed over to run
      // later, and the return skips the confirmation of the mobile below.
      file('个人信息变更', member, () => keep(proof, member))
      return
    }
    // Only members registered as persons confirm their mobile, and they do so before `keep` writes
    // anything.
    if (member.registerProveType === MEMBER.person) demandConfirmed(proof.flowId, member.mobile, proof.authCode)
    keep(proof, member)
    Object.assign(member, { proveType: CERTIFIED.asPerson, proveTypeStr: '个人认证' })
    file('个人认证', member)
  },

  personal_certify_pre(application, member) {
    demandPhotos(application)
    if (member.proveType === CERTIFIED.no) throw new Refusal('请先完成个人认证')
    // The opening below insists on this 2. The application itself is not stored at this step.
    personOf(member).preOpenStatus = 2
  },

  personal_certify_lf(application, member) {
    const { bankCardNo, bankName, reserveMobile, verifyCode = '', smsid = '' } = application
    const account = accountOf(member)
    if (member.companyId !== null) throw new Refusal('企业会员请使用企业账户')
    demandPhotos(application)
    if (personOf(member).preOpenStatus !== 2) throw new Refusal('银行尚未完成预开户')
    // The code is checked against a different number depending on whether the account already has
    // a bankUserId. It stands before the branches, so it guards both the change and the opening.
    checkBankCode(reserveMobile, account.bankUserId ? 870106 : 870001, smsid, verifyCode)
    // A change only marks the account as under review. Data and open status are written together
    // by the function given to `file`, so the old details stand until it runs.
    if (account.bankUserId) {
      personOf(member).bankOpenStatus = BANK_RECORD.underReview
      file('会员账户变更', member, () => {
        keep(application, member)
        personOf(member).bankOpenStatus = BANK_RECORD.open
      })
      return
    }
    register(account, { bankCardNo, bankName, reserveMobile })
    // bankUserId is read after register has run; before it was empty, or the branch above would
    // have returned.
    Object.assign(member, { bankUserId: account.bankUserId, bankCardNo, reserveMobile })
    keep(application, member)
    file('会员账户开通', member)
  },

  get_bank_name_by_card_no_lf({ bankCardNo }) {
    // slice(1) drops the prefix and leaves the name and the bank number. A card with an unknown
    // beginning falls back to an empty array, so both are undefined and it is refused.
    const [bankName, bank] = cards.find(([start]) => bankCardNo.startsWith(start))?.slice(1) ?? []
    if (!bankName || !bank) throw new Refusal('未查询到该卡号所属银行')
    return { bankName, bank }
  },

  query_lf_job_type: () => jobs,
  query_lf_industry_type: () => categories,
  // Matches the beginning of the code: 'C31' gives C3110 and C3120. Without codeLike the whole
  // list is returned.
  query_lf_industry_code: ({ codeLike = '' }) => Object.fromEntries(Object.entries(industries).filter(([code]) => code.startsWith(codeLike))),
  query_lf_investment_type: () => investments,

  get_bw_city: ({ provinceCode }) => ({ response: divisionsOf(provinceCode) }),
  // Without a division code the province code takes its place.
  get_bw_jd: ({ provinceCode, adDivisionCode = provinceCode }) => ({ response: streetsOf(adDivisionCode) }),
}
