/*
 * Shows and changes a member's company profile: certification, leaving the company and applying
 * for extra services. Changes run their refusals first and write last, so a refused request leaves
 * the profile and services untouched. Text message codes are checked under a type of their own for
 * each purpose.
 */
import { SMS_CODE_TYPE } from '../../src/commands/accountRecords'
import { BANK_ACCOUNT } from '../../src/util/statuses'
import { appliedBy, cancelMembership, certify, profileOf, servicesOf, stateOf } from '../companyProfiles'
import { Answer, Refusal, type Handlers } from '../handler'
import { demandNothingOpen } from '../leaving'
import { checkCode } from '../smsCodes'

export const handlers: Handlers = {
  company_detail: (_, member) => profileOf(member),
  // The id may arrive as text, hence the conversion.
  certify_detail_no_auth: ({ id }, member) => ({ companyInfoDetailVO: appliedBy(member, Number(id)) }),
  certify_check: (_, member) => new Answer(stateOf(member), { mess: '' }),
  company_certify: certify,

  // The code is checked against the operator's mobile on the profile, not a number sent along, so
  // an uncertified company is turned away first. An account being opened or changed blocks
  // leaving, and so does whatever `demandNothingOpen` refuses. Membership goes last, since the
  // checks before it still need it.
  cancellation_company({ verifyCode }, member) {
    const { operatorMobile, bankOpenStatus } = profileOf(member)
    if (!operatorMobile) throw new Refusal('请先完成企业认证')
    if (!checkCode(operatorMobile, SMS_CODE_TYPE.cancelCompany, verifyCode)) throw new Refusal('验证码错误或已失效')
    if (bankOpenStatus === BANK_ACCOUNT.opening || bankOpenStatus === BANK_ACCOUNT.changing) throw new Refusal('账户资料审核中，暂不能注销')
    demandNothingOpen(member)
    cancelMembership(member)
  },

  // Here the code belongs to the phone named in the application, which need not be the member's
  // own. The company must exist first, as services are kept by company id.
  apply_company_erp({ applyPhone, code }, member) {
    if (member.companyId === null) throw new Refusal('请先完成企业认证')
    if (!checkCode(applyPhone, SMS_CODE_TYPE.backendApplication, code)) throw new Refusal('验证码错误或已失效')
    servicesOf(member.companyId).applyStatus = 1
  },

  // No code is asked for. An empty invoice type means there is nothing left to choose, which is
  // why the refusal says the function is already open.
  open_bai_wang_apply({ baiWangInvoiceType }, member) {
    if (member.companyId === null) throw new Refusal('请先完成企业认证')
    if (!baiWangInvoiceType) throw new Refusal('所选开票功能已开通')
    servicesOf(member.companyId).baiWangStatus = '开通审核中'
  },
}
