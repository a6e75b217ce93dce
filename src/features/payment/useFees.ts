import { ref, shallowRef, watch, type Ref } from 'vue'
import type { PayConfirmFeeInfo, PayConfirmItem } from '@/commands/paymentRecords'
import { newestWins } from '@/composables/newestWins'

const nothing: PayConfirmFeeInfo = {
  confirmAmountTotal: 0,
  buyerServiceFeeTotal: 0,
  sellerServiceFeeTotal: 0,
  paymentInfos: [],
  confirmItemVOList: [],
}

/** What the chosen payments come to, with their fees, as the server reckons it. Only what is `loaded` can be confirmed. */
export function useFees(chosen: Ref<PayConfirmItem[]>, ask: (payments: PayConfirmItem[]) => Promise<PayConfirmFeeInfo | null>) {
  const fees = shallowRef(nothing)
  const state = ref<'loaded' | 'loading' | 'failed'>('loaded')

  const reckon = newestWins(
    async (payments: PayConfirmItem[]) => {
      if (!payments.length) return nothing
      try {
        return await ask(payments)
      } catch (refusal) {
        if (refusal instanceof Error) throw refusal
        return null
      }
    },
    (reply) => {
      state.value = reply ? 'loaded' : 'failed'
      if (reply) fees.value = reply
    },
  )

  async function load(): Promise<void> {
    state.value = 'loading'
    await reckon(chosen.value)
  }
  watch(() => chosen.value.map(({ applyId }) => applyId).join(), load)

  return { fees, state, load }
}
