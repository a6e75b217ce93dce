/*
 * Runs seeded auctions under a clock the tests move by hand. Each test loads the modules afresh,
 * so bids and status changes in one don't reach the next. The tests check which statuses the seeds
 * cover, what a buyer sees of sealed bids, and one sale from submission to its order. Due work
 * happens only when catchUp is called, which is why they go through `wait` instead of setting the
 * time alone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { AuctionSession, HotAuction } from '../../src/commands/auctionRecords'
import { purchaseStatuses, saleStatuses } from '../../src/features/auction/statuses'
import { SESSION } from '../../src/util/statuses'
import { SEEDED } from './seeded'

const MINUTE = 60_000

/** The stand-in as it starts. */
async function start() {
  await import('./seeds')
  // Imported here rather than at the top, so that these are the same fresh instances the seeds
  // have just filled.
  const [{ catchUp }, auctions, course, bidding] = await Promise.all([import('../agenda'), import('../auctions'), import('./course'), import('./bidding')])
  catchUp()
  // Time jumps at once, and catchUp then does what has fallen due by the new moment.
  const wait = (time: number) => {
    vi.setSystemTime(Date.now() + time)
    catchUp()
  }
  return { ...auctions, ...course, ...bidding, wait }
}

beforeEach(() => {
  vi.resetModules()
  // Only Date is faked; real timers keep running for whatever awaits them. The function returned
  // is run by vitest after each test.
  vi.useFakeTimers({ toFake: ['Date'] })
  return () => vi.useRealTimers()
})

test('who holds auctions finds a session in every status', async () => {
  const { sessions, isHeldBy } = await start()
  const { findMember } = await import('../members')
  const met = (mobile: string, type: number) => new Set(sessions.filter((one) => one.auctionSessionType === type && isHeldBy(one, findMember(mobile)!)).map(({ status }) => status))
  // Collects the statuses the member has no session in, so the list names the exact gaps: a seed
  // added for one of them fails this too.
  expect(saleStatuses.map(([code]) => code).filter((code) => !met('13800000002', 0).has(code))).toEqual([SESSION.paused])
  expect(purchaseStatuses.map(([code]) => code).filter((code) => !met('13800000001', 1).has(code))).toEqual([SESSION.depositDue, SESSION.changed, SESSION.signing])
})

test('sealed bids show to nobody while others can still bid', async () => {
  const { findSession, enter } = await start()
  const [{ handlers }, { findMember }] = await Promise.all([import('../areas/auction'), import('../members')])
  const buyer = findMember('13800000001')!
  const session = findSession(SEEDED.sealedPurchase)
  const { bids, terms } = session.dishes[0]!
  // Without bids in the seed, the zero expected below would prove nothing.
  expect(bids.length).toBeGreaterThan(1)
  const read = async () => {
    const detail = (await handlers.query_auction_session_buyer!({ id: SEEDED.sealedPurchase }, buyer, '')) as AuctionSession
    const hot = (await handlers.front_auction_index!({ auctionSessionType: 1, pageNo: 1, pageSize: 99 }, buyer, '')) as HotAuction[]
    return [detail.auctionDishList[0]!.auctionDishWinBidList.length, hot.find(({ id }) => id === SEEDED.sealedPurchase)?.curPrice]
  }
  expect(await read()).toEqual([0, terms.startPrice])
  enter(session, SESSION.undecided)
  expect(await read()).toEqual([bids.length, terms.startPrice])
})

test('a session runs from its submission to its winner', async () => {
  const { sessions, submit, finishSigning, signUp, paySignUp, judgeSignUp, placeBid, nextPrice, wait } = await start()
  const session = sessions.find(({ id }) => id === SEEDED.draftSale)!
  submit(session, session.owner.contact)
  wait(MINUTE)
  expect(session.status).toBe(SESSION.unsigned)
  finishSigning(session)
  wait(MINUTE)
  expect(session.status).toBe(SESSION.coming)

  const { companies } = await import('../accounts')
  const rivals = [106, 107].map((companyId) => {
    const { name } = companies.find(({ id }) => id === companyId)!
    return { userId: companyId * 10, companyId, name, contact: '', mobile: '' }
  })
  // The order matters: the payment puts the sign-up up for review, and placeBid refuses anyone not
  // yet accepted.
  for (const rival of rivals) {
    const made = signUp(session, rival)
    paySignUp(session, made)
    judgeSignUp(session, made, true, '')
  }
  wait(session.schedule.beginTime! - Date.now())
  expect(session.status).toBe(SESSION.running)

  const [dish] = session.dishes
  placeBid(session, dish!, rivals[0]!, nextPrice(session, dish!))
  // Matching the leader isn't enough: in a sale the next bid must be at least the best one plus
  // the price range.
  expect(() => placeBid(session, dish!, rivals[1]!, dish!.bids[0]!.offerPrice)).toThrow('出价不得低于')
  // Kept in a constant because the late bid below moves realEndTime.
  const end = session.schedule.realEndTime!
  wait(end - Date.now() - 1000)
  // Placed one second before the end, so the end moves to this moment plus the delay. Two seconds
  // later the old end is one second past and the session still runs; a further minute must see it
  // over, so the seed's delay has to lie between 2 and 62 seconds.
  placeBid(session, dish!, rivals[1]!, nextPrice(session, dish!))
  wait(2000)
  expect(session.status).toBe(SESSION.running)
  wait(MINUTE)
  expect(session.status).toBe(SESSION.ended)
  // The winner comes first among the parties and the session's owner second.
  expect(dish!.order).toMatchObject({ orderType: 5, parties: [{ companyId: 107 }, { companyId: 102 }], auctionSession: { id: session.id } })
  // In order of signing up: 106 was outbid and gets its deposit back, while 107 won and its
  // deposit stays held and goes into the order.
  expect(session.signUps.map(({ payment }) => payment!.state)).toEqual(['returned', 'held'])
  expect(dish!.order!.payments).toEqual([session.signUps[1]!.payment])
})
