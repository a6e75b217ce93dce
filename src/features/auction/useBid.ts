import { computed, onScopeDispose, ref, watch } from 'vue'
import { auction_session_bid_price, check_auction_session_bid_price } from '@/commands/auction'
import { CommandFailure, wasLost, type CommandReply } from '@/commands/reply'
import { newestWins } from '@/composables/newestWins'
import { ask, toast } from '@/shell/feedback'
import type { NumberLike } from '@/util/filters'
import { sumFormat } from '@/util/numbers'

const PATIENCE = 8000

/** A line that is dead must not hold the user until the others have won: what is late counts as lost. */
async function inTime<Reply>(reply: Promise<Reply>, lost: string): Promise<Reply> {
  const late = new Promise<never>((_, reject) => setTimeout(reject, PATIENCE, new CommandFailure('lost', lost)))
  try {
    return await Promise.race([reply, late])
  } catch (failure) {
    if (wasLost(failure)) toast(lost, { duration: 3500 })
    throw failure
  }
}

/** The way of a bid: the server looks at it first, may ask back, and then takes it. `curPrice` is what the dish stands at. */
export function useBid(dishId: () => number, curPrice: () => NumberLike) {
  const look = () => check_auction_session_bid_price({ dishId: dishId() })

  /** A question about a bid goes with the panel. */
  const closing = new AbortController()
  onScopeDispose(() => closing.abort())

  /** What the server asks, as that the company leads already, may hold no more once somebody else has bid. */
  async function isMeant(offer: string, objection: string): Promise<boolean> {
    const words = ref(objection)
    const lookAgain = newestWins(look, ({ data: check }) => {
      if (check?.type === 1) words.value = check.msg ?? ''
    })
    const unwatch = watch(curPrice, (price) => {
      words.value = `当前价已变为${sumFormat(price)}元，是否继续出价？`
      void lookAgain()
    })
    try {
      return await ask(computed(() => `${words.value}\n出价：${sumFormat(offer)}元`), { gone: closing.signal })
    } finally {
      unwatch()
    }
  }

  return {
    async mayBid(offer: string): Promise<boolean> {
      const { data: check } = await inTime(look(), '网络不稳定，出价没有提交，请重试')
      if (check?.type === 2) toast(check.msg ?? '')
      return check?.type === 0 || (check?.type === 1 && isMeant(offer, check.msg ?? ''))
    },
    placeBid: (price: number): Promise<CommandReply> =>
      inTime(auction_session_bid_price({ dishId: dishId(), price }), `没有收到回复，${sumFormat(price)}元的出价可能已经成功，请核对出价记录`),
  }
}
