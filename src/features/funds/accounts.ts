// What a member's accounts at the bank show and offer: which of them there are, their figures, and what can be done with each.
import type { UserInfo } from '@/commands/accountRecords'
import type { AccountKind, FundsAccountAmount, FundsAccountInfo, RedPacketAccount } from '@/commands/fundsRecords'
import type { BankSmsRequest } from '@/commands/paymentRecords'
import { BANK_SMS_TRANSTYPE, filterBankCardNo } from '@/features/payment/money'
import { fact, yuan, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { showAmount, total } from '@/util/numbers'
import { CERTIFIED } from '@/util/statuses'

export type AccountTab = 'trading' | 'income' | 'packets'

export const accountTitles: Record<AccountTab, string> = { trading: '交易资金账户', income: '专属收入账户', packets: '红包账户' }

/** Of one account, whose facts stand beside those of the other: its number, the card that it pays out to, and its phone. */
export const factsOf = (info: Partial<FundsAccountInfo>, kind: AccountKind) =>
  kind === 1
    ? { id: info.incomeBankUserId, bank: info.incomeBankName, card: info.incomeBankNo, mobile: info.incomeReserveMobile }
    : { id: info.bankUserId, bank: info.bankName, card: info.bankCardNo, mobile: info.reserveMobile }

/** Red packets belong to the trading account. */
export const kindOf = (tab: AccountTab): AccountKind => (tab === 'income' ? 1 : 0)

/** Who has no account yet has hardly any of it. */
type Known = Partial<FundsAccountInfo>

/** A natural person has the trading account alone, and so has a company until that is open. */
export function tabsOf({ bankUserId }: Known, isPerson: boolean, roleType: string | undefined): AccountTab[] {
  if (isPerson || !bankUserId) return ['trading']
  return roleType === '一般纳税人' || roleType === '个体工商户' ? ['trading', 'income', 'packets'] : ['trading', 'income']
}

export type AccountLink = '账户详情' | '查询卡号' | '交易明细' | '解绑银行卡' | '绑定银行卡' | '资金结转' | '资金归集'

const offered = <Name>(...names: [name: Name, is: unknown][]): Name[] => names.flatMap(([name, is]) => (is ? [name] : []))

/** What stands below the figures of an account that is open. */
export function linksOf(account: Known, tab: AccountTab, isPerson: boolean): AccountLink[] {
  if (tab === 'packets') return ['账户详情', '交易明细']
  const isTrading = tab === 'trading'
  const { card } = factsOf(account, kindOf(tab))
  return offered<AccountLink>(
    ['账户详情', true],
    ['查询卡号', card],
    ['交易明细', true],
    ['解绑银行卡', isTrading && isPerson && card],
    ['绑定银行卡', isTrading && isPerson && !card && account.proveType !== CERTIFIED.no],
    ['资金结转', isTrading && account.incomeBankUserId],
    ['资金归集', isTrading && account.hasMasterCompany === 1],
  )
}

export type AccountButton = '开通账户' | '账户注销' | '提现'

/** What stands at the page's foot. Once there is an income account, only that one pays out. */
export function buttonsOf(account: Known, tab: AccountTab, isPerson: boolean): AccountButton[] {
  const { bankUserId, bankCardNo, incomeBankUserId, proveType } = account
  if (isPerson) {
    if (!bankUserId) return ['开通账户']
    return bankCardNo || proveType === CERTIFIED.no ? ['账户注销', '提现'] : []
  }
  if (proveType !== CERTIFIED.asCompany || tab === 'packets') return []
  if (!bankUserId || (tab === 'income' && !incomeBankUserId)) return ['开通账户']
  return offered<AccountButton>(['账户注销', true], ['提现', tab === 'income' || !incomeBankUserId])
}

const inBrackets = (text: string) => (text ? `(${text})` : '')

export const maskedCard = (number: string | null | undefined): string => inBrackets(filterBankCardNo(number))

export const maskedMobile = (number: string | null | undefined): string =>
  inBrackets((number ?? '').replace(/(\d{3})\d{4}(\d{4})/, '$1****$2'))

const sign = (amount: NumberLike) => `￥${showAmount(amount ?? 0)}`

export interface AccountFigures {
  /** What the member can use now. */
  usable: string
  /** What is held, and for what. */
  rest: Fact[]
}

interface AccountView {
  /** Why there is nothing to show. */
  empty?: string
  /** Absent until they have come: nobody is shown a sum that is none. */
  figures?: AccountFigures
  /** Whose the account is. */
  facts: Fact[]
}

const tradingFigures = ({ usableamount, bzjamount, lyjamount, wkamount, ctmount }: Partial<FundsAccountAmount>): AccountFigures => ({
  usable: sign(usableamount),
  rest: [
    fact('冻结金额：', `${sign(total([bzjamount, lyjamount, wkamount, ctmount], Number))}元`),
    fact('诚信金冻结：', yuan(bzjamount)),
    fact('履约金冻结：', yuan(lyjamount)),
    fact('尾款冻结：', yuan(wkamount)),
    fact('提现冻结：', yuan(ctmount)),
  ],
})

const incomeFigures = (amount: Partial<FundsAccountAmount>): AccountFigures => ({
  usable: sign(amount.incomeUsableamount),
  rest: [
    fact(
      '冻结金额：',
      `${sign(total([amount.incomeBzjamount, amount.incomeLyjamount, amount.incomeWkamount, amount.incomeCtmount], Number))}元`,
    ),
    fact('提现冻结：', yuan(amount.incomeCtmount)),
  ],
})

function packetView(packets: Partial<RedPacketAccount>): AccountView {
  if (!packets.accountId || Number(packets.accountId) === 0) return { empty: '暂无数据', facts: [] }
  return {
    figures: {
      usable: sign(packets.redPacketBalance),
      rest: [fact('红包已分发金额：', `${sign(packets.redPacketAmount)}元`), fact('红包使用金额：', yuan(packets.usedRedPacketAmount))],
    },
    facts: [fact('账户名称：', packets.companyName), fact('账户ID：', packets.accountId), fact('经办人手机号：', packets.reserveMobile)],
  }
}

/** What a tab shows; its figures come by themselves. */
export function viewOf(
  tab: AccountTab,
  info: Known,
  amount?: Partial<FundsAccountAmount>,
  packets?: Partial<RedPacketAccount>,
): AccountView {
  if (tab === 'packets') return packets ? packetView(packets) : { facts: [] }
  const { id, bank, card, mobile } = factsOf(info, kindOf(tab))
  if (!id) return { empty: '暂未开通', facts: [] }
  return {
    figures: amount && (tab === 'income' ? incomeFigures(amount) : tradingFigures(amount)),
    facts: [
      fact('账户名称：', info.name),
      fact('账户ID：', id),
      fact('绑定银行账户：', bank, { more: [{ text: maskedCard(card), copy: '' }] }),
      fact('预留手机号：', mobile),
    ],
  }
}

/** What the bank has confirmed with a code: the end of an account, or of its card. */
export type BankStep = '账户注销' | '解绑银行卡'

/** Whether the accounts show it as done. */
export const isStepDone = (step: BankStep, tab: AccountTab, info: Known | undefined): boolean =>
  info !== undefined && !factsOf(info, kindOf(tab))[step === '解绑银行卡' ? 'card' : 'id']

/** Asks for that code; it goes to the phone that the account knows. */
export const stepRequest = (
  step: BankStep,
  tab: AccountTab,
  info: Partial<FundsAccountInfo>,
  user: Partial<UserInfo>,
  bankcode: string | null | undefined,
): BankSmsRequest => ({
  transtype: step === '账户注销' ? BANK_SMS_TRANSTYPE.cancelAccount : BANK_SMS_TRANSTYPE.unbindCard,
  cardnbr: info.bankCardNo ?? '',
  bankUserId: (tab === 'income' ? info.incomeBankUserId : user.bankUserId || info.bankUserId) ?? null,
  idnumber: user.cardNumber ?? '',
  username: user.userName ?? '',
  userphone: factsOf(info, kindOf(tab)).mobile ?? null,
  bankcode: bankcode ?? undefined,
})
