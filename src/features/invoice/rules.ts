/*
 * Gives the message for each field of an invoice form, the empty text meaning no fault; stored and
 * freight invoices reuse the checks for quantity and amount but only ask whether a number is
 * there.
 */
import { firstFailure } from '@/composables/useSubmit'
import { isPrice, isZero, required, digitsFault } from '@/util/pcValidate'

export type InvoiceFaults = Record<'invoiceNo' | 'invoiceCode' | 'invoiceNum' | 'invoiceAmount', (text: string) => string>

/**
 * Zero is tested first, so "0.0" is told 不能输入0 although it fails the digit pattern too. "12.5"
 * gets the second message.
 */
const code = (text: string) =>
  text
    ? firstFailure([
        [Number(text) === 0, '不能输入0'],
        [!/^\d{1,20}$/.test(text), '请保留20位正整数'],
      ])
    : ''

const quantity = (none: string) => required(none, (text) => digitsFault('', 6, 4)(text) || isZero(text))
const amount = required('请输入发票金额', isPrice)

/** The message under a field of a new invoice. */
export const newInvoiceFaults: InvoiceFaults = {
  invoiceNo: (text) => (text ? code(text) : '请输入发票号码'),
  invoiceCode: code,
  invoiceNum: quantity('请输入数量'),
  invoiceAmount: amount,
}

/** Numbers and codes that were accepted once are not judged again. */
export const storedInvoiceFaults: InvoiceFaults = {
  invoiceNo: (text) => (text ? '' : '请输入发票号码'),
  invoiceCode: () => '',
  invoiceNum: quantity('请输入发票数量'),
  invoiceAmount: amount,
}

export const freightInvoiceFaults: InvoiceFaults = {
  ...storedInvoiceFaults,
  invoiceCode: (text) => (text ? '' : '请输入发票代码'),
}
