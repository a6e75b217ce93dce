import { ref } from 'vue'
import type { DishPrices } from './hall'
import type { query_auction_session_bid_price } from '@/commands/auction'
import type { AuctionDish } from '@/commands/auctionRecords'

/** Where the bidding on the dishes stands, as far as the server was asked and the hall has told. */
export function useDishPrices(ask: typeof query_auction_session_bid_price) {
  const prices = ref<DishPrices>({})
  /** One could not be had. */
  const isLacking = ref(false)

  let lastQuestion = 0
  const heardOf: Record<number, number> = {}
  /** What the hall tells of from now on, by the last question before that; without it, nothing. */
  let followedSince = Infinity

  const isFollowed = ({ id }: AuctionDish): boolean => (heardOf[id] ?? 0) > followedSince

  async function askPrice({ id: dishId }: AuctionDish): Promise<boolean> {
    const question = ++lastQuestion
    try {
      const { data } = await ask({ dishId })
      if (question < (heardOf[dishId] ?? 0)) return true
      heardOf[dishId] = question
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
    /** The first one each time; of the others the hall tells, once they have been asked for. */
    async askFor(dishes: AuctionDish[]): Promise<void> {
      const answers = await Promise.all(dishes.filter((dish, index) => index === 0 || !isFollowed(dish)).map(askPrice))
      isLacking.value = answers.includes(false)
    },
    /** The hall has told of a dish: what is on its way was written before that. */
    hear: (dishId: number) => void (heardOf[dishId] = ++lastQuestion),
    /** Whether the hall tells of every bid from now on. */
    follow: (isOpen: boolean) => void (followedSince = isOpen ? lastQuestion : Infinity),
  }
}
