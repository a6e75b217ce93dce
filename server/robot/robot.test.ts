// @vitest-environment happy-dom
import { beforeAll, test, vi } from 'vitest'
import { beginAuction } from './auction'
import { beginListing } from './listing'
import { beginOrder } from './order'
import { beginTransport } from './transport'
import type { Begin } from './play'
import { playAll } from './run'

/** `ROBOT=17 npx vitest run --project unit server/robot -t orders` plays trade 17 again, `TRADES=2000` as many. */
const only = Number(process.env.ROBOT)
const seeds = (most: number) => (only ? [only] : Array.from({ length: Number(process.env.TRADES) || most }, (_, index) => index + 1))

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  vi.spyOn(console, 'info').mockImplementation(() => {})
  return () => vi.useRealTimers()
})

/** As many of each as a few seconds allow. */
const kinds: [string, Begin, number][] = [
  ['auctions', beginAuction, 60],
  ['orders', beginOrder, 150],
  ['listings', beginListing, 60],
  ['transports', beginTransport, 90],
]

test.each(kinds)('%s end whatever their sides do, and the money is where it belongs', (_, begin, most) => {
  playAll(begin, seeds(most))
})
