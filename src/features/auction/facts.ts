// A session and what belongs to it, as who holds it reads them.
import { statusOf, type AuctionSide } from './sides'
import { AUCTION_TYPE_OPTION, dangerText, depositState, dishTypeText, IS_WON_OPTIONS, signUpMark, yesText } from './tables'
import type {
  AuctionBid,
  AuctionDish,
  AuctionDishTerms,
  AuctionSession,
  AuctionSignUp,
  AuctionSpecifyCompany,
  AuctionWinningBid,
} from '@/commands/auctionRecords'
import type { AttachmentRecord } from '@/commands/records'
import { rateText } from '@/features/trade/rates'
import { deliveryTypeText } from '@/features/trade/resource'
import { timestampToString } from '@/util/dates'
import { fact, pair, timeFact, timeText, weighedOrDash, type Fact } from '@/util/facts'
import { photosOf } from '@/util/files'
import type { NumberLike } from '@/util/filters'
import { getLabelName } from '@/util/lookup'
import { showAmount } from '@/util/numbers'
import { SALE } from '@/util/statuses'

/** A long press copies nothing of it. */
const still = (label: string, value: NumberLike, more?: Partial<Fact>): Fact => fact(label, value, { copy: '', ...more })

const time = (label: string, at: NumberLike): Fact => fact(label, timeText(at), { copy: timeText(at) || '-', blank: true })

const fee = (label: string, rate: NumberLike): Fact => fact(label, Number(rate) ? rateText(rate) : '-', { copy: String(rate ?? '') })

const file = (label: string, record: AttachmentRecord | null): Fact => still(label, '', { files: photosOf(record) })

function previewText({ previewTimeBegin: begin, previewTimeEnd: end }: AuctionSession): string {
  return begin && end ? `${timestampToString(begin)} 至 ${timestampToString(end)}` : ''
}

export const sessionNames = ({ auctionSessionName: name, auctionSessionCode }: AuctionSession): Fact[] => [
  fact('场次名称：', name || '暂无', { copy: name, strong: true }),
  fact('场次编号：', auctionSessionCode),
]

/** To who reviews it, whose it is counts before all else. */
export function sessionFacts(side: AuctionSide, session: AuctionSession, isReview = false): Fact[] {
  const { label, tone } = statusOf(side, session.status)
  const isSale = side.type === SALE
  return [
    ...(isReview ? [fact('委托公司：', session.companyName || '暂无', { copy: session.companyName ?? '' })] : []),
    ...sessionNames(session),
    fact('状态：', label, { copy: String(session.status), tone }),
    ...(isSale && !isReview ? [fact('拍卖公司：', session.auctionCompanyName)] : []),
    time('开始时间：', session.beginTime),
    time('结束时间：', session.endTime),
    time('发布时间：', session.publishTime),
    fact('定向场次：', yesText(session.isSpecify)),
    fact('起拍报名数：', session.startAuctionEnrollNum),
    fact('公开起拍价：', yesText(session.publicityStartPrice)),
    still('联系人：', session.auctionContacts),
    still('联系方式：', session.auctionMobile, { phone: true }),
    ...(isSale ? [still('预展时间：', previewText(session)), still('预展地点：', session.previewAddress)] : []),
    fee('委托方服务费：', session[side.fees.entruster]),
    fee(`${side.winner}服务费：`, session[side.fees.winner]),
    ...(isSale ? [] : [still('竞价方式：', getLabelName(session.bidType, AUCTION_TYPE_OPTION), { blank: true })]),
    fact('特别提醒：', session.remind),
    still('附件：', '', { files: session.sysAttachmentList }),
  ]
}

const weight = (dish: AuctionDishTerms): Fact => still('重量：', weighedOrDash(dish.weight, dish.weightUnit), { strong: true })

const amount = (label: string, value: NumberLike, more?: Partial<Fact>): Fact => fact(label, showAmount(value), more)
const amountOrDash = (label: string, value: NumberLike): Fact =>
  fact(label, Number(value) ? showAmount(value) : '-', { copy: showAmount(value) })

const papers = (dish: AuctionDishTerms): Fact[] =>
  pair(
    file('评估附件：', dish.estimateAttachment),
    file('所有权证明材料：', dish.ownershipMaterialAttachment),
    file('批准文件材料：', dish.approvalMaterialAttachment),
  )

const step = (side: AuctionSide, { priceRange }: AuctionDishTerms): Fact =>
  (side.type === SALE ? amount : amountOrDash)(`${side.step}(元)：`, priceRange)

const goods = (dish: AuctionDishTerms): Fact[] => [
  ...pair(fact('品名：', dish.breed, { strong: true }), fact('品种大类：', dish.grandBreed)),
  fact('规格：', dish.spec),
]

const terms = (dish: AuctionDishTerms): Fact[] => [
  weight(dish),
  still('报盘方式：', dishTypeText(dish.dishType)),
  still('提货方式：', deliveryTypeText(dish.deliveryType)),
]

export function dishFacts(side: AuctionSide, dish: AuctionDish): Fact[] {
  const isSale = side.type === SALE
  const rate = fact('开票税率：', rateText(dish.taxRate))
  return [
    ...goods(dish),
    ...(isSale ? [fact('是否危废品：', dangerText(dish.dangerFlag)), rate] : [rate]),
    fact(side.yard.label, dish[side.yard.name]),
    still(side.place.label, dish[side.place.name]),
    ...terms(dish),
    still('交货期限：', dish.deliveryDeadlineNote),
    ...(isSale ? [amountOrDash('评估价(元)：', dish.estimatePrice), ...papers(dish)] : []),
    amount('起拍价(元)：', dish.startPrice, { strong: true }),
    step(side, dish),
    fact('备注：', dish.remark),
  ]
}

/** `openOrder` leads to what came of it, for who is a side of that. */
export function winnerFacts(side: AuctionSide, bid: AuctionWinningBid, openOrder: (() => unknown) | undefined): Fact[] {
  const isSale = side.type === SALE
  return [
    ...goods(bid),
    fact('开票税率：', rateText(bid.taxRate)),
    fact(isSale ? '料场名称：' : side.yard.label, bid[side.yard.name]),
    still(side.place.label, bid[side.place.name]),
    ...terms(bid),
    ...(isSale ? [amount('评估价(元)：', bid.estimatePrice), ...papers(bid)] : []),
    amount('起拍价(元)：', bid.startPrice),
    step(side, bid),
    fact('备注：', bid.remark),
    fact(`${side.winner}：`, bid[side.bidderName]),
    timeFact('出价时间：', bid.offerTime),
    amount('出价(元)：', bid.offerPrice, { strong: true }),
    fact('中标订单号：', bid.orderCode, { open: openOrder }),
  ]
}

/** A bid that is sold to is won or not; one that is bought from may wait, too. */
const outcome = (side: AuctionSide, isWin: number): string =>
  side.type === SALE ? (isWin === 2 ? '是' : '否') : getLabelName(isWin, IS_WON_OPTIONS)

export const auctionOfferFacts = (side: AuctionSide, bid: AuctionBid): Fact[] => [
  fact(`${side.bidder}：`, bid[side.bidderName]),
  timeFact('出价时间：', bid.offerTime),
  amount('出价单价(元)：', bid.offerPrice, { strong: true }),
  fact('是否中标：', outcome(side, bid.isWin), { blank: true }),
]

export const bidFacts = (side: AuctionSide, bid: AuctionBid): Fact[] => [
  ...auctionOfferFacts(side, bid),
  fact('中标订单号：', bid.orderCode || '-'),
]

const contactFacts = ({ address, userName, userPhone, businessScope }: AuctionSignUp | AuctionSpecifyCompany): Fact[] => [
  fact('公司地址：', address),
  fact('联系人：', userName),
  fact('联系方式：', userPhone, { phone: true }),
  fact('经营范围：', businessScope),
]

export const memberFacts = (member: AuctionSpecifyCompany): Fact[] => [
  fact('会员名称：', member.companyName, { strong: true }),
  ...contactFacts(member),
]

/** To who reviews a sign-up. */
export const applicantFacts = (signUp: AuctionSignUp): Fact[] => [
  ...contactFacts(signUp),
  amount('保证金(元)：', signUp.deposit),
  fact('保证金状态：', depositState(signUp)),
]

export function signUpFacts(side: AuctionSide, signUp: AuctionSignUp, isDanger: boolean): Fact[] {
  const { text, tone } = signUpMark(signUp)
  return [
    fact('会员名称：', signUp[side.bidderName], { strong: true }),
    ...applicantFacts(signUp),
    fact('是否中标：', signUp.isWin === 2 ? '是' : '否'),
    fact(`中标${side.dish}号：`, signUp.dishCode),
    fact('中标订单号：', signUp.orderCode),
    fact('状态：', text, { tone }),
    ...(side.type === SALE && isDanger ? [file('危废品资质证书：', signUp.dangerAttachmentVOList)] : []),
  ]
}

/** All that its editors go by. */
export const sessionCards =
  (side: AuctionSide) =>
  (session: AuctionSession): Fact[][] => [
    sessionFacts(side, session),
    ...session.auctionDishList.map((dish) => dishFacts(side, dish)),
    ...session.auctionSessionSpecifyCompanyList.map(memberFacts),
  ]
