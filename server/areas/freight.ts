import type { DealRoute, LogisticsDemand } from '../../src/commands/freightRecords'
import type { Handlers } from '../handler'
import { goodsPicture } from '../pictures'
import { HOUR, pageOf, thisHour } from '../records'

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
    deliveryTime: thisHour + hours * HOUR,
    hasButton,
    attachments: index === 2 ? null : goodsPicture(40 + index),
  }),
)

const places: [province: string, city: string, county: string][] = [
  ['江苏省', '常州市', '武进区'],
  ['江苏省', '苏州市', '张家港市'],
  ['江苏省', '无锡市', '江阴市'],
  ['江苏省', '苏州市', '太仓市'],
  ['上海市', '上海市', '宝山区'],
]

/** What a carrier has driven, the newest first: by company. */
const routesOf: Record<number, DealRoute[]> = {
  104: Array.from({ length: 23 }, (_, index) => {
    const [startProvince, startCity, startCounty] = places[index % places.length]!
    const [endProvince, endCity, endCounty] = places[(index + 1 + (index % 3)) % places.length]!
    const dlvyPrice = index === 2 ? null : 36 + ((index * 7) % 20) / 2
    return { startProvince, startCity, startCounty, endProvince, endCity, endCounty, dlvyPrice }
  }),
}

const ends = ['startProvince', 'startCity', 'startCounty', 'endProvince', 'endCity', 'endCounty'] as const

export const handlers: Handlers = {
  font_dlvy_bill_line_page: ({ customerId, ...asked }) =>
    pageOf(
      (routesOf[customerId] ?? []).filter((route) => ends.every((end) => !asked[end] || asked[end] === route[end])),
      asked,
    ),

  font_dlvy_bill_page: (page) => pageOf(logisticsDemands, page),
}
