import { ref } from 'vue'
import type { DishPrices } from './hall'
import type { query_auction_session_bid_price } from '@/commands/auction'
import type { AuctionDish } from '@/commands/auctionRecords'
import { usePause } from '@/composables/timers'
import { isHidden } from '@/platform/foreground'

/** Where the bidding on the `dishes` stands, as far as the server was asked and the hall has told. */
export function useDishPrices(dishes: () => AuctionDish[], question: typeof query_auction_session_bid_price) {
  const prices = ref<DishPrices>({})
  /** One could not be had. */
  const isLacking = ref(false)

  let lastQuestion = 0
  const heardOf: Record<number, number> = {}
  /** What the hall tells of from now on, by the last question before that; without it, nothing. */
  let followedSince = Infinity

  const isFollowed = ({ id }: AuctionDish): boolean => (heardOf[id] ?? 0) > followedSince

  async function askPrice({ id: dishId }: AuctionDish): Promise<boolean> {
    const asked = ++lastQuestion
    try {
      const { data } = await question({ dishId })
      if (asked < (heardOf[dishId] ?? 0)) return true
      heardOf[dishId] = asked
      prices.value[dishId] = { curPrice: data?.curPrice ?? null, recordList: data?.recordList ?? null }
      return true
    } catch (failure) {
      if (failure instanceof Error) throw failure
      return false
    }
  }

  const pause = usePause()
  let isDue = false

  /** The first one each time; of the others the hall tells, once they have been asked for. Who looks elsewhere asks when he comes back. */
  async function ask(): Promise<void> {
    isDue = false
    if (isHidden()) return
    const answers = await Promise.all(dishes().filter((dish, index) => index === 0 || !isFollowed(dish)).map(askPrice))
    isLacking.value = answers.includes(false)
  }

  return {
    prices,
    isLacking,
    ask,
    /** Unless they are asked for before. */
    askSoon(): void {
      isDue = true
      void pause(1000).then(() => (isDue ? ask() : undefined))
    },
    /** The hall has told of a dish: what is on its way was written before that. */
    hear: (dishId: number) => void (heardOf[dishId] = ++lastQuestion),
    /** Whether the hall tells of every bid from now on. */
    follow: (isOpen: boolean) => void (followedSince = isOpen ? lastQuestion : Infinity),
  }
}
