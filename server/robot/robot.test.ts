// @vitest-environment happy-dom
import { beforeAll, test, vi } from 'vitest'
import { beginAuction } from './auction'
import { beginOrder } from './order'
import { beginTransport } from './transport'
import { playAll, type Begin } from './play'

/** `ROBOT=17 npx vitest run --project unit server/robot -t orders` plays trade 17 again, `TRADES=2000` as many. */
const only = Number(process.env.ROBOT)
const seeds = only ? [only] : Array.from({ length: Number(process.env.TRADES) || 150 }, (_, index) => index + 1)

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  vi.spyOn(console, 'info').mockImplementation(() => {})
  return () => vi.useRealTimers()
})

const kinds: [string, Begin][] = [
  ['auctions', beginAuction],
  ['orders', beginOrder],
  ['transports', beginTransport],
]

test.each(kinds)('%s end whatever their sides do, and the money is where it belongs', (_, begin) => {
  playAll(begin, seeds)
})
