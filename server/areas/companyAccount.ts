/*
 * Takes a company's application for a bank account, or for a change to it, and the proof that
 * completes it. Both steps arrive under the same command, and the shape of what is sent decides
 * which one runs. Both need the bank record that certification leaves behind.
 */
import type { CompanyBankApplication, CompanyBankProof } from '../../src/commands/companyAccountRecords'
import type { Member } from '../accounts'
import { applyFor, bankRecordOf, confirmAccount } from '../companyAccounts'
import { Refusal, type Handlers } from '../handler'
import { checkBankCode } from '../instructions'

/**
 * Opening and changing differ only in these two numbers: the first goes with the check on an
 * application, the second with the check on its proof.
 */
const apply =
  (transtype: number, confirmation: number) =>
  (application: CompanyBankApplication | CompanyBankProof, member: Member): void => {
    // Without a record there is no mobile to check a code against, so this comes first.
    const record = bankRecordOf(member)
    if (!record) throw new Refusal('请先完成企业认证')
    const { smsid, verifyCode } = application
    // Only an application carries `bankType`; anything else is taken as the proof.
    if ('bankType' in application) {
      if (application.socialCreditCode !== record.socialCreditCode) throw new Refusal('企业信息与认证资料不一致')
      // The code is checked before anything is applied for, so a refused code changes nothing. The
      // proof is checked against `reserveMobile` instead of the operator's number.
      checkBankCode(record.operatorMobile, transtype, smsid, verifyCode)
      return applyFor(application, member)
    }
    checkBankCode(record.reserveMobile, confirmation, smsid, verifyCode)
    confirmAccount(member)
  }

export const handlers: Handlers = {
  company_bank_detail: (_, member) => bankRecordOf(member),
  check_company_certify_status: () => null,
  company_certify_bank_open: apply(870021, 860021),
  company_certify_bank_modify: apply(870022, 860022),
  query_lf_investment_type: () => ({ 110: '国有企业', 120: '集体企业', 150: '有限责任公司', 160: '股份有限公司', 170: '私营企业', 200: '港澳台商投资企业', 300: '外商投资企业' }),
}
