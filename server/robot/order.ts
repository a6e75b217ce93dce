// Orders from every source, as their two sides trade them in the app: with the buttons of its lists.
import type { OrderSource, OrderUserType } from '../../src/commands/orderRecords'
import { nextStep, stepsOf } from '../../src/features/order/steps'
import { bigMinus } from '../../src/util/numbers'
import { BUYER, ORDER, SELLER, SETTLEMENT } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import type { Member } from '../accounts'
import { DESK_TIME } from '../agenda'
import { accountOf, closeAccount, move, type Purse } from '../bank'
import { lock } from '../complaints'
import { findMember, members } from '../members'
import { feeOf } from '../order/figures'
import { allOf } from '../order/payments'
import { enteredBy, isSupplierOf, note, orders, placeOrder, SIDES, tell, type Order } from '../orders'
import { partyOf } from '../parties'
import { total } from '../records'
import { givePacket, packetsOf } from '../redPackets'
import { deeds, type Turn } from './orderCard'
import { everything, inLists } from './orderLists'
import { approvalButtons, awaitDesk, byId, endow, openings, photos, send, signatures, topUps, toSteps, wait, type Begin, type Chance, type Step, type Trade } from './play'

/**
 * Sets up an order between two members and lets its sides trade it to the end. beginOrder draws
 * source, sides, money and lines, places the order and wraps it with orderTrade. For each Player
 * the trade then reads the order's row as the app lists it, and buttons turns that row into steps.
 * Once the order has ended, outcomeOf reckons from its payments and settlements what either side's
 * account must have gained, for comparison with the real movements.
 */
interface Player {
  as: Member
  side: OrderUserType
}

/** Who acts for either side, as far as anybody there has an account. */
const playersOf = ({ parties, supplier }: Order): Player[] =>
  [...parties, ...(supplier ? [supplier] : [])].flatMap(({ userId }, index) => {
    const as = members.find((member) => member.userId === userId)
    // Whoever has no account is dropped, so there can be fewer players than parties. The supplier
    // comes third and thus plays on the seller's side.
    return as ? { as, side: index === 0 ? BUYER : SELLER } : []
  })

/** The platform locks what it looks into, until one of the sides complains. */
const locks = ({ order, as, chance }: Turn): Step[] =>
  order.lockStatus
    ? [{ by: as, label: '投诉', leadsOn: true, take: () => complain(order, as) }]
    : chance.once(30)
      ? [{ by: as, label: '平台锁定', leadsOn: false, take: () => lock(order, chance.pick([1, 2]), { note, tell, allOf }) }]
      : []

function complain({ orderId }: Order, as: Member): void {
  send(as, 'save_complainant_records', { businessId: orderId, businessType: 0, complainantContent: '请尽快解锁', attachmentIds: photos })
  // Lets the time of the desk pass, so that the complaint can be dealt with before the next step.
  wait(DESK_TIME)
}

/** For a natural person the platform decides on a breach. */
const patience = ({ order, side, as }: Turn): Step[] =>
  order.breach?.side === side && order.parties[side].companyId === null && !isSupplierOf(order, as) ? [awaitDesk(as, '等平台处理')] : []

function buttons(order: Order, { as, side }: Player, chance: Chance): Step[] {
  const { orderCode } = order
  // Clears the filters for status and time, so that the order is found in whatever state it is;
  // without a row there would be nothing to build steps from.
  const asked = { ...everything, orderUserType: side, orderCode, orderStatusList: [], beginTime: null, endTime: null }
  const row = send(as, 'page_order', asked).list![0]!
  const turn: Turn = { order, row, side, as, chance }
  const steps = stepsOf(row, side, as)
  // Asks nextStep about this one button alone: it leads on if it would be the next step were it
  // the only one.
  const leadsOn = (label: string) =>
    nextStep(
      steps.filter((step) => step.label === label),
      row,
    ) !== undefined
  return [
    ...toSteps(turn, steps, deeds, leadsOn),
    ...[inLists, locks, patience].flatMap((list) => list(turn)),
    ...approvalButtons(orderCode, as, chance),
    ...signatures(orderCode, as, chance),
    ...openings(as),
    ...topUps(as),
  ]
}

// How it ends

const paidBy = ({ payments }: Order, side: OrderUserType, way: 'packet' | 'offline', kind: 'goods' | 'fee' | 'refund'): number =>
  total(
    payments.filter((one) => one.state === 'paid' && one.side === side && one.way === way && one.kind === kind),
    ({ amount }) => amount,
  )

/** Past the platform, and out of red packets, nobody's account pays. */
function outcomeOf(order: Order): number[] | null {
  // null means that the order goes on. Two zeros are an end too, so callers must test for null and
  // not for the sums.
  const status = order.orderStatus
  if (status === ORDER.withdrawn || status === ORDER.void) return [0, 0]
  if (status !== ORDER.done && status !== ORDER.broken) return null
  const isDone = status === ORDER.done
  const penalties = order.payments.filter(({ kind, way }) => kind === 'penalty' && way === 'bank')
  // An order that was broken owes nothing for goods, whatever its sheets say: the list stays empty
  // and due is 0.
  const agreed = order.settlements.filter((sheet) => isDone && sheet.status === SETTLEMENT.agreed).flatMap(({ lines }) => lines)
  // A settlementPayment of 0 counts as it is; only a missing one falls back on settleAmount.
  const due = total(agreed, ({ settlementPayment, settleAmount }) => settlementPayment ?? settleAmount)
  // What the buyer paid outside the bank, less what came back the same way. No account shows it,
  // so it lessens what the accounts must show.
  const past = bigMinus(paidBy(order, BUYER, 'offline', 'goods'), paidBy(order, SELLER, 'offline', 'refund'))
  return SIDES.map((side) => {
    // Due 1000, with 200 paid past the platform and 50 from a red packet: the buyer's account
    // loses 750, the seller's gains 800.
    const goods = side === BUYER ? past - due + paidBy(order, BUYER, 'packet', 'goods') : due - past
    // Falls due only when the order is done. A fee of 10 with 3 from a packet costs the account 7.
    const fee = isDone ? feeOf(order, side) - paidBy(order, side, 'packet', 'fee') : 0
    // A penalty goes from one side to the other: 500 paid by the seller are -500 for him and +500
    // for the buyer.
    return goods - fee + total(penalties, (one) => (one.side === side ? -1 : 1) * one.amount)
  })
}

/** Red packets pay for just what didn't go back into them. */
function checkPackets(order: Order, { as, side }: Player): void {
  const spent = paidBy(order, side, 'packet', 'goods') + paidBy(order, side, 'packet', 'fee')
  // Flows with a type other than 0 count as spent, the rest as returned, so a packet that was used
  // and given back adds up to 0.
  const gone = total(
    packetsOf(as).flows.filter(({ relationCode }) => relationCode === order.orderCode),
    ({ type, amount }) => (type ? amount : -amount),
  )
  // Half a cent of leeway for sums of floating point numbers.
  if (Math.abs(gone - spent) > 0.005) throw new Error(`${gone} of ${as.name}'s red packets are gone instead of ${spent}`)
}

/** An order that stands, as its sides go on with it. */
export function orderTrade(order: Order, chance: Chance): Trade {
  const [buyer, seller] = order.parties
  const players = playersOf(order)
  const goods = order.lines.map(({ weight, weightUnit, price }) => `${weight}${weightUnit} at ${price}`).join(', ')
  return {
    title: `${order.orderCode} of source ${order.orderType}: ${buyer.name} buys ${goods} of ${seller.name}`,
    sides: players.map(({ as }) => as),
    codes: () => [order.orderCode],
    // Built anew at each call, as every step can change the row and with it the buttons.
    steps: () => players.flatMap((player) => buttons(order, player, chance)),
    outcome() {
      const outcome = outcomeOf(order)
      // Who supplies through a company has nothing to do with the money.
      return (
        outcome &&
        players.map((player) => {
          // He plays on the seller's side and would otherwise be expected to gain the seller's
          // sum.
          if (isSupplierOf(order, player.as)) return 0
          checkPackets(order, player)
          // The side serves as index, so SIDES must run in the order of its own values.
          return outcome[player.side]!
        })
      )
    },
  }
}

// What is agreed on

const BUYERS = [1, 1060, 1140]
/**
 * Shares no number with BUYERS, so nobody trades with himself.
 */
const SELLERS = [2, 3, 7, 11, 1070]
/**
 * Sources that stand twice are drawn more often.
 */
const SOURCES: OrderSource[] = [0, 0, 1, 1, 2, 3, 4, 4, 5, 6]

/** Opens his account when he is to be paid. */
const unbanked = findMember('13800000011')!

function closeUnbanked(): void {
  const account = accountOf(unbanked)
  // Each purse is emptied before the account is closed. Money that leaves to nobody with type 5
  // wouldn't pass checkMoney, so this belongs before the counting starts.
  for (const purse of Object.keys(account.purses) as Purse[]) move(5, account.purses[purse], { account, purse }, null, '')
  closeAccount(account)
}

const line = (weight: number, price: number) => ({
  resourceId: null,
  breed: '重型废钢',
  spec: '厚度≥6mm',
  baseCinderRetention: null,
  unqualifiedMaterialType: null,
  deliveryEndTime: null,
  transportEndTime: null,
  sellerMaterialName: '卖家料场',
  deliveryCity: '江苏省常州市',
  buyerMaterialName: '买家料场',
  transportCity: '江苏省苏州市',
  num: null,
  numUnit: null,
  weight,
  weightUnit: '吨',
  price,
})

/**
 * A lot is one line whose price can't go by weight, as the weight may be 0. Otherwise one or two
 * lines are priced by weight: 12.4 at 2510 come to 31124.
 */
const linesBy = (chance: Chance, isLot: boolean) =>
  isLot
    ? [line(chance.pick([0, 36.5]), chance.pick([90_000, 236_000.01]))]
    : Array.from({ length: chance.pick([1, 1, 2]) }, () => line(chance.pick([0.35, 12.4, 33, 128.7713]), chance.pick([2510, 2688.88, 9.99])))

/** Has no account of his own. */
const stranger = { userId: -1_000_000, companyId: null, name: '江阴澄昌金属回收站', contact: '江阴澄昌', mobile: '13861780412' }

/** Two sides with more or less money agree on something, one way or another. */
export const beginOrder: Begin = (chance) => {
  // Short lists are read fast.
  orders.length = 0
  // Repeated for every order, since he may have opened his account during the last one.
  closeUnbanked()
  const orderType = chance.pick(SOURCES)
  const isSupplied = orderType === sourceEnum.bookingDelivery && chance.once(2)
  // With a supplier the seller is fixed to 2, so that he and the supplier, 7, are two different
  // members.
  const [buyer, seller] = [byId(chance.pick(BUYERS)), byId(isSupplied ? 2 : chance.pick(SELLERS))]
  for (const member of [buyer, seller]) {
    endow(member, chance.pick([20_000_000, 20_000_000, 20_000_000, 8_200]))
    if (member.companyId !== null && chance.once(3)) givePacket(member, chance.pick([12.34, 500]))
  }
  // undefined where neither side enters the order alone. Test for just that: sides serve as
  // indexes, so one of them may be 0.
  const by = enteredBy({ orderType })
  const isBuyers = orderType === sourceEnum.hangOut || orderType === sourceEnum.buyerAuctionOrder
  // Only the side that didn't enter the order can be the stranger. At least one party thus has an
  // account, and playersOf finds somebody to act.
  const parties = [by === SELLER && chance.once(2) ? stranger : partyOf(buyer), by === BUYER && chance.once(2) ? stranger : partyOf(seller)] as const
  const isLot = (orderType === sourceEnum.auctionOrder || orderType === sourceEnum.buyerAuctionOrder) && chance.once(2)
  const order = placeOrder(
    {
      orderType,
      orderStatus: by !== undefined ? ORDER.unshipped : isBuyers ? ORDER.toSeller : ORDER.toBuyer,
      parties,
      supplier: isSupplied ? partyOf(byId(7)) : null,
      lines: linesBy(chance, isLot),
      dishType: isLot ? 1 : 0,
      deliveryType: chance.once(2) ? 0 : 1,
      taxRate: seller.companyId === null ? 1 : 13,
      remark: null,
      businessProcessType: chance.once(4) ? 1 : 0,
      invoiceType: by === undefined && chance.once(8) ? 1 : 0,
    },
    by ?? (isBuyers ? BUYER : SELLER),
  )
  return orderTrade(order, chance)
}
