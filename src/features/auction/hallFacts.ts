// A session and its dishes, as who bids reads them.
import { maskName, startPriceText } from './hall'
import type { AuctionSide } from './sides'
import { AUCTION_TYPE_OPTION, dangerText, dishTypeText, isSealed } from './tables'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { rateText } from '@/features/trade/rates'
import { deliveryTypeText } from '@/features/trade/resource'
import { fact, timeText, weighed, type Fact } from '@/util/facts'
import { getLabelName } from '@/util/lookup'
import { showAmount, sumFormat } from '@/util/numbers'
import { SALE } from '@/util/statuses'

/**
 * Only a sale has a row for the auction company. The way of bidding is looked up by what isSealed
 * says, as 1 or 0, and not by the session's own bidType.
 */
export const hallSessionFacts = (side: AuctionSide, session: AuctionSession): Fact[] => [
  fact('委托公司：', session.companyName),
  ...(side.type === SALE ? [fact('拍卖公司：', session.auctionCompanyName || '-')] : []),
  fact('开票税率：', rateText(session.taxRate)),
  fact('保证金：', `￥${showAmount(session.signUpDeposit)}`),
  fact('竞价方式：', getLabelName(isSealed(session) ? 1 : 0, AUCTION_TYPE_OPTION)),
  fact('联系人：', session.auctionContacts),
  fact('联系方式：', session.auctionMobile, { phone: true }),
  fact('发布日期：', timeText(session.publishTime) || '-'),
  fact('报名截止时间：', timeText(session.signUpEndTime) || '-'),
]

/**
 * The side holds the names of the two fee fields, not the rates, so one sentence serves sales and
 * purchases. A rate that is null or undefined reads as 0%.
 */
export const feeNotice = ({ fees, winner }: AuctionSide, session: AuctionSession): string =>
  `成交后需向澄埠智慧服务平台支付平台使用费（委托方：成交金额的${session[fees.entruster] ?? 0}%，${winner}：成交金额的${session[fees.winner] ?? 0}%）`

/**
 * A weight that is missing, zero or no number becomes an empty text, and its unit is then not
 * shown either.
 */
export const weightFact = ({ weight, weightUnit }: AuctionDish): Fact =>
  fact('重量：', Number(weight) ? weighed(weight, weightUnit) : '', { blank: true })

/**
 * The missing name is looked at first: without a winner the row reads 暂无 even where names are
 * withheld, and maskName gets no null. With the flag at 1, ABCDEFG becomes AB****FG.
 */
function winnerText({ publicityWinBidMemeber }: AuctionSession, name: string | null): string {
  if (!name) return '暂无'
  return publicityWinBidMemeber === 1 ? maskName(name) : name
}

/**
 * Here too 暂无 comes before the secret, so *** means that there is a price which is withheld. A
 * price of 0 counts as none; 2700.5 reads ￥2,700.50.
 */
function dealText({ publicityBidPrice }: AuctionSession, { transactionPrice }: AuctionDish): string {
  if (!Number(transactionPrice)) return '暂无'
  return publicityBidPrice === 1 ? '***' : `￥${sumFormat(transactionPrice)}`
}

/**
 * The side gives field names as well as labels: dish[side.bidderName] is companyName in a sale and
 * resourceCompanyName in a purchase. Rows for a sale alone are spread from an array that is empty
 * otherwise, which keeps the order of the others.
 */
export function hallDishFacts(side: AuctionSide, session: AuctionSession, dish: AuctionDish): Fact[] {
  const isSale = side.type === SALE
  // A secret start price comes back as '-', and the row below compares with exactly that to leave
  // out the ￥. A missing step keeps its sign and reads ￥-.
  const start = startPriceText(session, dish)
  const { estimatePrice, estimateAttachment } = dish
  return [
    fact('品名：', dish.breed, { strong: true }),
    fact('规格：', dish.spec),
    weightFact(dish),
    fact(side.place.label, dish[side.place.name]),
    fact('中标会员：', winnerText(session, dish[side.bidderName])),
    ...(isSale ? [fact('评估价(元)：', Number(estimatePrice) ? showAmount(estimatePrice) : '-')] : []),
    ...(isSale && estimateAttachment ? [fact('评估附件：', '', { copy: '', files: [estimateAttachment] })] : []),
    fact('报盘方式：', dishTypeText(dish.dishType)),
    fact('起拍价：', start === '-' ? start : `￥${start}`, { strong: true }),
    fact(`${side.step}：`, `￥${Number(dish.priceRange) ? sumFormat(dish.priceRange) : '-'}`, { strong: true }),
    fact('拍卖周期：', `${session.auctionPeriodMinute ?? '-'}分钟`),
    fact('延时周期：', session.delayPeriod ? `${session.delayPeriod}秒/次` : '-'),
    fact('成交价：', dealText(session, dish)),
    fact('提货方式：', deliveryTypeText(dish.deliveryType)),
    fact('交货期限：', dish.deliveryDeadlineNote),
    ...(isSale ? [fact('是否危废品：', dangerText(dish.dangerFlag))] : []),
  ]
}
