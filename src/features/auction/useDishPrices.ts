import { ref } from 'vue'
import type { DishPrices } from './hall'
import type { query_auction_session_bid_price } from '@/commands/auction'
import type { AuctionDish } from '@/commands/auctionRecords'
import { isHidden } from '@/platform/foreground'

/** Where the bidding on the `dishes` stands, as far as the server was asked and the hall has told. */
export function useDishPrices(dishes: () => AuctionDish[], question: typeof query_auction_session_bid_price) {
  const prices = ref<DishPrices>({})
  /** One could not be had. */
  const isLacking = ref(false)

  let lastQuestion = 0
  const heardOf: Record<number, number> = {}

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

  return {
    prices,
    isLacking,
    /** Who looks elsewhere asks when he comes back. */
    async ask(): Promise<void> {
      if (isHidden()) return
      const answers = await Promise.all(dishes().map(askPrice))
      isLacking.value = answers.includes(false)
    },
    /** The hall has told of a dish: what is on its way was written before that. */
    hear: (dishId: number) => void (heardOf[dishId] = ++lastQuestion),
  }
}
