// The public notice of a session, as the platform fills it in from its template.
import type { FilledTemplate } from '../../src/commands/esignRecords'
import { dishTypeText } from '../../src/features/auction/tables'
import { deliveryTypeText } from '../../src/features/trade/resource'
import { showAmount, showWeight } from '../../src/util/numbers'
import { SALE } from '../../src/util/statuses'
import type { Dish, Session } from '../auctions'
import { paper } from '../papers'
import { HOUR } from '../records'

/** Shown to all alike, wherever the stand-in runs. */
export const when = (time: number | null): string => (time ? new Date(time + 8 * HOUR).toISOString().slice(0, 16).replace('T', ' ') : '另行通知')

/** What who signs up has to have read. */
export const instructions = paper(
  '竞价须知',
  [
    ['一', '报名即视为认可标的现状'],
    ['二', '保证金未中标的，场次结束后退还'],
    ['三', '出价一经提交，不得撤回'],
    ['四', '结束前出价，场次自动延时'],
    ['五', '中标后须按公告期限付款提货'],
    ['六', '违约的，保证金不予退还'],
  ],
  '澄埠平台',
)

/**
 * Also the id of the filled template below, so both follow the session's type alike.
 */
export const noticeTemplateId = ({ auctionSessionType }: Session): number => (auctionSessionType === SALE ? 3121 : 3122)

/**
 * Builds the notice from the session as it stands at the time of the call and changes nothing in
 * it. The dishes become a table, everything else becomes single items before and after it.
 */
export function fillNotice(session: Session): FilledTemplate {
  const { terms, schedule, owner, house, dishes } = session
  const isSale = session.auctionSessionType === SALE
  // Each entry gives one column: its name and label make the heading, `read` makes the cell of a
  // dish. Headings and rows both come from this list, so a new column needs one entry here. Most
  // readers take `terms` from the dish and thereby hide the session's; the one for startPrice
  // takes only the price, so its publicityStartPrice is the session's. A price of 5000 is thus
  // withheld for all dishes or for none. A weight of 0 or none reads as to be weighed on site.
  const facts: [name: string, label: string, read: (dish: Dish) => string][] = [
    ['breed', '品名', ({ terms }) => terms.breed],
    ['spec', '规格', ({ terms }) => terms.spec],
    ['weight', '重量', ({ terms }) => (terms.weight ? showWeight(terms.weight) + terms.weightUnit : '以现场过磅为准')],
    isSale ? ['deliveryCity', '发货地', ({ terms }) => terms.deliveryCity ?? '-'] : ['transportCity', '收货地', ({ terms }) => terms.transportCity ?? '-'],
    ['dishType', '报盘方式', ({ terms }) => dishTypeText(terms.dishType)],
    ['startPrice', '起拍价', ({ terms: { startPrice } }) => (terms.publicityStartPrice === 1 ? '不公开' : `${showAmount(startPrice)}元`)],
    ['deliveryType', '提货方式', ({ terms }) => deliveryTypeText(terms.deliveryType)],
  ]
  const item = (columnName: string, columnDesc: string, columnValue: string) => ({ columnName, columnDesc, columnValue, visible: 1 })
  // Times go through `when`, which adds eight hours and prints them without a zone: 02:00 UTC
  // reads 10:00, and a missing time reads "另行通知". A delayPeriod of null, as `schedule` sets it for
  // sealed sessions, is printed as 0 seconds, and a missing startAuctionEnrollNum as 1. The
  // viewing item appears for sales only. The house is named only if it is a company other than the
  // owner.
  return {
    id: noticeTemplateId(session),
    groupSet: {
      titleGroup: [item('name', '标题', terms.auctionSessionName), item('code', '编号', `${isSale ? '竞卖' : '竞买'}公告 ${session.auctionSessionCode}`)],
      contenTableGroup: {
        tableMap: {
          item: {
            columnNameList: facts.map(([columnName, columnDesc]) => ({ columnName, columnDesc, visible: 1 })),
            columnValueList: dishes.map((dish) => Object.fromEntries(facts.map(([name, , read]) => [name, read(dish)]))),
          },
        },
      },
      tailGroup: [
        item('note', '备注', '本公告未尽事宜，以平台交易规则为准。'),
        item('time', '竞价时间', `${when(schedule.beginTime)} 开始，${when(schedule.endTime)} 结束；结束前 ${schedule.delayPeriod ?? 0} 秒内有新出价的，自动延时。`),
        item(
          'sign',
          '报名要求',
          `报名截止 ${when(schedule.signUpEndTime)}，须缴纳保证金 ${showAmount(schedule.signUpDeposit)} 元，不少于 ${terms.startAuctionEnrollNum ?? 1} 家报名方可开拍。`,
        ),
        ...(isSale ? [item('preview', '看样', `${when(terms.previewTimeBegin)} 至 ${when(terms.previewTimeEnd)}，${terms.previewAddress ?? '委托方现场'}。`)] : []),
        item('party', isSale ? '委托方' : '采购方', house && house.companyId !== owner.companyId ? `${owner.name}，由${house.name}组织拍卖。` : `${owner.name}。`),
        item('contact', '联系方式', `${terms.auctionContacts ?? ''} ${terms.auctionMobile ?? ''}`),
      ],
    },
  }
}
