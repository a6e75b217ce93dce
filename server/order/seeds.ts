// The orders that stand when the stand-in starts. Each is played from its beginning, so that its papers, weights and money agree.
import type { OrderSource, OrderUserType } from '../../src/commands/orderRecords'
import { breachTypes } from '../../src/util/codeTables'
import { bigDivide } from '../../src/util/numbers'
import { BUYER, ORDER, SELLER, type OrderStatus } from '../../src/util/statuses'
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
import { at, DAY, documentNo, HOUR, now, total } from '../records'
import { createDice, goods } from '../resourceSeeds'
import { changeSettlement, judgeSettlement, reckon, settle } from './settlements'
import { traderOf, type Trader } from '../traders'

interface Turns {
  lock?: 1 | 2
  /** Money may move before the settlement. */
  early?: true
  /** The sides send their invoices past the platform. */
  noInvoices?: true
  collected?: true
  /** Who uploads the contract, enters the settlement or declares the breach. */
  by?: OrderUserType
  reason?: string
  /** The share of the goods' money that the buyer has put up, and whether it is still held. */
  paid?: number
  held?: true
  /** Somebody without an account, on the other side of an order entered by hand. */
  partner?: [name: string, mobile: string]
  /** Three kinds of goods, one of them whole vehicles. */
  mixed?: true
  /** Trucks are announced, and none has come. */
  announced?: true
  /** One of them is not to come after all. */
  cancelled?: true
  /** The last truck brings only a part, and comes again. */
  partly?: true
}

/** Days ago, source, status, buyer, seller, tons, and what is special. */
const deals: [number, OrderSource, OrderStatus, buyer: number, seller: number, tons: number, Turns?][] = [
  [61, 0, ORDER.done, 1, 2, 96],
  [58, 1, ORDER.done, 1, 2, 63.5],
  [55, 5, ORDER.done, 1, 2, 120],
  [52, 4, ORDER.done, 1, 3, 28],
  [50, 0, ORDER.done, 1060, 2, 155],
  [47, 3, ORDER.done, 1060, 2, 64, { partner: ['江阴澄昌金属回收站', '13861780412'] }],
  [45, 2, ORDER.done, 1, 2, 31.5, { partner: ['太仓浏澄再生资源回收站', '13962610357'] }],
  [44, 0, ORDER.broken, 1, 2, 84, { by: BUYER, reason: '约定 11 月 18 日前发完，实际晚 4 天' }],
  [42, 6, ORDER.done, 1, 2, 95],
  [40, 0, ORDER.void, 1, 2, 40],
  [38, 0, ORDER.withdrawn, 1, 2, 32],
  [36, 1, ORDER.withdrawn, 1, 2, 60],
  [34, 0, ORDER.unpaid, 1, 2, 98, { paid: 0.6 }],
  [33, 1, ORDER.unpaid, 1, 2, 64, { held: true, paid: 1 }],
  [32, 2, ORDER.unpaid, 1, 2, 30, { lock: 1, early: true, partner: ['昆山澄浦五金拆解部', '13915508826'] }],
  [31, 3, ORDER.unpaid, 1140, 2, 62, { partner: ['溧阳澄南铸造厂', '13775266104'] }],
  [30, 5, ORDER.unpaid, 1, 2, 118, { paid: 0.97 }],
  [29, 0, ORDER.invoicesSent, 1, 2, 66],
  [28, 6, ORDER.invoicesSent, 1, 2, 97, { paid: 0.5 }],
  [27.5, 1, ORDER.unpaid, 1, 7, 19],
  [27, 4, ORDER.invoicesSent, 1, 2, 33],
  [26, 0, ORDER.uninvoiced, 1, 2, 129],
  [25, 1, ORDER.uninvoiced, 1, 7, 24],
  [24, 2, ORDER.uninvoiced, 1, 2, 64, { early: true, paid: 1.01, partner: ['吴江澄泾废旧物资站', '13771608245'] }],
  [23.5, 3, ORDER.uninvoiced, 1060, 2, 33, { partner: ['宜兴澄溪机械厂', '13806157930'] }],
  [23, 0, ORDER.unpaid, 1, 2, 32, { noInvoices: true }],
  [22.5, 0, ORDER.uninvoiced, 1, 2, 64, { early: true, paid: 1.02 }],
  [22, 0, ORDER.settlementChanged, 1, 2, 65, { by: SELLER }],
  [21, 5, ORDER.settlementChanged, 1, 2, 96, { by: BUYER }],
  [20, 0, ORDER.settlementSent, 1, 2, 128, { by: SELLER }],
  [19, 4, ORDER.settlementSent, 1, 3, 30, { by: BUYER }],
  [18, 6, ORDER.settlementSent, 1, 2, 62, { by: BUYER }],
  [17, 0, ORDER.unsettled, 1, 2, 160],
  [16.5, 1, ORDER.unsettled, 1, 7, 21],
  [16, 2, ORDER.unsettled, 1, 2, 31, { partner: ['常熟澄虞废钢收购点', '13962384471'] }],
  [15.5, 3, ORDER.unsettled, 1140, 2, 62, { partner: ['丹阳澄吕锻造厂', '13852929016'] }],
  [15, 5, ORDER.unsettled, 1, 2, 95, { early: true, paid: 0.3 }],
  [14, 0, ORDER.inBreach, 1, 2, 110, { by: BUYER, reason: '少发重型废钢 11 吨' }],
  [13, 1, ORDER.inBreach, 1, 2, 64, { by: SELLER, reason: '货已备齐 6 天，买方一直未派车' }],
  [12, 0, ORDER.shipped, 1, 2, 128, { partly: true }],
  [11.5, 1, ORDER.shipped, 1, 2, 96, { collected: true }],
  [11, 2, ORDER.shipped, 1, 2, 64, { partner: ['张家港澄杨金属加工部', '13913608852'] }],
  [10.5, 3, ORDER.shipped, 1060, 2, 65, { partner: ['武进澄前型钢厂', '13584526673'] }],
  [10, 4, ORDER.shipped, 1, 2, 33],
  [9.5, 6, ORDER.shipped, 1, 2, 97, { lock: 1 }],
  [9, 0, ORDER.unshipped, 1, 2, 95, { announced: true, cancelled: true }],
  [8.5, 0, ORDER.unshipped, 1, 2, 64, { collected: true, early: true }],
  [8, 1, ORDER.unshipped, 1, 2, 32, { collected: true, announced: true }],
  [7.5, 0, ORDER.unshipped, 1, 2, 62, { mixed: true, collected: true }],
  [7.3, 0, ORDER.shipped, 1, 2, 31, { mixed: true }],
  [7, 2, ORDER.unshipped, 1, 2, 60, { early: true, partner: ['太仓浏澄再生资源回收站', '13962610357'] }],
  [6.5, 3, ORDER.unshipped, 1060, 2, 33, { partner: ['江阴澄昌金属回收站', '13861780412'] }],
  [6, 5, ORDER.unshipped, 1, 2, 120],
  [5.5, 6, ORDER.unshipped, 1, 2, 62],
  [5, 10, ORDER.unshipped, 1, 2, 33],
  [4.5, 0, ORDER.contractSent, 1, 2, 96, { by: SELLER }],
  [4, 4, ORDER.contractSent, 1, 2, 31, { by: BUYER }],
  [3.5, 1, ORDER.signing, 1, 2, 64],
  [3.2, 0, ORDER.signing, 1, 2, 93, { by: BUYER }],
  [3, 0, ORDER.unsigned, 1, 2, 128],
  [2.6, 5, ORDER.unsigned, 1, 2, 95],
  [2.2, 0, ORDER.unsigned, 1060, 1, 33],
  [1.9, 6, ORDER.toSeller, 1060, 2, 66],
  [1.6, 4, ORDER.toBuyer, 1, 3, 28],
  [1.3, 5, ORDER.toBuyer, 1, 2, 118],
  [1.1, 0, ORDER.toBuyer, 1, 2, 64, { lock: 2 }],
  [0.8, 2, ORDER.toBuyer, 1, 2, 33],
  [0.6, 0, ORDER.toSeller, 1060, 1, 32],
  [0.4, 1, ORDER.toBuyer, 1, 2, 62],
  [0.3, 1, ORDER.withdrawn, 1, 2, 31],
  [0.2, 0, ORDER.toSeller, 1, 2, 96],
  [0.1, 0, ORDER.toSeller, 2, 3, 27],
]

const roll = createDice(7071)
const cents = (value: number): number => Math.round(value * 100) / 100

const drivers = ['孙国强', '朱永平', '吴大伟', '李卫东', '陈小龙', '丁海波', '马建军', '施文斌']
const plates = ['苏E7K812', '苏D3M609', '苏B92H17', '苏E5R330', '苏D8T276', '沪D61855', '苏F4Q918', '苏E1N547']

function linesOf(buyer: Trader, seller: Trader, tons: number, isMixed = false): OrderTerms['lines'] {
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
  return [line(cents(tons * 0.6), goods[0]), { ...line(cents(tons * 0.4), goods[4]), num: 31, numUnit: '个' }, { ...line(3), ...vehicles }]
}

/** The last session that an order came from. */
let auctions = 500

function place([, orderType, status, buyerId, sellerId, tons, turns = {}]: (typeof deals)[number]): Order {
  const [buyer, seller] = [traderOf(buyerId), traderOf(sellerId)]
  const parties: [Party, Party] = [traderParty(buyer), traderParty(seller)]
  const enterer = enteredBy({ orderType })
  if (turns.partner && enterer !== undefined) {
    const [name, mobile] = turns.partner
    parties[otherSide(enterer)] = { userId: -orders.length - 1, companyId: null, name, contact: name, mobile }
  }
  const first = enterer !== undefined || orderType === 10 ? 3 : orderType === 0 || orderType === 6 ? 1 : 2
  const orderStatus = status < 3 ? status : first
  const isWon = orderType === 5 || orderType === 6
  if (isWon) auctions += 1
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

function secure(order: Order): void {
  const amount = bondOf(goodsAmount(order))
  for (const side of [BUYER, SELLER] as const) {
    if (amount) pay(order, { side, kind: 'bond', amount, by: order.parties[side].contact, state: 'held' })
  }
}

function truck({ sellerMaterialName, deliveryCity, buyerMaterialName, transportCity }: OrderLine): Omit<DeliveryVehicle, 'id'> {
  const man = roll(drivers.length)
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
  const act = either(order, order.deliveryType ? SELLER : BUYER)
  const weightBack = enteredBy(order) === BUYER ? '' : '是'
  const [first, ...others] = order.lines as [OrderLine, ...OrderLine[]]
  if (others.length) {
    const lines = order.lines.map(({ id, num, weight }) => ({ orderItemId: id, num, weight, weightBack }))
    return void addBill(act, { lines, vehicles: [truck(first), truck(first)] })
  }
  const trucks = Math.ceil(first.weight / 33)
  const load = cents(bigDivide(first.weight, trucks, 4))
  for (let index = 0; index < (isPart ? Math.max(1, trucks - 1) : trucks); index++) {
    const weight = index < trucks - 1 ? load : cents(first.weight - load * (trucks - 1))
    addBill(act, { lines: [{ orderItemId: first.id, num: 1, weight, weightBack }], vehicles: [truck(first)] })
  }
}

function load(order: Order): void {
  for (const bill of order.bills) {
    const shipments = bill.lines.map(({ orderItemId, num, weight }) => {
      const isWeighed = order.lines.find(({ id }) => id === orderItemId)!.weightUnit === '吨'
      const tareWeight = isWeighed ? cents(14.6 + roll(90) / 100) : 0
      return { num, tareWeight, grossWeight: isWeighed ? cents(tareWeight + weight) : 0, weight }
    })
    ship(either(order, SELLER), bill, { shipments, vehicles: bill.vehicles.map((vehicle) => ({ ...vehicle, startTime: now() })) })
  }
}

/** The buyer's weighbridge shows a little less, and dirt goes off. */
function receive(order: Order, bills = order.bills, isComplete = true): void {
  for (const bill of bills) {
    const lines = bill.lines.map(({ id, num, orderItemId, shipment }) => {
      const { breed, spec, price } = order.lines.find((line) => line.id === orderItemId)!
      const { tareWeight } = shipment!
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
  const [invoiceNum, invoiceAmount] = [total(lines, ({ settleWeight }) => settleWeight), total(lines, ({ settleAmount }) => settleAmount)]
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
  payGoods(actFor(order, BUYER), amount, { state: isHeld ? 'held' : 'paid', way: isByHand ? 'offline' : 'bank', files: [voucher] })
}

function payFees(order: Order, state: Payment['state']): void {
  for (const side of [BUYER, SELLER] as const) {
    const amount = feeOf(order, side)
    if (amount) pay(order, { side, kind: 'fee', amount, by: order.parties[side].contact, state })
  }
}

type Step = (order: Order, target: number, turns: Turns) => void

/** One side sends the contract out and signs it; the other one follows, unless the order waits for it. */
function signOnline(order: Order, by: OrderUserType, waits: boolean): void {
  const sides = [order.parties[by], order.parties[otherSide(by)]]
  const signers = sides.map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  const send = () => start(contractOf(actFor(order, by)), sides[0]!, by === SELLER ? '废钢销售合同' : '废钢采购合同', signers, now() + 15 * DAY)
  // Some were withdrawn first, or refused, or forgotten.
  const ended = ([2, 3, 4] as const)[order.orderId % 9]
  if (ended && !waits) drop(send(), ended)
  const flow = send()
  for (const signer of waits ? flow.signers.slice(0, 1) : flow.signers) sign(flow, signer)
}

/** What happens next on the way to a status, by where the order stands. */
const steps: Record<number, Step> = {
  1: (order, target) => (target === 98 ? moves.revoke(actFor(order, BUYER)) : answer(order, SELLER, target)),
  2: (order, target) => (target === 98 ? moves.revoke(actFor(order, SELLER)) : answer(order, BUYER, target)),
  32(order, target, { by = SELLER }) {
    if (target === 33 || (target !== 34 && order.orderId % 3)) signOnline(order, by, target === 33)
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
  34: (order, _, { by = SELLER }) => moves.judgeContract(actFor(order, otherSide(by)), true),
  3(order, target) {
    announce(order, target === 31)
    load(order)
  },
  31(order, target, turns) {
    if (target === 7 || target === 19) return breach(order, turns)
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
    moves.finishDelivery(either(order, BUYER))
  },
  4: (order, _, { by = BUYER }) => void settle(either(order, by)),
  41: (order, _, { by = BUYER }) => judgeSettlement(actFor(order, otherSide(by)), true),
  5(order, target, { by = BUYER }) {
    if (target !== 42) return invoice(order)
    const [sheet] = order.settlements
    const after = sheet!.lines.map((line, index) => (index ? line : reckon(order, { ...line, settleWeight: cents(line.settleWeight - 0.35) })))
    changeSettlement(actFor(order, by), sheet!, after)
  },
  6: (order) => judgeInvoices(actFor(order, BUYER), true),
  7: (order, _, { by = BUYER }) => approve(order.orderCode, order.parties[by]),
  8(order) {
    payFees(order, 'paid')
    payFor(order, cents(amountDue(order) - amountPaid(order)))
  },
}

function answer(order: Order, side: OrderUserType, target: number): void {
  moves.confirm(actFor(order, side), target !== 99)
  if (target !== 99) secure(order)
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
  moves.declareBreach(actFor(order, by), { type: breachTypes[by === BUYER ? 1 : 0]!.label, reason, files: [file] })
}

/** What stands out about an order that has got where it is. */
function finish(order: Order, turns: Turns): void {
  if (turns.announced) announce(order)
  if (turns.cancelled) cancelBill(actFor(order, order.bills[0]!.side), order.bills[0]!)
  if (order.orderStatus === ORDER.shipped) receive(order, order.bills.slice(0, -1))
  if (turns.partly) receive(order, order.bills.slice(-1), false)
  if (turns.paid) payFor(order, cents(amountDue(order) * turns.paid), turns.held)
  if (turns.held) payFees(order, 'held')
  if (turns.lock) lock(order, turns.lock, { note, tell, allOf })
}

/** Things happen between eight and six. */
function inWorkingHours(time: number): number {
  const sinceMidnight = (time + 8 * HOUR) % DAY
  return Math.min(time - sinceMidnight + 8 * HOUR + (sinceMidnight * 10) / 24, Date.now())
}

for (const deal of deals) {
  const [days, , status, , , , turns = {}] = deal
  let time = Date.now() - days * DAY
  const order = at(inWorkingHours(time), () => place(deal))
  const pause = (days * DAY) / 14
  while (order.orderStatus !== status) {
    time += pause
    at(inWorkingHours(time), () => steps[order.orderStatus]!(order, status, turns))
  }
  at(inWorkingHours(time + pause / 2), () => finish(order, turns))
}
