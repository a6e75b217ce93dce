// What a carrier can do with a quote, and with the transport that it has become.
import {
  all,
  at,
  close,
  contracted,
  decides,
  declareBreach,
  opens,
  revokeBreach,
  signContract,
  uploadContract,
  watchOnline,
  type ListedQuote,
} from './transportSteps'
import { revoke_dlvy_quote, revoke_dlvy_quote_car, revoke_dlvy_receipt_info } from '@/commands/freight'
import { settle_dlvy_bill_revoke, settle_dlvy_bill_update_revoke } from '@/commands/freightSettlement'
import { allOf, may, type StepTable } from '@/composables/useDeeds'

/**
 * One word makes both texts: with 回单 it asks 是否确认撤销该回单? and, once sent, reports 回单作废成功!.
 */
const withdraws = (what: string, send: (quote: ListedQuote) => Promise<unknown>) =>
  decides(`是否确认撤销该${what}?`, send, `${what}作废成功!`)

/**
 * What the pages opened from here get to find the quote: its own id, not billId.
 */
const own = ({ id, quoteCode }: ListedQuote) => ({ id, quoteCode })

/**
 * Number(null) is 0, so amounts not yet known count as nothing moved, while 0.01 in either is
 * enough to fail. The flag must be the number 1: the 'Y' that other flags carry does not pass.
 */
const hasNothingMoved = ({ invoiceAmount, payAmount, showSettleUpdate }: ListedQuote) =>
  !(Number(invoiceAmount) > 0 || Number(payAmount) > 0) && showSettleUpdate === 1

/** A general taxpayer who carries for others settles and invoices that elsewhere. */
export function quoteSteps(isGeneralTaxpayer: () => boolean): StepTable<[ListedQuote]> {
  // Adds the taxpayer condition to a step's own tests. It is handed on as a function, so the
  // question is not settled while the table is being built.
  const settles = (...tests: ((quote: ListedQuote) => boolean)[]) => allOf<[ListedQuote]>(() => !isGeneralTaxpayer(), ...tests)
  // Steps are offered in table order. 撤回 stands here four times, each bound to another state and
  // sending its own call: those for trucks and receipts go by the quote's id, those for
  // settlements by billId, which is taken to be set by then. A general taxpayer loses the last two
  // but keeps the first two. The settle page gets type 0 for a first settlement and 1 for a
  // change. A flag and a state can both be needed: in state 11, showMountedBreach alone does not
  // bring 发起违约.
  return [
    ['发起违约', all(may('showMountedBreach'), at(...contracted)), declareBreach],
    ['撤销违约', all(may('showRevokeBreach'), at('inBreach')), revokeBreach],
    ['撤销', at('quoted'), decides('是否确认撤销该报价单?', ({ id }) => revoke_dlvy_quote({ quoteId: id }), '报价单作废成功！')],
    ['上传合同', may('showSign'), uploadContract],
    ['签署合同', may('showSign'), signContract],
    ['关闭运单', may('showClose'), close],
    [
      '派车',
      at('noTrucks', 'underWay'),
      opens((quote) => ['pages/managementLogistics/logisticsInfoSubmit', { ...own(quote), type: 'audit' }]),
    ],
    ['撤回', at('trucksNamed'), withdraws('派车', ({ id }) => revoke_dlvy_quote_car({ id }))],
    ['回单上传', at('underWay'), opens((quote) => ['pages/managementLogistics/receiptUpload', { ...own(quote), type: 'audit' }])],
    ['在途监控', at('underWay'), watchOnline],
    ['撤回', at('receiptSent'), withdraws('回单', ({ id }) => revoke_dlvy_receipt_info({ id }))],
    ['发起结算', settles(at('unsettled')), opens((quote) => ['pages/waybill/settle', { ...own(quote), type: 0 }])],
    ['撤回', settles(at('settlementSent')), withdraws('结算', ({ billId }) => settle_dlvy_bill_revoke({ billId: billId! }))],
    ['撤回', settles(at('settlementChanged')), withdraws('结算变更', ({ billId }) => settle_dlvy_bill_update_revoke({ billId: billId! }))],
    [
      '开票',
      settles(at('uninvoiced'), ({ invoiceType }) => invoiceType !== 1),
      opens((quote) => ['pages/myLogistics/quotationTicket', own(quote)]),
    ],
    ['修改发票', settles(may('showEditInvoice')), opens((quote) => ['pages/myLogistics/quotationTicketModify', own(quote)])],
    ['结算变更', settles(at('uninvoiced'), hasNothingMoved), opens((quote) => ['pages/waybill/settle', { ...own(quote), type: 1 }])],
    ['确认', may('showConfirmBill'), opens((quote) => ['pages/waybill/confirm', { ...own(quote), type: 'audit' }])],
  ]
}

/** The steps that bring a transport on. */
export const quoteRoad: readonly string[] = ['确认', '签署合同', '回单上传', '派车', '发起结算', '开票']
