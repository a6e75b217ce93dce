// The orders that stand when the stand-in starts. Each is played from its beginning, so that its papers, weights and money agree.
import type { OrderSource, OrderUserType } from '../../src/commands/orderRecords'
import { breachTypes } from '../../src/util/codeTables'
import { bigDivide } from '../../src/util/numbers'
import { sourceEnum } from '../../src/util/orderTables'
import { BUYER, FLOW, ORDER, SELLER, type OrderStatus } from '../../src/util/statuses'
import type { DeliveryVehicle } from '../../src/commands/deliveryRecords'
import { approve } from '../approvals'
import { lock } from '../complaints'
import { addBill, cancelBill, ship, signFor } from './deliveries'
import { addInvoices, judgeInvoices } from './invoices'
import { amountDue, amountPaid, feeOf, goodsAmount, isReverseInvoiced } from './figures'
import { drop, sign, start } from '../esign/flows'
import type { Payment } from '../ledger'
import { contractOf } from './contract'
import * as moves from './moves'
import { actFor, enteredBy, note, orders, otherSide, placeOrder, tell, type Act, type Order, type OrderLine, type OrderTerms } from '../orders'
import { traderParty, type Party } from '../parties'
import { paper } from '../papers'
import { allOf, bondOf, pay, payGoods } from './payments'
import { at, DAY, documentNo, HOUR, now, total, type NameIn } from '../records'
import { createDice, goods } from '../resourceSeeds'
import { changeSettlement, judgeSettlement, reckon, settle } from './settlements'
import { traderOf, type Trader } from '../traders'

/**
 * What sets one deal apart from the plain course of its kind. The steps read these while the order
 * is on its way, and finish reads the rest once it has arrived. Fields left out fall back to
 * defaults in the functions that use them.
 */
interface Turns {
  /** Tests ask for it by this. */
  name?: string
  /**
   * Set only after the order has reached its status, so it cannot stand in the way of the steps
   * before.
   */
  lock?: 1 | 2
  /** Money may move before the settlement. */
  early?: true
  /** The sides send their invoices past the platform. */
  noInvoices?: true
  /**
   * The buyer fetches the goods: the delivery type becomes 0 and the bills are made in his name.
   */
  collected?: true
  /** Who uploads the contract, enters the settlement or declares the breach. */
  by?: OrderUserType
  /**
   * Used only by deals that pass through a breach.
   */
  reason?: string
  /** The share of the goods' money that the buyer has put up, and whether it is still held. */
  paid?: number
  /**
   * Has the fees held as well, not just the goods' money.
   */
  held?: true
  /** Somebody without an account, on the other side of an order entered by hand. */
  partner?: readonly [name: string, mobile: string]
  /** Three kinds of goods, one of them whole vehicles. */
  mixed?: true
  /** Trucks are announced, and none has come. */
  announced?: true
  /** One of them is not to come after all. */
  cancelled?: true
  /** The last truck brings only a part, and comes again. */
  partly?: true
}

/**
 * Read by position in place and in the loop at the end, so both have to change along with it.
 * Buyer and seller are traders' ids.
 */
type Deal = readonly [daysAgo: number, OrderSource, OrderStatus, buyer: number, seller: number, tons: number, Turns?]

const { hangOut, askToBuy, buyerCreate, sellerCreate, bookingDelivery, auctionOrder, buyerAuctionOrder, logisticsDemand } = sourceEnum

/**
 * Runs from the oldest deal to the newest. All deals draw from one run of dice and some choices
 * hang on the order's id, so a deal put in the middle can change the goods, weights and contracts
 * of those after it. The names stay literal types through "as const", which is what gives
 * seededOrders its keys.
 */
const deals = [
  [61, hangOut, ORDER.done, 1, 2, 96],
  [58, askToBuy, ORDER.done, 1, 2, 63.5],
  [55, auctionOrder, ORDER.done, 1, 2, 120],
  [52, bookingDelivery, ORDER.done, 1, 3, 28],
  [50, hangOut, ORDER.done, 1060, 2, 155],
  [47, sellerCreate, ORDER.done, 1060, 2, 64, { partner: ['江阴澄昌金属回收站', '13861780412'] }],
  [45, buyerCreate, ORDER.done, 1, 2, 31.5, { partner: ['太仓浏澄再生资源回收站', '13962610357'] }],
  [44, hangOut, ORDER.broken, 1, 2, 84, { by: BUYER, reason: '约定 11 月 18 日前发完，实际晚 4 天' }],
  [42, buyerAuctionOrder, ORDER.done, 1, 2, 95, { name: 'done' }],
  [40, hangOut, ORDER.void, 1, 2, 40],
  [38, hangOut, ORDER.withdrawn, 1, 2, 32],
  [36, askToBuy, ORDER.withdrawn, 1, 2, 60],
  [34, hangOut, ORDER.unpaid, 1, 2, 98, { paid: 0.6 }],
  [33, askToBuy, ORDER.unpaid, 1, 2, 64, { name: 'balanceHeld', held: true, paid: 1 }],
  [32, buyerCreate, ORDER.unpaid, 1, 2, 30, { lock: 1, early: true, partner: ['昆山澄浦五金拆解部', '13915508826'] }],
  [31, sellerCreate, ORDER.unpaid, 1140, 2, 62, { partner: ['溧阳澄南铸造厂', '13775266104'] }],
  [30, auctionOrder, ORDER.unpaid, 1, 2, 118, { name: 'partlyPaid', paid: 0.97 }],
  [29, hangOut, ORDER.invoicesSent, 1, 2, 66],
  [28, buyerAuctionOrder, ORDER.invoicesSent, 1, 2, 97, { paid: 0.5 }],
  [27.5, askToBuy, ORDER.unpaid, 1, 7, 19],
  [27, bookingDelivery, ORDER.invoicesSent, 1, 2, 33, { name: 'invoiced' }],
  [26, hangOut, ORDER.uninvoiced, 1, 2, 129],
  [25, askToBuy, ORDER.uninvoiced, 1, 7, 24],
  [24, buyerCreate, ORDER.uninvoiced, 1, 2, 64, { name: 'overpaidByHand', early: true, paid: 1.01, partner: ['吴江澄泾废旧物资站', '13771608245'] }],
  [23.5, sellerCreate, ORDER.uninvoiced, 1060, 2, 33, { name: 'soldByHand', partner: ['宜兴澄溪机械厂', '13806157930'] }],
  [23, hangOut, ORDER.unpaid, 1, 2, 32, { name: 'unpaid', noInvoices: true }],
  [22.5, hangOut, ORDER.uninvoiced, 1, 2, 64, { name: 'overpaid', early: true, paid: 1.02 }],
  [22, hangOut, ORDER.settlementChanged, 1, 2, 65, { name: 'settlementChanged', by: SELLER }],
  [21, auctionOrder, ORDER.settlementChanged, 1, 2, 96, { by: BUYER }],
  [20, hangOut, ORDER.settlementSent, 1, 2, 128, { name: 'settledBySeller', by: SELLER }],
  [19, bookingDelivery, ORDER.settlementSent, 1, 3, 30, { by: BUYER }],
  [18, buyerAuctionOrder, ORDER.settlementSent, 1, 2, 62, { name: 'settledByBuyer', by: BUYER }],
  [17, hangOut, ORDER.unsettled, 1, 2, 160, { name: 'unsettled' }],
  [16.5, askToBuy, ORDER.unsettled, 1, 7, 21, { name: 'boughtFromPerson' }],
  [16, buyerCreate, ORDER.unsettled, 1, 2, 31, { partner: ['常熟澄虞废钢收购点', '13962384471'] }],
  [15.5, sellerCreate, ORDER.unsettled, 1140, 2, 62, { partner: ['丹阳澄吕锻造厂', '13852929016'] }],
  [15, auctionOrder, ORDER.unsettled, 1, 2, 95, { name: 'severalReceipts', early: true, paid: 0.3 }],
  [14, hangOut, ORDER.inBreach, 1, 2, 110, { by: BUYER, reason: '少发重型废钢 11 吨' }],
  [13, askToBuy, ORDER.inBreach, 1, 2, 64, { by: SELLER, reason: '货已备齐 6 天，买方一直未派车' }],
  [12, hangOut, ORDER.shipped, 1, 2, 128, { partly: true }],
  [11.5, askToBuy, ORDER.shipped, 1, 2, 96, { collected: true }],
  [11, buyerCreate, ORDER.shipped, 1, 2, 64, { partner: ['张家港澄杨金属加工部', '13913608852'] }],
  [10.5, sellerCreate, ORDER.shipped, 1060, 2, 65, { partner: ['武进澄前型钢厂', '13584526673'] }],
  [10, bookingDelivery, ORDER.shipped, 1, 2, 33, { name: 'onTheWay' }],
  [9.5, buyerAuctionOrder, ORDER.shipped, 1, 2, 97, { lock: 1 }],
  [9, hangOut, ORDER.unshipped, 1, 2, 95, { name: 'deliveryBooked', announced: true, cancelled: true }],
  [8.5, hangOut, ORDER.unshipped, 1, 2, 64, { collected: true, early: true }],
  [8, askToBuy, ORDER.unshipped, 1, 2, 32, { name: 'pickUpBooked', collected: true, announced: true }],
  [7.5, hangOut, ORDER.unshipped, 1, 2, 62, { name: 'mixedGoods', mixed: true, collected: true }],
  [7.3, hangOut, ORDER.shipped, 1, 2, 31, { mixed: true }],
  [7, buyerCreate, ORDER.unshipped, 1, 2, 60, { name: 'payableAhead', early: true, partner: ['太仓浏澄再生资源回收站', '13962610357'] }],
  [6.5, sellerCreate, ORDER.unshipped, 1060, 2, 33, { partner: ['江阴澄昌金属回收站', '13861780412'] }],
  [6, auctionOrder, ORDER.unshipped, 1, 2, 120],
  [5.5, buyerAuctionOrder, ORDER.unshipped, 1, 2, 62, { name: 'boughtByAuction' }],
  [5, logisticsDemand, ORDER.unshipped, 1, 2, 33, { name: 'unshipped' }],
  [4.5, hangOut, ORDER.contractSent, 1, 2, 96, { by: SELLER }],
  [4, bookingDelivery, ORDER.contractSent, 1, 2, 31, { name: 'contractSent', by: BUYER }],
  [3.5, askToBuy, ORDER.signing, 1, 2, 64],
  [3.2, hangOut, ORDER.signing, 1, 2, 93, { by: BUYER }],
  [3, hangOut, ORDER.unsigned, 1, 2, 128, { name: 'unsigned' }],
  [2.6, auctionOrder, ORDER.unsigned, 1, 2, 95, { name: 'wonUnsigned' }],
  [2.2, hangOut, ORDER.unsigned, 1060, 1, 33],
  [1.9, buyerAuctionOrder, ORDER.toSeller, 1060, 2, 66],
  [1.6, bookingDelivery, ORDER.toBuyer, 1, 3, 28],
  [1.3, auctionOrder, ORDER.toBuyer, 1, 2, 118],
  [1.1, hangOut, ORDER.toBuyer, 1, 2, 64, { lock: 2 }],
  [0.8, buyerCreate, ORDER.toBuyer, 1, 2, 33, { name: 'byHandToBuyer' }],
  [0.6, hangOut, ORDER.toSeller, 1060, 1, 32],
  [0.4, askToBuy, ORDER.toBuyer, 1, 2, 62, { name: 'toBuyer' }],
  [0.3, askToBuy, ORDER.withdrawn, 1, 2, 31],
  [0.2, hangOut, ORDER.toSeller, 1, 2, 96, { name: 'toSeller' }],
  [0.1, hangOut, ORDER.toSeller, 2, 3, 27],
] as const satisfies Deal[]

/**
 * Empty at first and filled by the loop at the end, so a name can be looked up only when this
 * module has finished loading.
 */
export const seededOrders = {} as Record<NameIn<typeof deals>, Order>

/**
 * The fixed start makes the draws repeat from run to run. An extra roll anywhere shifts all later
 * ones.
 */
const roll = createDice(7071)
/**
 * Two decimals serve for yuan and for tons alike. It keeps remainders such as 0.30000000000000004
 * out of weights and sums.
 */
const cents = (value: number): number => Math.round(value * 100) / 100

const drivers = ['孙国强', '朱永平', '吴大伟', '李卫东', '陈小龙', '丁海波', '马建军', '施文斌']
/**
 * Paired with the drivers by position, so both lists must keep the same length.
 */
const plates = ['苏E7K812', '苏D3M609', '苏B92H17', '苏E5R330', '苏D8T276', '沪D61855', '苏F4Q918', '苏E1N547']

/**
 * Gives the order a single line, or three when it is mixed. Price and places come from the goods
 * and the two traders, the rest from the dice.
 */
function linesOf(buyer: Trader, seller: Trader, tons: number, isMixed = false): OrderTerms['lines'] {
  // The default is drawn only when no goods are passed. The price then moves by up to 100 yuan
  // either way, in steps of 10.
  const line = (weight: number, [breed, specs, price] = goods[roll(goods.length)]!): OrderTerms['lines'][number] => ({
    resourceId: null,
    breed,
    spec: specs[roll(specs.length)]!,
    baseCinderRetention: roll(3) ? '0.5%' : null,
    unqualifiedMaterialType: roll(3) ? '密闭容器、搪瓷件、油污料' : null,
    deliveryEndTime: now() + 15 * DAY,
    transportEndTime: now() + 20 * DAY,
    sellerMaterialName: seller.yard,
    deliveryCity: seller.place,
    buyerMaterialName: buyer.yard,
    transportCity: buyer.place,
    num: null,
    numUnit: null,
    weight,
    weightUnit: '吨',
    price: price + (roll(21) - 10) * 10,
  })
  if (!isMixed) return [line(tons)]
  const vehicles = { breed: '报废车辆', spec: '自卸车整车，已排油', weight: 3, weightUnit: '辆', price: 18_600 }
  // For 62 tons this makes 37.2 tons, then 24.8 tons in 31 pieces, then 3 vehicles at 18,600 each.
  // The vehicles are spread last, so they replace the goods that were drawn for that line.
  return [line(cents(tons * 0.6), goods[0]), { ...line(cents(tons * 0.4), goods[4]), num: 31, numUnit: '个' }, { ...line(3), ...vehicles }]
}

/** The last session that an order came from. */
let auctions = 500

/**
 * Builds the order as it stood on its first day. Later statuses are not written here but reached
 * through the steps, so that bills, receipts and payments come into being on the way.
 */
function place([, orderType, status, buyerId, sellerId, tons, turns = {}]: Deal): Order {
  const [buyer, seller] = [traderOf(buyerId), traderOf(sellerId)]
  const parties: [Party, Party] = [traderParty(buyer), traderParty(seller)]
  const enterer = enteredBy({ orderType })
  if (turns.partner && enterer !== undefined) {
    const [name, mobile] = turns.partner
    // The invented partner takes the side that did not enter the order. His id is negative and
    // falls as orders are added, for example -6 after five orders, so it meets neither a positive
    // id nor that of an earlier partner.
    parties[otherSide(enterer)] = { userId: -orders.length - 1, companyId: null, name, contact: name, mobile }
  }
  // Orders entered by hand and those from a logistics demand skip confirmation and contract. Of
  // the others, two kinds wait for the seller's answer and the rest for the buyer's.
  const first = enterer !== undefined || orderType === logisticsDemand ? ORDER.unshipped : orderType === hangOut || orderType === buyerAuctionOrder ? ORDER.toSeller : ORDER.toBuyer
  // The numbers are compared here, not the progress. A target below unshipped is one of the
  // waiting statuses and is taken as the start itself, so the loop has nothing left to do.
  const orderStatus = status < ORDER.unshipped ? status : first
  const isWon = orderType === auctionOrder || orderType === buyerAuctionOrder
  // Counted up before use, so the first auction order belongs to session 501.
  if (isWon) auctions += 1
  // The last argument is the side that placed the order: the one that is not waited for, or for an
  // order starting at unshipped whoever entered it, else the buyer.
  return placeOrder(
    {
      orderType,
      orderStatus,
      parties,
      lines: linesOf(buyer, seller, tons, turns.mixed),
      deliveryType: turns.collected ? 0 : 1,
      taxRate: seller.taxRate,
      remark: ['过磅以买方磅单为准', '送货前一天电话联系', null][roll(3)]!,
      businessProcessType: turns.early ? 1 : 0,
      invoiceType: turns.noInvoices ? 1 : 0,
      auctionSession: isWon ? { id: auctions, code: documentNo('JP', auctions) } : null,
    },
    orderStatus === ORDER.unshipped ? (enterer ?? BUYER) : orderStatus === ORDER.toSeller ? BUYER : SELLER,
  )
}

/** The side that entered an order by hand does everything in it. */
const either = (order: Order, side: OrderUserType): Act => actFor(order, enteredBy(order) ?? side)

/**
 * Puts up the bond of both sides, held and not paid. Goods worth 100,000 give 5,000 from each. It
 * is called on acceptance only, so orders that start at unshipped have no bond.
 */
function secure(order: Order): void {
  const amount = bondOf(goodsAmount(order))
  for (const side of [BUYER, SELLER] as const) {
    // Below the threshold the bond is 0, and then no payment is recorded at all.
    if (amount) pay(order, { side, kind: 'bond', amount, by: order.parties[side].contact, state: 'held' })
  }
}

/**
 * The route is taken from the order's line, so that the bill agrees with the goods it carries.
 */
function truck({ sellerMaterialName, deliveryCity, buyerMaterialName, transportCity }: OrderLine): Omit<DeliveryVehicle, 'id'> {
  const man = roll(drivers.length)
  // One draw decides driver, plate, phone and card, so the same driver turns up with the same data
  // each time. Arrival is rounded up to a full hour at least six hours ahead: at 9:20 it becomes
  // 16:00.
  return {
    vehicleNo: plates[man]!,
    vehicleColour: '2',
    driver: drivers[man]!,
    phone: `1391${String(5_220_118 + man * 30_517)}`,
    idCard: `32058219780312301${man}`,
    sellerMaterialName,
    startAddress: deliveryCity,
    buyerMaterialName,
    endAddress: transportCity,
    deliveryTime: Math.ceil(now() / HOUR + 6) * HOUR,
    startTime: null,
    endTime: null,
  }
}

/** A bill for each truck, or for all but the last one; goods of several kinds come on one bill. */
function announce(order: Order, isPart = false): void {
  // A delivery type other than 0 means that the seller brings the goods and makes the bills. For
  // an order entered by hand the enterer does so in any case.
  const act = either(order, order.deliveryType ? SELLER : BUYER)
  const weightBack = enteredBy(order) === BUYER ? '' : '是'
  const [first, ...others] = order.lines as [OrderLine, ...OrderLine[]]
  // Here isPart has no effect: all lines go on a single bill with two trucks.
  if (others.length) {
    const lines = order.lines.map(({ id, num, weight }) => ({ orderItemId: id, num, weight, weightBack }))
    return void addBill(act, { lines, vehicles: [truck(first), truck(first)] })
  }
  // At most 33 tons to a truck: 128 tons take four.
  const trucks = Math.ceil(first.weight / 33)
  const load = cents(bigDivide(first.weight, trucks, 4))
  // A part leaves out the last truck, but at least one bill is made even if a single truck would
  // do.
  for (let index = 0; index < (isPart ? Math.max(1, trucks - 1) : trucks); index++) {
    // The last truck takes what rounding has left. 95 tons go as 31.67, 31.67 and 31.66, so the
    // bills add up to the order exactly.
    const weight = index < trucks - 1 ? load : cents(first.weight - load * (trucks - 1))
    addBill(act, { lines: [{ orderItemId: first.id, num: 1, weight, weightBack }], vehicles: [truck(first)] })
  }
}

/**
 * Ships each bill of the order with the weight announced on it, so announce has to run first.
 */
function load(order: Order): void {
  for (const bill of order.bills) {
    const shipments = bill.lines.map(({ orderItemId, num, weight }) => {
      // Goods counted by the piece never see a weighbridge, so tare and gross stay 0 for them.
      const isWeighed = order.lines.find(({ id }) => id === orderItemId)!.weightUnit === '吨'
      const tareWeight = isWeighed ? cents(14.6 + roll(90) / 100) : 0
      return { num, tareWeight, grossWeight: isWeighed ? cents(tareWeight + weight) : 0, weight }
    })
    ship(either(order, SELLER), bill, { shipments, vehicles: bill.vehicles.map((vehicle) => ({ ...vehicle, startTime: now() })) })
  }
}

/** The buyer's weighbridge shows a little less, and dirt goes off. */
function receive(order: Order, bills = order.bills, isComplete = true): void {
  // Needs the shipment that load has recorded. The caller chooses the bills, and with isComplete
  // false a bill counts as signed for in part.
  for (const bill of bills) {
    const lines = bill.lines.map(({ id, num, orderItemId, shipment }) => {
      const { breed, spec, price } = order.lines.find((line) => line.id === orderItemId)!
      const { tareWeight } = shipment!
      // With a tare of 15 and 32 tons loaded, gross falls from 47 to, say, 46.95. With 0.1 of dirt
      // the receipt shows 31.85. Tare is carried over unchanged, so the loss shows in gross and
      // dirt alone.
      const grossWeight = cents(shipment!.grossWeight - roll(9) / 100)
      const cinderWeight = cents(roll(22) / 100)
      return {
        deliveryItemId: id,
        type: 0 as const,
        breed,
        spec,
        deductionType: null,
        num,
        tareWeight,
        grossWeight,
        cinderWeight,
        weight: cents(grossWeight - tareWeight - cinderWeight),
        price,
        oveForfeit: roll(4) ? 0 : 120,
        thiForfeit: roll(6) ? 0 : 86.5,
        obtForfeit: roll(9) ? 0 : 300,
        othForfeit: 0,
      }
    })
    // The slip shows the first line and the first truck only, even if the bill has more of them.
    const [{ tareWeight, grossWeight }] = lines as [(typeof lines)[0]]
    const { vehicleNo } = bill.vehicles[0]!
    const slip = paper(
      '磅单',
      [
        ['车牌号', vehicleNo],
        ['毛重', `${grossWeight} 吨`],
        ['皮重', `${tareWeight} 吨`],
        ['净重', `${cents(grossWeight - tareWeight)} 吨`],
      ],
      order.parties[BUYER].name,
    )
    for (const vehicle of bill.vehicles) vehicle.endTime = now()
    signFor(either(order, BUYER), bill, { lines, files: [slip], isComplete })
  }
}

function invoice(order: Order): void {
  const lines = order.settlements.flatMap(({ lines }) => lines)
  // Summed over the lines of all settlements, so that the one invoice covers exactly what was
  // settled.
  const [invoiceNum, invoiceAmount] = [total(lines, ({ settleWeight }) => settleWeight), total(lines, ({ settleAmount }) => settleAmount)]
  // Twenty digits are more than a number can hold exactly, hence the bigint. The order's id keeps
  // the invoice numbers apart.
  const invoiceNo = String(25_322_000_000_000_000_000n + BigInt(order.orderId) * 7_313n)
  const issuer = isReverseInvoiced(order) ? BUYER : SELLER
  const file = paper(
    '增值税专用发票',
    [
      ['发票号码', invoiceNo],
      ['购买方', order.parties[BUYER].name],
      ['销售方', order.parties[SELLER].name],
      ['价税合计', `￥${invoiceAmount}`],
    ],
    '税务局',
  )
  const one = { invoiceNo, invoiceCode: '', invoiceTime: now(), invoiceNum, invoiceAmount, isElectronic: order.orderId % 2 === 0, files: [file] }
  addInvoices(either(order, issuer), [one])
}

/**
 * Records the payment along with a voucher for the same amount. It goes through payGoods, which
 * also completes the order if nothing else is open.
 */
function payFor(order: Order, amount: number, isHeld = false): void {
  const isByHand = enteredBy(order) !== undefined
  const [buyer, seller] = order.parties
  const voucher = paper(
    '电子回单',
    [
      ['付款人', buyer.name],
      ['收款人', seller.name],
      ['金额', `￥${amount}`],
      ['用途', '货款'],
    ],
    isByHand ? '开户银行' : '存管银行',
  )
  // By hand the money is marked as paid past the platform, and payGoods then does not ask whether
  // the seller has an account.
  payGoods(actFor(order, BUYER), amount, { state: isHeld ? 'held' : 'paid', way: isByHand ? 'offline' : 'bank', files: [voucher] })
}

/**
 * Calls pay directly, because payFee can only hold a fee and a finished order needs it paid. A
 * side whose fee is 0 gets no entry.
 */
function payFees(order: Order, state: Payment['state']): void {
  for (const side of [BUYER, SELLER] as const) {
    const amount = feeOf(order, side)
    if (amount) pay(order, { side, kind: 'fee', amount, by: order.parties[side].contact, state })
  }
}

/**
 * A step must change the order's status, or the loop that calls it would take the same step again
 * and again.
 */
type Step = (order: Order, target: number, turns: Turns) => void

/** One side sends the contract out and signs it; the other one follows, unless the order waits for it. */
function signOnline(order: Order, by: OrderUserType, waits: boolean): void {
  // The sender stands first, and the signers keep that order. This decides who has signed when the
  // order is left waiting.
  const sides = [order.parties[by], order.parties[otherSide(by)]]
  const signers = sides.map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  // A function, since it may be needed twice: once for a flow that comes to nothing and again for
  // the one that counts.
  const send = () => start(contractOf(actFor(order, by)), sides[0]!, by === SELLER ? '废钢销售合同' : '废钢采购合同', signers, now() + 15 * DAY)
  // Some were withdrawn first, or refused, or forgotten.
  const ended = [FLOW.withdrawn, FLOW.expired, FLOW.refused][order.orderId % 9]
  // Ids that leave 0, 1 or 2 when divided by 9 pick one of the three endings; others pick none. An
  // order that is to stay at signing gets no such earlier flow.
  if (ended && !waits) drop(send(), ended)
  const flow = send()
  // Signing for one side only leaves the order waiting for the other.
  for (const signer of waits ? flow.signers.slice(0, 1) : flow.signers) sign(flow, signer)
}

/** What happens next on the way to a status, by where the order stands. */
const steps: Record<number, Step> = {
  // Whoever placed the order can withdraw it, and the side that is waited for answers it.
  [ORDER.toSeller]: (order, target) => (target === ORDER.withdrawn ? moves.revoke(actFor(order, BUYER)) : answer(order, SELLER, target)),
  [ORDER.toBuyer]: (order, target) => (target === ORDER.withdrawn ? moves.revoke(actFor(order, SELLER)) : answer(order, BUYER, target)),
  [ORDER.unsigned](order, target, { by = SELLER }) {
    // A deal that is to stop at signing must go online and one that is to stop at contractSent
    // must not. On the way to anything else the id decides: two in three are signed online, the
    // third gets a paper contract.
    if (target === ORDER.signing || (target !== ORDER.contractSent && order.orderId % 3)) signOnline(order, by, target === ORDER.signing)
    else {
      const [{ name: buyer }, { name: seller }] = order.parties
      const contract = paper(
        '废钢购销合同',
        [
          ['合同编号', order.orderCode],
          ['甲方', buyer],
          ['乙方', seller],
          ['金额', `￥${goodsAmount(order)}`],
        ],
        order.parties[by].name,
      )
      moves.uploadContract(actFor(order, by), contract)
    }
  },
  // The default has to match the one at unsigned. With another one the uploader would judge his
  // own contract, which the rules refuse.
  [ORDER.contractSent]: (order, _, { by = SELLER }) => moves.judgeContract(actFor(order, otherSide(by)), true),
  [ORDER.unshipped](order, target) {
    // If the order is to stay shipped, the last truck is kept back, so that there is still
    // something to deliver. The bills must exist before load goes through them.
    announce(order, target === ORDER.shipped)
    load(order)
  },
  [ORDER.shipped](order, target, turns) {
    // The breach comes before any goods are signed for. Its approval therefore ends the order as
    // broken, where with a receipt it would go on.
    if (target === ORDER.inBreach || target === ORDER.broken) return breach(order, turns)
    receive(order)
    order.qualityChecks = [
      paper(
        '质检单',
        [
          ['订单', order.orderCode],
          ['夹杂', '0.4%'],
          ['判定', '合格'],
        ],
        order.parties[BUYER].name,
      ),
    ]
    // Only after receive, since finishing asks for a receipt and no open bill. On an order the
    // seller entered, he finishes it in the buyer's place.
    moves.finishDelivery(either(order, BUYER))
  },
  // Left to the buyer unless the deal says otherwise. The next step reads the same field and
  // default, so that the other side is the one to judge.
  [ORDER.unsettled]: (order, _, { by = BUYER }) => void settle(either(order, by)),
  [ORDER.settlementSent]: (order, _, { by = BUYER }) => judgeSettlement(actFor(order, otherSide(by)), true),
  [ORDER.uninvoiced](order, target, { by = BUYER }) {
    // A changed settlement branches off here, because there must be an agreed one to change.
    if (target !== ORDER.settlementChanged) return invoice(order)
    const [sheet] = order.settlements
    // Takes 0.35 tons off the first line and reckons its amounts anew; the other lines stay as
    // they were.
    const after = sheet!.lines.map((line, index) => (index ? line : reckon(order, { ...line, settleWeight: cents(line.settleWeight - 0.35) })))
    changeSettlement(actFor(order, by), sheet!, after)
  },
  [ORDER.invoicesSent]: (order) => judgeInvoices(actFor(order, BUYER), true),
  // The approval is found by the order's code and the party that declared the breach.
  [ORDER.inBreach]: (order, _, { by = BUYER }) => approve(order.orderCode, order.parties[by]),
  [ORDER.unpaid](order) {
    // Fees go first: the payment after them tries to complete the order, and with fees still open
    // it would take them from the balances or ask the sides to pay.
    payFees(order, 'paid')
    // Only what is still missing, so that money paid earlier is not paid twice.
    payFor(order, cents(amountDue(order) - amountPaid(order)))
  },
}

/**
 * Any target but void counts as acceptance. The bond follows the confirmation, and a refused order
 * never gets one.
 */
function answer(order: Order, side: OrderUserType, target: number): void {
  moves.confirm(actFor(order, side), target !== ORDER.void)
  if (target !== ORDER.void) secure(order)
}

function breach(order: Order, { by = BUYER, reason = '' }: Turns): void {
  const file = paper(
    '过磅记录',
    [
      ['订单', order.orderCode],
      ['情况', reason],
    ],
    order.parties[by].name,
  )
  // The kind of breach depends on who complains: the buyer takes the second entry of the table,
  // the seller the first.
  moves.declareBreach(actFor(order, by), { type: breachTypes[by === BUYER ? 1 : 0]!.label, reason, files: [file] })
}

/** What stands out about an order that has got where it is. */
function finish(order: Order, turns: Turns): void {
  // Bills have to be there before one can be cancelled. With 95 tons three are announced, the
  // first is dropped and two remain.
  if (turns.announced) announce(order)
  if (turns.cancelled) cancelBill(actFor(order, order.bills[0]!.side), order.bills[0]!)
  // All but the last bill are signed for, so one stays on its way. With a single bill none is.
  if (order.orderStatus === ORDER.shipped) receive(order, order.bills.slice(0, -1))
  if (turns.partly) receive(order, order.bills.slice(-1), false)
  // A share of what is due at this moment: 0.6 leaves 40 per cent open, and 1.02 pays 2 per cent
  // too much, which makes a refund possible.
  if (turns.paid) payFor(order, cents(amountDue(order) * turns.paid), turns.held)
  if (turns.held) payFees(order, 'held')
  if (turns.lock) lock(order, turns.lock, { note, tell, allOf })
}

/** Things happen between eight and six. */
function inWorkingHours(time: number): number {
  // Days are counted at UTC+8. The 24 hours are squeezed into ten from eight o'clock on, so 18:00
  // becomes 15:30. Later times stay later, which keeps the steps in order, and nothing falls after
  // the present.
  const sinceMidnight = (time + 8 * HOUR) % DAY
  return Math.min(time - sinceMidnight + 8 * HOUR + (sinceMidnight * 10) / 24, Date.now())
}

// Plays the deals one after another: each is placed, taken step by step to its status and then
// given what stands out about it. The call to at sets the time that now gives inside it, so papers
// and messages bear past dates.
for (const deal of deals as readonly Deal[]) {
  const [days, , status, , , , turns = {}] = deal
  let time = Date.now() - days * DAY
  const order = at(inWorkingHours(time), () => place(deal))
  if (turns.name) Object.assign(seededOrders, { [turns.name]: order })
  // A fourteenth of the deal's age, so a deal of 28 days moves every two days. The longest way
  // takes fewer than fourteen steps and ends before today.
  const pause = (days * DAY) / 14
  while (order.orderStatus !== status) {
    time += pause
    // A status that has no step makes this call fail while loading. That also shows up a target
    // which no step leads to.
    at(inWorkingHours(time), () => steps[order.orderStatus]!(order, status, turns))
  }
  at(inWorkingHours(time + pause / 2), () => finish(order, turns))
}
