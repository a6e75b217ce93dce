import type { AuctionSession } from '../../src/commands/auctionRecords'
import type { Handlers } from '../handler'
import { goodsPicture } from '../pictures'
import { HOUR, pageOf, thisHour } from '../records'

type AuctionSeed = [name: string, status: number, begin: number, hours: number, price: number | null, company: string, picture?: number]

const auction = (id: number, [name, status, begin, hours, curPrice, companyName, picture]: AuctionSeed): AuctionSession => ({
  id,
  auctionSessionName: name,
  status,
  beginTime: thisHour + begin * HOUR,
  endTime: thisHour + (begin + hours) * HOUR,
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

export const handlers: Handlers = {
  front_auction_index: ({ auctionSessionType, ...page }) => pageOf(auctionSessionType ? reverseAuctions : forwardAuctions, page).list,
}
