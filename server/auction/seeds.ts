// The sessions that stand when the stand-in starts: one in each status for whoever looks in, and those that the home page
// shows. Those that are published are played by the clock, with companies that sign up and bid.
import type { AuctionDishTerms, AuctionSessionTerms, AuctionSpecifyCompany, AuctionType } from '../../src/commands/auctionRecords'
import { isSealed } from '../../src/features/auction/tables'
import { bigMultipy } from '../../src/util/numbers'
import { isAmong, PURCHASE, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import { companies } from '../accounts'
import { plan } from '../agenda'
import { draftSession, moveTo, note, planFor, type Session } from '../auctions'
import { sign, start } from '../esign/flows'
import { giveBack } from '../ledger'
import { members } from '../members'
import { orders, type Order } from '../orders'
import '../order/seeds'
import { paper } from '../papers'
import { partyOf, type Party } from '../parties'
import { goodsPicture } from '../pictures'
import { at, DAY, HOUR, thisHour } from '../records'
import { createDice, kindOf } from '../resourceSeeds'
import { traderOf } from '../traders'
import { bestBid, BIDDER, HOLDER, holdDeposit, judgeSignUp, nextPrice, paySignUp, placeBid, signUp } from './bidding'
import { contractOf } from './contract'
import { enter, initiatorDeposit, publish, review, schedule } from './course'
import { isPlayed } from './rivals'
import { SEEDED } from './seeded'

/** Breed, specification, weight, unit, start price, step; the price is for all of it where it has no unit price. */
type Goods = [breed: string, spec: string, weight: number | null, unit: string, start: number, step: number, more?: Partial<AuctionDishTerms>]

/**
 * What is special about a plot; each part may be left out. play then takes 0 for `begins`, which
 * means that the session isn't published but waits in its status, and 4 for `hours`.
 */
interface Turns {
  /** User of the auction company that it is entrusted to. */
  house?: number
  /** Hours from now to its beginning, and how long it lasts. */
  begins?: number
  hours?: number
  /** Users who sign up; those of `waits` have still to be reviewed. */
  bidders?: number[]
  waits?: number[]
  terms?: Partial<AuctionSessionTerms>
  /** Open to these users only. */
  members?: number[]
}

const people = new Map<number, Party>()

/** The same party each time: bids and sign-ups tell by that whose they are. */
function party(userId: number): Party {
  // Each user id named in the plots and lists has to be in `members`: the result of the search is
  // passed on without a check.
  const known = people.get(userId) ?? partyOf(members.find((member) => member.userId === userId)!)
  people.set(userId, known)
  return known
}

/**
 * reconstruct needs two rivals out of these once winner and owner are taken away; of five, at
 * least three are left.
 */
const scrapBuyers = [1, 1060, 1070, 1140, 1090]
const scrapSellers = [2, 1070, 1080, 1090, 1100, 1110]

const ship: Goods = ['重型折旧废钢', '拆船板，厚度≥12mm', 480, '吨', 2580, 15]
const rolls: Goods = ['报废轧辊', '铸钢轧辊，单件≤8吨', 62, '吨', 3040, 20]
const shavings: Goods = ['机加工钢屑', '45#钢屑，含油率≤2%', 260, '吨', 2120, 10]
const rails: Goods = ['旧钢轨', 'P50，长度≥6m', 120, '吨', 2780, 20]
const crane: Goods = ['旧塔吊标准节', 'L68B1，含连接螺栓', 36, '台', 86_500, 500, { dishType: 1 }]
const frame: Goods = ['厂房拆除钢结构', 'H型钢、檩条，现场切割', 340, '吨', 2560, 10, { deliveryDeadlineNote: '中标后20日内拆完运清' }]
const travelling: Goods = ['报废行车', '10吨双梁行车，含轨道', 3, '台', 148_000, 1000, { dishType: 1 }]
const drums: Goods = ['含油废金属桶', '200L铁桶，HW08，已沥干', 18, '吨', 900, 10, { dangerFlag: 1 }]
const copper: Goods = ['报废电机', '拆除电机，混合功率', null, '吨', 236_000, 2000, { dishType: 1 }]
const heavy: Goods = ['重型折旧废钢', '厚度≥10mm，单件≤800×500mm', 3000, '吨', 2720, 10]
const cut: Goods = ['中型折旧废钢', '厚度6–10mm，剪切料', 800, '吨', 2590, 10]
const iron: Goods = ['生铁', 'L10，含硅1.0–1.25%', 500, '吨', 3120, 10]
const bars: Goods = ['钢筋切头', '长度≤500mm，无混凝土', 600, '吨', 2540, 10]
const baled: Goods = ['折旧废钢打包块', '400×400×600mm液压打包', 450, '吨', 2380, 10]
const broken: Goods = ['折旧废钢破碎料', '堆比重≥1.2t/m³，水洗磁选', 700, '吨', 2620, 10]

/**
 * To be spread into a plot's turns. termsOf puts `terms` last, so this replaces the `bidType` of 0
 * that a purchase gets otherwise.
 */
const sealed: Turns = { terms: { bidType: 1 } }
const { draft, submitted, coming, running, paused, aborted, ended, changed, unpublished, ending, entrusted, unsigned, signing, undecided, stopped, depositDue } = SESSION

/** Kind, who holds it, where it stands, its name, its goods, and what is special; the newest last. */
const plots: [id: number, AuctionType, userId: number, status: number, name: string, Goods[], Turns?][] = [
  [421, SALE, 2, stopped, '武进料场旧轨枕扣件', [rails]],
  [SEEDED.abortedSale, SALE, 2, aborted, '小批量机加工钢屑', [shavings], { begins: -50, hours: 4, bidders: [1070] }],
  [423, SALE, 2, depositDue, '厂矿拆除行车梁', [travelling]],
  [424, SALE, 2, changed, '四季度边角料打包块', [baled], { begins: 60 }],
  [425, SALE, 2, ending, '汾湖料场钢轨 120 吨', [rails], { begins: 52 }],
  [426, SALE, 2, unpublished, '含油废铁桶处置', [drums]],
  [427, SALE, 2, signing, '报废电机整体转让', [copper], { house: 5 }],
  [428, SALE, 2, unsigned, '旧厂房钢结构整体拆除', [frame], { house: 5 }],
  [SEEDED.entrustedSale, SALE, 2, entrusted, '武进料场库存清理', [shavings, baled], { house: 5, members: [1, 1060, 1070] }],
  [430, SALE, 2, submitted, '月度机加工钢屑（12月）', [shavings]],
  [SEEDED.draftSale, SALE, 2, draft, '春节前库存重废', [ship, rails]],
  [432, SALE, 5, submitted, '法院委托：报废轧辊', [rolls], { house: 5 }],
  [433, SALE, 5, draft, '法院委托：旧行车 3 台', [travelling], { house: 5 }],
  [407, SALE, 5, ended, '旧钢轨 P50 120 吨', [rails], { house: 5, begins: -50, hours: 4, bidders: [1060, 1140, 1090] }],
  [SEEDED.endedSale, SALE, 1140, ended, '报废行车 3 台', [travelling], { house: 5, begins: -30, hours: 4, bidders: [1060, 1070] }],
  [405, SALE, 5, paused, '厂房拆除钢结构', [frame], { house: 5, begins: -4, hours: 8 }],
  [SEEDED.hazardousSale, SALE, 2, coming, '机加工钢屑 月度标', [shavings, drums], { begins: 44, hours: 6, bidders: [1, 1060], waits: [1070, 1140] }],
  [SEEDED.comingSale, SALE, 5, coming, '旧塔吊标准节 36 件', [crane], { house: 5, begins: 20, hours: 4, bidders: [1060], waits: [1070, 2] }],
  [SEEDED.directedSale, SALE, 2, running, '瑞丰打包块 450 吨', [baled], { house: 5, begins: -2, hours: 26, bidders: scrapBuyers, members: scrapBuyers }],
  [402, SALE, 1060, running, '报废轧辊 62 吨', [rolls], { begins: -2, hours: 5, bidders: [1, 1140, 1070] }],
  [SEEDED.runningSale, SALE, 1110, running, '拆船重废 480 吨', [ship], { begins: -1, hours: 3, bidders: [1, 1060, 1140, 1090] }],

  [461, PURCHASE, 1, stopped, '采购生铁 500 吨', [iron]],
  [454, PURCHASE, 1, aborted, '采购钢筋切头 600 吨', [bars], { begins: -28, hours: 4, bidders: [2] }],
  [462, PURCHASE, 1, ending, '采购破碎料 700 吨（二期）', [broken], { begins: 70 }],
  [463, PURCHASE, 1, unpublished, '采购打包块 450 吨', [baled]],
  [464, PURCHASE, 1, submitted, '采购重废 3000 吨（1月）', [heavy]],
  [SEEDED.draftPurchase, PURCHASE, 1, draft, '采购剪切料 月度招标', [cut, bars], { terms: { isSpecify: 0 }, members: [2, 1080, 1110] }],
  [453, PURCHASE, 1140, changed, '采购生铁 500 吨', [iron], { begins: 40 }],
  [466, PURCHASE, 1, paused, '采购生铁 800 吨', [iron], { begins: -3, hours: 30 }],
  [SEEDED.undecidedPurchase, PURCHASE, 1, undecided, '采购破碎料 700 吨', [broken], { ...sealed, begins: -20, hours: 4, bidders: scrapSellers }],
  [SEEDED.sealedPurchase, PURCHASE, 1, running, '采购重废 暗标', [heavy], { ...sealed, begins: -1, hours: 20, bidders: scrapSellers }],
  [SEEDED.comingPurchase, PURCHASE, 1, coming, '采购剪切料 800 吨', [cut], { begins: 18, hours: 4, bidders: [1080, 2], waits: [1100, 1110] }],
  [SEEDED.runningPurchase, PURCHASE, 1060, running, '采购重废 3000 吨', [heavy], { begins: -1, hours: 6, bidders: scrapSellers }],
]

/**
 * One dice for remarks, bids and the pauses between them, so one more throw anywhere shifts what
 * the later ones get. roll(n) is used as an index, hence as a whole number from 0 to n - 1.
 */
const roll = createDice(2203)

const certificate = (title: string, owner: Party, breed: string) =>
  paper(
    title,
    [
      ['权利人', owner.name],
      ['标的物', breed],
    ],
    owner.name,
  )

/**
 * `more` is spread last, so what the goods bring along replaces the defaults, such as `dishType` 0
 * or `dangerFlag` 0.
 */
function dishOf(type: AuctionType, owner: Party, [breed, spec, weight, weightUnit, startPrice, priceRange, more]: Goods): AuctionDishTerms {
  const trader = [2, 1060, 1070, 1110, 1140, 1].includes(owner.userId) ? traderOf(owner.userId) : undefined
  const [yard, place] = [trader?.yard ?? '委托方现场', trader?.place ?? companies.find(({ id }) => id === owner.companyId)?.address ?? null]
  const isSale = type === SALE
  // Only goods for sale that start above 2500 are appraised, at 8% over the start price and for
  // the whole of them. Rails at 2780 for 120 tons give 2780 × 1.08 × 120 = 360,288; a lot
  // (`dishType` 1) is priced as a whole already, so the crane parts give 86,500 × 1.08 = 93,420.
  const estimate = isSale && startPrice > 2500 ? bigMultipy(startPrice, more?.dishType === 1 ? 1.08 : 1.08 * (weight ?? 1), 2) : null
  return {
    breed,
    grandBreed: kindOf(breed),
    spec,
    taxRate: isSale ? null : 13,
    sellerMaterialName: isSale ? yard : null,
    deliveryCity: isSale ? place : null,
    buyerMaterialName: isSale ? null : yard,
    transportCity: isSale ? null : place,
    weight,
    weightUnit,
    dishType: 0,
    deliveryType: isSale ? 0 : 1,
    estimatePrice: estimate,
    estimateAttachment: estimate ? certificate('资产评估报告', owner, breed) : null,
    ownershipMaterialAttachment: isSale ? certificate('所有权证明', owner, breed) : null,
    approvalMaterialAttachment: more?.dangerFlag ? certificate('危险废物转移批准文件', owner, breed) : null,
    startPrice,
    priceRange,
    remark: roll(3) ? '以现场实物为准' : null,
    dangerFlag: 0,
    deliveryDeadlineNote: isSale ? '成交后7日内付清货款，15日内提完' : '中标后15日内送完',
    subject: `<p>${breed}，${spec}。${isSale ? '可预约看样，提货时双方过磅。' : '重量以我方磅单为准，货到三日内结算。'}</p>`,
    ...more,
  }
}

function specified(userId: number): AuctionSpecifyCompany {
  const { companyId, name, contact, mobile } = party(userId)
  const company = companies.find(({ id }) => id === companyId)
  return {
    companyId: companyId!,
    companyName: name,
    address: company?.address ?? null,
    userId,
    userName: contact,
    userPhone: mobile,
    businessScope: '废旧金属回收、加工、销售',
  }
}

/**
 * Counts from the current hour, not from the session's beginning: viewing runs from a day ago to
 * three days ahead, whenever the bidding is.
 */
const preview = (days: number): number => thisHour + days * DAY

/**
 * Naming members is enough to make a session directed (`isSpecify` 0). `terms` comes last and has
 * the final word.
 */
const termsOf = (type: AuctionType, name: string, owner: Party, { terms, members }: Turns): AuctionSessionTerms => ({
  auctionSessionName: name,
  isSpecify: members ? 0 : 1,
  startAuctionEnrollNum: 2,
  remind: type === SALE ? '请在报名前到现场看样，报名即视为认可标的现状。' : '送货车辆须提前一天预约，夹带密闭容器的整车退货。',
  publicityStartPrice: 0,
  publicityWinBidMemeber: 0,
  publicityBidPrice: 0,
  bidType: type === SALE ? null : 0,
  auctionContacts: owner.contact,
  auctionMobile: owner.mobile,
  previewTimeBegin: type === SALE ? preview(-1) : null,
  previewTimeEnd: type === SALE ? preview(3) : null,
  previewAddress: type === SALE ? (companies.find(({ id }) => id === owner.companyId)?.address ?? null) : null,
  ...terms,
})

function write(id: number, type: AuctionType, owner: Party, name: string, dishes: AuctionDishTerms[], turns: Turns): Session {
  const terms = termsOf(type, name, owner, turns)
  // Sealed bids don't climb by steps, so the dishes have none, just as dishTerms leaves it out for
  // sessions that users write. It changes the dishes handed in, before the session takes them
  // over.
  if (isSealed(terms)) for (const dish of dishes) dish.priceRange = null
  // The picture's number lies between 20 and 39: session 401 gets 20 + 401 % 20 = 21. The notice
  // names the first dish, so there has to be one.
  return draftSession(
    {
      type,
      terms,
      owner,
      house: turns.house ? party(turns.house) : null,
      files: [...goodsPicture(20 + (id % 20)), certificate(type === SALE ? '竞卖公告' : '招标公告', owner, dishes[0]!.breed)],
      dishes,
      members: (turns.members ?? []).map(specified),
    },
    id,
  )
}

/** Somebody who is not in front bids; nobody goes on for ever. From now on, who is looked in as bids for himself. */
function bidOnce(session: Session, isPast: boolean): void {
  // Bids are planned for the whole length beforehand, and the session may have been paused or
  // ended when their time comes.
  if (session.status !== running) return
  const dish = session.dishes[roll(session.dishes.length)]!
  const taken = session.signUps.filter(({ status, company }) => status === SIGN_UP.accepted && (isPast || !isPlayed(company)))
  if (isSealed(session.terms)) {
    // Under sealed bidding a company bids once on a dish: the first in order of sign-up that
    // hasn't yet. When all have, nothing happens.
    const silent = taken.find(({ company }) => dish.bids.every(({ bidder }) => bidder !== company))
    // Between 0 and 5.9% below the start price. From 2720, a throw of 30 gives 2720 × 0.97 =
    // 2638.4, so 2638.
    if (silent) placeBid(session, dish, silent.company, Math.round(Number(dish.terms.startPrice) * (1 - roll(60) / 1000)))
    return
  }
  const rivals = taken.filter(({ company }) => company !== bestBid(session, dish)?.bidder)
  // With no rival left the dice is still asked for one of 1, not of 0; the index 0 then finds
  // nothing, and the check below skips the bid.
  const rival = rivals[roll(rivals.length || 1)]
  const price = nextPrice(session, dish)
  // Bidding stops 6% away from the start price, upwards in a sale and downwards in a purchase.
  // From 2580, a next price of 2730 (5.8%) is still bid, 2745 (6.4%) no longer.
  if (rival && Math.abs(price / Number(dish.terms.startPrice) - 1) < 0.06) placeBid(session, dish, rival.company, price)
}

/** Signed up days before, reviewed hours later. */
function enrol(session: Session, { bidders = [], waits = [] }: Turns, begin: number): void {
  // Three hours before the beginning, or before now if it is yet to begin. The first user signs up
  // 47 minutes earlier than that, the next 94, and the sixth 282, which is still long after play
  // has published the session.
  const last = Math.min(begin, thisHour) - 3 * HOUR
  for (const [index, userId] of [...bidders, ...waits].entries()) {
    at(last - (index + 1) * 47 * 60_000, () => {
      // A single dangerous dish makes everybody bring a licence, also those who only want the
      // other goods.
      const isDanger = session.dishes.some(({ terms }) => terms.dangerFlag)
      const company = party(userId)
      const made = signUp(
        session,
        company,
        isDanger
          ? [
              paper(
                '危险废物经营许可证',
                [
                  ['单位', company.name],
                  ['类别', 'HW08、HW49'],
                ],
                '生态环境局',
              ),
            ]
          : [],
      )
      if (made.deposit) paySignUp(session, made)
      // Those of `waits` sign up and pay like the others but aren't judged, so that there is
      // something left to review; bidOnce passes them over.
      if (bidders.includes(userId)) judgeSignUp(session, made, true, '资料齐全')
    })
  }
}

const secure = (session: Session) => holdDeposit(session, HOLDER, session.owner, initiatorDeposit(session))

/** Its owner has signed, the auction company has not. */
function sendContract(session: Session): void {
  const { owner, house } = session
  // The owner has to come first, as the signature below is put for the first signer. Needs a
  // session with an auction company.
  const signers = [owner, house!].map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  const flow = start(
    contractOf(session, (party) => party === owner),
    owner,
    '委托拍卖合同',
    signers,
  )
  sign(flow, flow.signers[0]!)
}

/** Whoever looks in at first finds it waiting; after that the platform's people get to it. */
const goOn = (session: Session) => planFor(session, thisHour + 2 * HOUR, () => enter(session, session.status))

/**
 * Takes a plot through its life at times in the past: written, then either waiting for somebody,
 * or reviewed, published, signed up for and bid on. For a published session that is coming,
 * running, ended, undecided or aborted, nothing here sets the status of the plot; it has to follow
 * from its hours and bidders. The aborted ones, for instance, have one bidder where termsOf asks
 * for two.
 */
function play([id, type, userId, status, name, goods, turns = {}]: (typeof plots)[number]): void {
  const owner = party(userId)
  const { begins = 0, hours = 4 } = turns
  const begin = thisHour + begins * HOUR
  // Three days before the beginning, or before now where that is earlier: a session that begins in
  // 60 hours was written 72 hours ago, one that began 50 hours ago was written 122 hours ago.
  const written = Math.min(begin, thisHour) - 3 * DAY
  const session = at(written, () =>
    write(
      id,
      type,
      owner,
      name,
      goods.map((one) => dishOf(type, owner, one)),
      turns,
    ),
  )
  // A draft has neither a deposit nor a log yet.
  if (status === draft) return
  if (begins === 0) {
    // It waits for its people, or for the platform's.
    return at(written + HOUR, () => {
      note(session, owner.contact, '场次提交')
      if (isAmong(status, unpublished, unsigned, signing)) note(session, '平台运营', '场次提交审核', '审核通过')
      // Two kinds are left without the initiator's deposit: the stopped ones, and those that still
      // wait for it.
      if (status === stopped) note(session, '平台运营', '场次终止', '审核通过')
      else if (status !== depositDue) secure(session)
      // A session to be signed is first put to `unsigned`, and only then is its contract started
      // and signed by the owner.
      moveTo(session, status === signing ? unsigned : status)
      if (status === signing) sendContract(session)
      // Has to come last: planFor remembers the number of moves, and a move after it would cancel
      // what was planned.
      goOn(session)
    })
  }
  at(written + HOUR, () => {
    secure(session)
    review(session, true, '平台运营')
  })
  // The length goes in as minutes: 26 hours are 1560. Publishing has to precede the sign-ups of
  // the next line.
  at(written + 3 * HOUR, () => publish(session, schedule(session, begin, hours * 60)))
  enrol(session, turns, begin)
  if (status === changed || status === ending || status === paused) {
    // Where the session returns to if the change or the end is refused, or the pause is over: a
    // paused one was already running, the others were still to begin.
    session.statusBefore = status === paused ? running : coming
    // A session that has begun is stopped an hour after its beginning, one that hasn't two hours
    // ago. Returning here also means that no bids are planned for it.
    return at(Math.max(begin, written) === begin && begin < thisHour ? begin + HOUR : thisHour - 2 * HOUR, () => {
      moveTo(session, status)
      goOn(session)
    })
  }
  // About 24 bids over the whole length. In a session of 3 hours the mean pause is 7.5 minutes,
  // and each one is 0.5 to 1.49 times that.
  const pause = (hours * HOUR) / 24
  for (let time = begin + 4 * 60_000; time < begin + hours * HOUR; time += pause * (0.5 + roll(100) / 100)) {
    // Settled while planning, not when the bid is made, so a bid that lies ahead now still counts
    // as such when its time comes.
    const isPast = time < Date.now()
    // Not planFor: that would drop the bids as soon as the session moves on. bidOnce looks at the
    // status instead.
    plan(time, () => bidOnce(session, isPast))
  }
}

/** The session that an order came from: its goods, and who else wanted them. */
function reconstruct(order: Order): void {
  const type = order.orderType === sourceEnum.auctionOrder ? SALE : PURCHASE
  // An order lists the buyer first. Both go through `party`, so that they are the same objects as
  // in the lists of rivals and can be taken out of them below.
  const [buyer, seller] = order.parties.map(({ userId }) => party(userId)) as [Party, Party]
  const [owner, winner] = type === SALE ? [seller, buyer] : [buyer, seller]
  const [line] = order.lines
  const { breed, spec, weight, weightUnit, price } = line!
  // The start price is guessed back from the result, 3% below it in a sale and 3% above in a
  // purchase, to the nearest ten: 2650 gives 2570 or 2730.
  const start = Math.round((price * (type === SALE ? 0.97 : 1.03)) / 10) * 10
  const step = 10
  const dish = dishOf(type, owner, [breed, spec, weight, weightUnit, start, step])
  const name = `${type === SALE ? '' : '采购'}${breed} ${weight} 吨`
  // The hall closes on the hour; the order follows.
  const end = Math.floor(order.createTime / HOUR) * HOUR
  // Keeps the id that the order names, so that the order leads to this session. With empty turns
  // it is open to everybody, and its bids aren't sealed.
  const session = at(end - 5 * DAY, () => write(order.auctionSession!.id, type, owner, name, [dish], {}))
  session.auctionSessionCode = order.auctionSession!.code
  // Four hours, or 240 minutes, that finish exactly at `end`. The schedule is set directly,
  // without publish, as all of it is over.
  session.schedule = at(end - 3 * DAY, () => schedule(session, end - 4 * HOUR, 240))
  dish.taxRate = order.taxRate
  const rivals = (type === SALE ? scrapBuyers : scrapSellers).map(party).filter((one) => one !== winner && one !== owner)
  const bidders = [rivals[0]!, rivals[1]!, winner]
  // The deposits are held and given back at once, the winner's too. Ids end in 00 to 02 here and
  // in 50 to 54 for the bids, so they don't clash within a session.
  session.signUps = bidders.map((company, index) => {
    const deposit = Number(session.schedule.signUpDeposit)
    const payment = holdDeposit(session, BIDDER, company, deposit, 'offline')
    giveBack(payment)
    return { id: session.id * 100 + index, company, time: end - 2 * DAY, status: SIGN_UP.accepted, opinion: '资料齐全', deposit, payment, licences: [] }
  })
  const [only] = session.dishes
  const rounds = 5
  // The list runs back in time, so prices fall along it in a sale and rise in a purchase. A sale
  // closed at 2650 has 2650, 2640, 2630, 2620 and 2610, made 3, 20, 37, 54 and 71 minutes before
  // the end.
  const signed = type === SALE ? -1 : 1
  only!.bids = Array.from({ length: rounds }, (_, back) => ({
    id: session.id * 100 + 50 + back,
    bidder: back === 0 ? winner : bidders[(back + 1) % 3]!,
    offerTime: end - 60_000 * (3 + back * 17),
    offerPrice: price + signed * back * step,
  }))
  // The very object from the list, not a copy: the views find the winning bid by identity.
  only!.winner = only!.bids[0]!
  only!.order = order
  // Set without moveTo, so nobody is told and no move is counted.
  session.status = ended
  at(end - 3 * DAY, () => note(session, '平台运营', '场次发布'))
  at(end, () => note(session, '平台运营', '竞价结束'))
}

// New sessions go to the front of the list, so going backwards keeps them in the same order as
// `orders`. The plots follow and thus stand before them, the last plot first.
for (const order of orders.toReversed()) if (order.auctionSession) reconstruct(order)
for (const plot of plots) play(plot)
