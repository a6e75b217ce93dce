import { onScopeDispose } from 'vue'
import { auction_session_bid_price, check_auction_session_bid_price } from '@/commands/auction'
import { wasLost } from '@/commands/reply'
import { useFirstReply } from '@/composables/useFirstReply'
import { useSubmit } from '@/composables/useSubmit'
import { ask, toast } from '@/shell/feedback'
import { sumFormat } from '@/util/numbers'

const PATIENCE = 8000

/**
 * The way of a bid: the server looks at it first, may ask back, and then takes it. `refresh` shows where the bidding stands
 * after one without a reply, and after a sealed one: the hall tells nobody of that.
 */
export function useBid(dishId: () => number, refresh: () => unknown, sealed: () => boolean) {
  const { busy, submit, check } = useSubmit(null)
  const firstReply = useFirstReply()

  /** What isn't bid yet goes with the panel: the next one shows another price. */
  const closing = new AbortController()
  onScopeDispose(() => closing.abort())

  /**
   * A line that is dead must not hold the user until the others have won; a late reply is told all the same. The wait is the page's:
   * the panel may go meanwhile.
   */
  async function send(price: number): Promise<void> {
    const told = auction_session_bid_price({ dishId: dishId(), price }).then(({ mess }) => {
      toast(mess)
      if (sealed()) void refresh()
      return true
    })
    const isTold = await Promise.race([told, new Promise<void>((end) => setTimeout(end, PATIENCE))]).catch((failure) => {
      if (!wasLost(failure)) throw failure
    })
    if (isTold) return
    toast(`未收到出价结果，${sumFormat(price)}元的出价可能已经成功，请到“我的竞价-进行中”核对`, { duration: 5000 })
    void refresh()
  }

  /** `doubt` is asked where the server asks nothing; the empty text for none. */
  const bid = (offer: string, doubt: string) =>
    submit(async () => {
      const { data } = await check(firstReply(() => check_auction_session_bid_price({ dishId: dishId() })))
      if (data?.type === 2) toast(data.msg ?? '')
      if (data?.type !== 0 && data?.type !== 1) return
      if (closing.signal.aborted) return toast('竞价状态已变化，出价未提交')
      const question = data.type === 1 ? (data.msg ?? '') : doubt
      const isMeant =
        (data.type === 0 && !doubt) || (await check(ask(`${question}\n出价：${sumFormat(offer)}元`, { gone: closing.signal })))
      if (isMeant) await send(Number(offer))
    })

  return { busy, bid }
}
