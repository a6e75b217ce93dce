/*
 * Ties payment endpoint names to the types of what is sent and what comes back, through the
 * client's `command` and `question`. Most bank instructions answer with an `orderId`, and
 * `get_payment_flow_result` then takes that id to learn whether the money has moved. The info
 * questions load what a page shows before an instruction is sent. No state is kept here, so a
 * caller carries ids, SMS codes and fee details from one call to the next.
 */
import { command, question } from './client'
import type { OfflinePayInfo, OfflinePayment } from './invoiceRecords'
import type {
  AuctionDepositPayment,
  BankInstruction,
  BankSmsRequest,
  BondPayment,
  CheckedPayment,
  GoodsFaithPayment,
  InstructionId,
  PayConfirmFeeInfo,
  PayConfirmInfo,
  PaymentConfirmation,
  PaymentFlowResult,
  RefundPayInfo,
  RefundRecord,
  RetainageDeposit,
  RetainageInfo,
  RetainagePayInfo,
  RetainagePayment,
  RetainageType,
  ShopFaithPayment,
} from './paymentRecords'

/**
 * The `smsid` belongs to the code the user types, and `refund_order_amount_bank` and
 * `pay_amount_bank_confirm` want both. Null must be handled before reading it.
 */
export const get_mobile_verification_code_lf = command<BankSmsRequest, { smsid: string } | null>('get_mobile_verification_code_lf')
/**
 * Status 1 is no final answer, so the caller has to ask again until it gets 2 or 3.
 */
export const get_payment_flow_result = question<{ orderId: InstructionId; platType: 1 }, PaymentFlowResult>('get_payment_flow_result')
export const cancel_wk_payment = command<{ paymentId: number }>('cancel_wk_payment')
export const cost_auction_publish_deposit_bank = command<AuctionDepositPayment, BankInstruction>('cost_auction_publish_deposit_bank')
export const cost_auction_sign_up_deposit_bank = command<AuctionDepositPayment, BankInstruction>('cost_auction_sign_up_deposit_bank')
/**
 * Answers with the flow result itself instead of an `orderId`, so the status is read straight from
 * this reply.
 */
export const cost_goods_faith_bank_account = command<GoodsFaithPayment, PaymentFlowResult>('cost_goods_faith_bank_account')
export const cost_performance_amount_bank = command<BondPayment, BankInstruction>('cost_performance_amount_bank')
export const cost_retainage_amount_bank = command<RetainageDeposit, BankInstruction>('cost_retainage_amount_bank')
export const cost_retainage_pay_amount_bank = command<RetainagePayment, BankInstruction>('cost_retainage_pay_amount_bank')
export const cost_shop_faith_bank_account = command<ShopFaithPayment, PaymentFlowResult>('cost_shop_faith_bank_account')
export const get_order_refund_pay_info = question<{ relationCode: string }, RefundPayInfo | null>('get_order_refund_pay_info')
export const get_pay_confirm_amount_bill_info = question<{ id: number }, PayConfirmInfo | null>('get_pay_confirm_amount_bill_info')
export const get_pay_confirm_amount_info = question<{ id: number }, PayConfirmInfo | null>('get_pay_confirm_amount_info')
/**
 * Comes before the confirmation, whose `paymentInfos` are taken from this answer.
 */
export const get_pay_confirm_fee_bill_info = question<{ orderId: number; confirmItemVOList: CheckedPayment[] }, PayConfirmFeeInfo | null>(
  'get_pay_confirm_fee_bill_info',
)
export const get_pay_confirm_fee_info = question<{ orderId: number; confirmItemVOList: CheckedPayment[] }, PayConfirmFeeInfo | null>(
  'get_pay_confirm_fee_info',
)
export const get_retainage_pay_cost_info = question<{ relationCode: string; retainageType: RetainageType }, RetainagePayInfo | null>(
  'get_retainage_pay_cost_info',
)
export const get_retainage_pay_cost_info_bill = question<{ relationCode: string; retainageType: RetainageType }, RetainagePayInfo | null>(
  'get_retainage_pay_cost_info_bill',
)
export const get_retainage_pay_info = question<{ relationCode: string }, RetainageInfo | null>('get_retainage_pay_info')
/**
 * Loads the details of an offline payment, or null; despite its name it is a question and not a
 * bank instruction.
 */
export const order_pay = question<{ orderId: number }, OfflinePayInfo | null>('order_pay')
export const pay_amount_bank_confirm = command<PaymentConfirmation>('pay_amount_bank_confirm')
export const performance_part_pay_confirm = command<PaymentConfirmation>('performance_part_pay_confirm')
/**
 * `transamt` is in fen, so 12.50 yuan goes out as 1250.
 */
export const refund_order_amount_bank = command<
  { transamt: number; relationCode: string; verifyCode: string; smsid: string },
  BankInstruction
>('refund_order_amount_bank')
export const save_order_receive = command<OfflinePayment>('save_order_receive')
export const save_order_receive_check = question<{ orderCode: string }>('save_order_receive_check')
/**
 * `amount` is in yuan here: the same 12.50 goes as the text "12.50".
 */
export const save_order_refund = command<RefundRecord>('save_order_refund')
