import { get_mobile_verification_code_lf } from '@/commands/payment'
import type { BankSmsRequest } from '@/commands/paymentRecords'

/** Has the bank send an SMS code, and gives the number that it is confirmed with: the empty one where the bank tells none. */
export const sendBankCode = async (request: BankSmsRequest): Promise<string> =>
  (await get_mobile_verification_code_lf(request)).data?.smsid ?? ''
