import { reactive } from 'vue'
import { isPerson } from './certified'
import type { UserInfo } from '@/commands/accountRecords'
import { personal_bank_detail } from '@/commands/certification'
import { isBare } from '@/commands/declared'
import { get_account_amount_bank, get_bank_account_info, red_packet_account_detail } from '@/commands/funds'
import type { AccountHolder, AccountKind, FundsAccountInfo } from '@/commands/fundsRecords'
import { company_detail_no_auth } from '@/commands/home'
import { mayMeanNone } from '@/commands/reply'
import { orEmpty, useRecord } from '@/composables/useRecord'
import { onShow, pageQuery } from '@/shell/page'

type AccountPage = `pages/sellerCenter/shopManage/${'accountDetail' | 'accountList' | 'withdraw'}`

/** The account that a page is opened for; the trading account unless the opener says otherwise. */
export const kindOfPage = (): AccountKind => pageQuery<AccountPage>().type ?? 0

/** All accounts of the user, asked for each time the page shows. */
export function useAccounts(user: Partial<UserInfo>) {
  const holder = useRecord(
    () => orEmpty<AccountHolder>(isPerson(user) ? personal_bank_detail({}) : company_detail_no_auth({})),
    undefined,
    { none: {} },
  )

  /** Of an account that is known by other ways, or may be, a no, or an answer that tells nothing, says as little as a lost one. */
  async function askInfo() {
    const reply = get_bank_account_info({ platType: 1 })
    if (await reply.then(({ data }) => !data || isBare(data), mayMeanNone)) {
      await holder.load()
      if (!holder.record || [user, info.record, holder.record].some((known) => known?.bankUserId)) throw 'untold'
    }
    return reply
  }

  const info = useRecord(
    askInfo,
    (account): Partial<FundsAccountInfo> => ({ ...account, proveType: account.proveType ?? user.proveType }),
    { none: { proveType: user.proveType } },
  )
  const amount = useRecord(() => orEmpty(get_account_amount_bank({ platType: 1 })))
  const packets = useRecord(() => orEmpty(red_packet_account_detail({})), undefined, { none: {} })

  const load = () => Promise.all([info, amount, packets, holder].map((record) => record.load()))
  onShow((entered) => entered || load())
  return reactive({ info, amount, packets, holder, load })
}
