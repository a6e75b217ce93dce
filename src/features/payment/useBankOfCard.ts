import { get_bank_name_by_card_no_lf } from '@/commands/funds'
import { newestWins } from '@/composables/newestWins'
import { patch } from '@/util/fields'

interface Card {
  bankCardNo: string
  bankName: string
  bankCode: string
}

/** Asks which bank gave out the card that the form holds. */
export function useBankOfCard(card: Card): () => Promise<void> {
  const find = newestWins(get_bank_name_by_card_no_lf, ({ data }, { bankCardNo }) => {
    if (data && bankCardNo === card.bankCardNo) patch(card, { bankName: data.bankName, bankCode: data.bank })
  })
  return () => find({ bankCardNo: card.bankCardNo })
}
