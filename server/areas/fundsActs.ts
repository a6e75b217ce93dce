// What members do with their accounts at the bank: cards, withdrawals, transfers between them, and their end.
import { SMS_CODE_TYPE } from '../../src/commands/accountRecords'
import { CERTIFIED } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { accountOf, closeAccount, headOfficeOf, move, openIncomeAccount, register, type Account, type Place } from '../bank'
import { Refusal, type Handlers } from '../handler'
import { checkBankCode, instruct, inYuan, WORKING_TIME } from '../instructions'
import { nextId } from '../records'
import { checkCode } from '../smsCodes'

/**
 * Names the purse that sums are taken from and paid into; cash on its way out stands in another.
 */
const usable = (account: Account): Place => ({ account, purse: 'usable' })

/**
 * The account must be open before its balance means anything. A NaN amount fails the second test,
 * since it is not above 0. Spending the whole balance is allowed: 100 out of 100 passes.
 */
function demandSum(account: Account, amount: number): void {
  if (!account.bankUserId) throw new Refusal('请先开通资金账户')
  if (!(amount > 0)) throw new Refusal('交易金额不正确')
  if (account.purses.usable < amount) throw new Refusal('账户可用余额不足')
}

/** The bank code for it goes to the mobile that the account knows. */
function cancel(account: Account | undefined, smsid: string, verifyCode: string): void {
  // Takes a missing account too, so callers can pass on whatever they looked up.
  if (!account?.bankUserId) throw new Refusal('账户尚未开通')
  checkBankCode(account.reserveMobile, 860013, smsid, verifyCode)
  closeAccount(account)
}

/**
 * The card number and mobile are kept on the account and on the member; both are written here so
 * that they don't drift apart. The bank's name is kept on the account alone.
 */
function changeCard(member: Member, card: Pick<Account, 'bankName' | 'bankCardNo' | 'reserveMobile'>): void {
  register(accountOf(member), card)
  Object.assign(member, { bankCardNo: card.bankCardNo, reserveMobile: card.reserveMobile })
}

export const handlers: Handlers = {
  get_bank_card({ mobile, checkCode: code }, member) {
    const { name, bankCardNo, bankName, reserveMobile } = accountOf(member)
    // The mobile is compared first, so a code for some other number is not even looked at.
    if (mobile !== reserveMobile || !checkCode(mobile, SMS_CODE_TYPE.showBankCard, code)) throw new Refusal('短信验证码错误或已失效')
    const income = accountOf(member, 1)
    return { name, bankCardNo, bankName, incomeBankNo: income?.bankCardNo ?? null, incomeBankName: income?.bankName ?? null }
  },

  personal_bind_bank_card({ verifyCode, smsid, reserveMobile, bankCardNo, bankName }, member) {
    const account = accountOf(member)
    if (!account.bankUserId) throw new Refusal('请先开通资金账户')
    if (account.bankCardNo) throw new Refusal('账户已绑定银行卡，请先解绑')
    // The code is checked against the mobile in the request, which belongs to the new card;
    // unbinding uses the one on the account.
    checkBankCode(reserveMobile, 800030, smsid, verifyCode)
    changeCard(member, { bankCardNo, bankName, reserveMobile })
  },

  personal_un_bind_bank_card({ verifyCode, smsid }, member) {
    const { bankCardNo, reserveMobile } = accountOf(member)
    if (!bankCardNo) throw new Refusal('账户未绑定银行卡')
    checkBankCode(reserveMobile, 800007, smsid, verifyCode)
    // The mobile stays when the card goes, because cancelling the account still checks a code
    // against it.
    changeCard(member, { bankCardNo: null, bankName: null, reserveMobile })
  },

  /** Held at once; it leaves when the bank has worked on it. */
  draw_cash_bank({ amount: fen, smsid, verifyCode }, member) {
    // The income account comes first if there is one; the main account is used only without it.
    const account = accountOf(member, 1) ?? accountOf(member)
    const amount = inYuan(fen)
    demandSum(account, amount)
    if (!account.bankCardNo) throw new Refusal('请先绑定银行卡')
    checkBankCode(account.reserveMobile, member.proveType === CERTIFIED.asPerson ? 800003 : 800033, smsid, verifyCode)
    // The first number marks the move that holds the sum, the second the one that pays it out.
    // Members without a company have their own pair.
    const [held, paid] = member.companyId === null ? [62, 4] : [64, 5]
    const cash: Place = { account, purse: 'cash' }
    // With 1000 usable, drawing 300 leaves 700 there and puts 300 in cash at once, so it can't be
    // spent twice. The timer later takes the 300 out of cash with no place to go to. The reply
    // does not wait for that.
    move(held, amount, usable(account), cash, '')
    setTimeout(() => move(paid, amount, cash, null, ''), WORKING_TIME)
    return nextId()
  },

  same_name_account_funds_transfer({ amt }, member) {
    const [account, income] = [accountOf(member), accountOf(member, 1)]
    const amount = inYuan(amt)
    if (!income) throw new Refusal('请先开通专属收入账户')
    demandSum(account, amount)
    // The balance is checked now, but the sum moves only when the instruction is carried out.
    return instruct({
      account,
      amount,
      businessType: 0,
      relationCode: '',
      carryOut: () => void move(70, amount, usable(account), usable(income), ''),
    })
  },

  cash_sweep({ transamt, smsid, verifyCode, payeruserid, payeeuserid }, member) {
    const account = accountOf(member)
    const office = headOfficeOf(member)
    // Stays empty when there is no head office, and the test below then refuses.
    const payee = office && accountOf({ userId: 0, companyId: office.id })
    const amount = inYuan(transamt)
    // Both bank ids in the request must match the accounts found for the member, so the sum can go
    // to no account but the head office's own.
    if (!payee || payeeuserid !== payee.bankUserId || payeruserid !== account.bankUserId) throw new Refusal('总公司账户有误')
    demandSum(account, amount)
    checkBankCode(account.reserveMobile, 800140, smsid, verifyCode)
    instruct({
      account,
      amount,
      businessType: 0,
      relationCode: '',
      carryOut: () => void move(71, amount, usable(account), usable(payee), ''),
    })
    return null
  },

  income_bank_open({ incomeBankNo: bankCardNo, incomeBankName: bankName, incomeBankCode: bankCode, ...more }, member) {
    // An income account is for company members only, and needs an open main account; the next test
    // allows just one.
    if (member.companyId === null || !accountOf(member).bankUserId) throw new Refusal('请先开通交易资金账户')
    if (accountOf(member, 1)) throw new Refusal('专属收入账户已开通')
    const { incomeSubBranchBankNo: branchNo, incomeReserveMobile: reserveMobile } = more
    openIncomeAccount(member, { bankCardNo, bankName, bankCode, branchNo, reserveMobile })
  },

  certify_cancel: ({ smsid, verifyCode }, member) => cancel(accountOf(member), smsid, verifyCode),
  // Without a bankType the account numbered 0 is closed, while 1 picks the income account.
  cancellation_company_lf: ({ smsid, verifyCode, bankType }, member) => cancel(accountOf(member, bankType ?? 0), smsid, verifyCode),
}
