import type { AuctionSession } from '../../src/commands/auctionRecords'
import type { LicenceExpiry } from '../../src/commands/companyRecords'
import type { LogisticsDemand } from '../../src/commands/freightRecords'
import { banners } from '../banners'
import type { Handlers } from '../handler'

const HOUR = 3_600_000
/** The start of the current hour: sessions and trucks keep to round times. */
const now = Math.floor(Date.now() / HOUR) * HOUR

const goodsPicture = (picture: number) => [{ id: 2600 + picture, name: `${picture}.svg`, path: `/img/goods-${picture}.svg` }]

type AuctionSeed = [name: string, status: number, begin: number, hours: number, price: number | null, company: string, picture?: number]

const auction = (id: number, [name, status, begin, hours, curPrice, companyName, picture]: AuctionSeed): AuctionSession => ({
  id,
  auctionSessionName: name,
  status,
  beginTime: now + begin * HOUR,
  endTime: now + (begin + hours) * HOUR,
  curPrice,
  companyName,
  attachments: picture ? goodsPicture(picture) : null,
})

const forwardAuctions = (
  [
    ['拆船重废 480 吨', 3, -1, 3, 2655, '沧州渤堤拆船物资有限公司', 21],
    ['报废轧辊 62 吨', 3, -2, 5, 3120, '苏州沙澄特钢有限公司', 22],
    ['旧塔吊标准节 36 件', 2, 20, 4, 86500, '江苏公信拍卖有限公司', 23],
    ['机加工钢屑 月度标', 2, 44, 6, 2180, '常州瑞丰废旧物资有限公司'],
    ['厂房拆除钢结构', 5, -4, 8, 2740, '江苏公信拍卖有限公司', 24],
    ['报废行车 3 台', 81, -30, 4, 154000, '唐山滦澄钢铁有限公司', 25],
    ['旧钢轨 P50 120 吨', 8, -50, 4, 2890, '江苏公信拍卖有限公司', 26],
  ] satisfies AuctionSeed[]
).map((seed, index) => auction(401 + index, seed))

const reverseAuctions = (
  [
    ['采购重废 3000 吨', 3, -1, 6, 2690, '苏州沙澄特钢有限公司', 31],
    ['采购剪切料 800 吨', 2, 18, 4, 2560, '苏州恒澄金属再生有限公司', 32],
    ['采购生铁 500 吨', 21, 40, 4, 3050, '唐山滦澄钢铁有限公司', 33],
    ['采购钢筋切头 600 吨', 9, -28, 4, null, '苏州恒澄金属再生有限公司', 34],
  ] satisfies AuctionSeed[]
).map((seed, index) => auction(451 + index, seed))

type DemandSeed = [company: string, breed: string, weight: number, from: string, to: string, hours: number, hasButton: 0 | 1]

const demandSeeds: DemandSeed[] = [
  ['苏州恒澄金属再生有限公司', '重废', 66, '常州市武进区湖塘镇', '苏州市吴中区临澄路8号', 20, 1],
  ['苏州沙澄特钢有限公司', '剪切料', 132.5, '苏州市相城区澄运路36号', '苏州市张家港市锦澄镇', 26, 1],
  ['常州瑞丰废旧物资有限公司', '钢筋切头', 31.8, '常州市金坛区尧塘镇', '苏州市张家港市锦澄镇', 30, 0],
  ['唐山滦澄钢铁有限公司', '拆船板', 240, '沧州市黄骅市港澄路3号', '唐山市滦州市澄钢大道100号', 44, 1],
  ['金坛区老周废钢经营部', '中废', 28, '常州市金坛区尧塘镇', '常州市武进区鸣澄路9号', 50, 1],
]

const logisticsDemands: LogisticsDemand[] = demandSeeds.map(
  ([companyName, breed, weight, startAddress, endAddress, hours, hasButton], index) => ({
    id: 801 + index,
    companyName,
    breed,
    weight,
    startAddress,
    endAddress,
    deliveryTime: now + hours * HOUR,
    hasButton,
    attachments: index === 2 ? null : goodsPicture(40 + index),
  }),
)

/** By company. */
const licences: Record<number, LicenceExpiry> = {
  102: { type: '营业执照', expireDay: 0, day: 12 },
  103: { type: '再生资源回收备案', expireDay: 3, day: null },
}

const pageOf = <Row>(rows: Row[], { pageNo, pageSize }: { pageNo: number; pageSize: number }) =>
  rows.slice((pageNo - 1) * pageSize, pageNo * pageSize)

export const handlers: Handlers = {
  query_ad: () => banners,

  query_sum_order: () => ({
    settleWeightStr: '386.5万吨',
    settleAmountStr: '102.4亿元',
    settleOrderCountStr: '8.6万笔',
    userCountStr: '12780家',
  }),

  front_auction_index: ({ auctionSessionType, ...page }) => pageOf(auctionSessionType ? reverseAuctions : forwardAuctions, page),

  font_dlvy_bill_page: (page) => ({ list: pageOf(logisticsDemands, page) }),

  company_expire_message: (_, { companyId }) => licences[companyId ?? 0] ?? null,
}
