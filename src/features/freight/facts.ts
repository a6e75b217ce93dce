// A transport as its pages tell it: how the load is to be moved, its goods, and the vehicles with their drivers.
import { LOGISTICS_BUSINESS_TYPE_OPTIONS, SETTLE_TYPE_OPTIONS } from './tables'
import type { DispatchPhoto, FreightItem, FreightTerms, LogisticsDemand, LogisticsQuoteItem, QuoteVehicle } from '@/commands/freightRecords'
import type { AttachmentRecord } from '@/commands/records'
import { secondText, timestampToString } from '@/util/dates'
import { fact, pair, plainYuan, tons, type Fact } from '@/util/facts'
import { numToThs } from '@/util/filters'
import { competeTypeList } from '@/util/codeTables'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'

// The card "基础信息"

/** What some pages tell and others don't. */
export interface TermsShown {
  /** Who wrote the demand, and who quoted. */
  people?: true
  /** Not the price basis, or neither that nor the mode of transport. */
  without?: 'competeType' | 'modes'
  /** The goods' worth with thousands commas. */
  commas?: true
  /** What stands where nobody has said how many trucks, who receives the load, or whose scales count. */
  none?: string
}

export const shipperName = ({ companyName, billCompanyName }: { companyName?: string | null; billCompanyName?: string | null }): string =>
  companyName || billCompanyName || ''

const transportTypeText = (type: number | null): string => ({ 0: '汽运', 1: '水运' })[type ?? 2] ?? '铁路'

/** Below the numbers and the other party, which each page names itself. The way stands by itself. */
export const termsFacts = (
  terms: FreightTerms & { quotePerson?: string | null },
  { people, without, commas, none = '' }: TermsShown = {},
): Fact[] => [
  fact('货物名称：', terms.goodsName),
  fact('用车数量：', terms.num ? `${terms.num}辆` : none),
  fact('用车时间：', secondText(terms.deliveryTime)),
  fact('截至日期：', timestampToString(terms.endTime)),
  ...pair(
    fact('发货联系人：', terms.deliveryPerson),
    fact('发货联系方式：', terms.deliveryPhone, { phone: true }),
    fact('收货联系人：', terms.receivePerson || none),
    fact('收货联系方式：', terms.receivePhone || none, terms.receivePhone ? { phone: true } : {}),
  ),
  fact('结算方式：', getLabelName(terms.settleType, SETTLE_TYPE_OPTIONS) || none, { blank: true }),
  fact('货物价值：', `${commas ? numToThs(toFixed(terms.amount)) : toFixed(terms.amount)}元`),
  fact('车辆要求：', terms.carRemark),
  ...(without ? [] : [fact('竞价方式：', getLabelName(terms.competeType, competeTypeList))]),
  ...(without === 'modes' ? [] : [fact('运输方式：', transportTypeText(terms.transportType))]),
  ...(people ? [fact('制单人：', terms.demandPerson), fact('报价人：', terms.quotePerson)] : []),
  fact('备注：', terms.remark),
]

/** Only these may quote on it. */
export const isDirected = ({ isSpecify }: { isSpecify?: number | null }): boolean => isSpecify === 0

/** Whom a demand is for, and under whose name: the platform's unless it is the shipper's own. */
export const kindFacts = (demand: Pick<LogisticsDemand, 'isSpecify' | 'businessType'>): Fact[] => [
  fact('定向物流需求：', isDirected(demand) ? '是' : '否'),
  fact('业务模式：', getLabelName(demand.businessType === 0 ? 0 : 1, LOGISTICS_BUSINESS_TYPE_OPTIONS)),
]

/** None where the record has no list of them. */
export const fileFacts = (label: string, files: AttachmentRecord[] | null | undefined): Fact[] =>
  files ? [fact(label, '', { files })] : []

// Goods

export const goodsPictures = (pictures: AttachmentRecord[] | null | undefined): Fact[] => fileFacts('货物图片：', pictures)

/** 0 by the ton, 1 one sum for all. */
export type CompeteType = number | null | undefined

export const isLumpSum = (competeType: CompeteType): boolean => competeType === 1

export const freightPriceUnit = (competeType: CompeteType): string => (isLumpSum(competeType) ? '元' : '元/吨')

type CarTypes = readonly OptionItem<number>[]

export const goodsNames = (item: FreightItem): Fact[] => pair(fact('品名：', item.breed, { strong: true }), fact('规格：', item.spec))

export const carTypeFact = ({ carType }: Pick<FreightItem, 'carType'>, carTypes: CarTypes): Fact =>
  fact('需求车型：', getLabelName(carType, carTypes), { code: carType })

export const weightFact = ({ weight }: FreightItem): Fact => fact('运输重量：', tons(weight))
export const waitFact = ({ waitWeight }: FreightItem): Fact => fact('待供运力：', tons(waitWeight))

export const ceilingFact = ({ price }: FreightItem, competeType: CompeteType): Fact =>
  fact('拦标价：', toFixed(price) + freightPriceUnit(competeType))

export const ceilingRateFact = ({ maxPriceRate }: FreightItem): Fact => fact('拦标价上限：', `${maxPriceRate ?? ''}%`)

/** One sum for all has none. */
const unitPriceFacts = ({ quotePrice }: LogisticsQuoteItem, competeType: CompeteType): Fact[] =>
  isLumpSum(competeType) ? [] : [fact('运输单价：', `${toFixed(quotePrice)}元/吨`)]

/** Goods with what was agreed for them. */
export const orderedGoods = (item: LogisticsQuoteItem, competeType: CompeteType, carTypes: CarTypes): Fact[] => [
  ...goodsNames(item),
  carTypeFact(item, carTypes),
  weightFact(item),
  ceilingFact(item, competeType),
  fact('可供运力：', tons(item.transportCapacity)),
  ...unitPriceFacts(item, competeType),
  fact('运输金额：', plainYuan(item.quoteAmount), { strong: true }),
]

/** Goods for which vehicles are sent: what still looks for trucks stands beside what the carrier brings. */
export const offeredGoods = (item: LogisticsQuoteItem, competeType: CompeteType, carTypes: CarTypes): Fact[] => [
  ...goodsNames(item),
  waitFact(item),
  ceilingFact(item, competeType),
  carTypeFact(item, carTypes),
  fact('可供运力：', tons(item.transportCapacity)),
  fact('金额：', plainYuan(item.quoteAmount), { strong: true }),
]

/** Once they are on their way, with what each ton brings. */
export const carriedGoods: typeof offeredGoods = (item, competeType, carTypes) => [
  ...offeredGoods(item, competeType, carTypes),
  ...unitPriceFacts(item, competeType),
]

// Vehicles

/** Waybills call the third colour otherwise than the registry of vehicles. */
const waybillColours = optionList(['蓝色', '1'], ['黄色', '2'], ['蓝绿色', '3'])

/** Forms word the last one as the registry does. */
export const plateColour = (code: string | null, colours: readonly OptionItem<string>[] = waybillColours): string =>
  getLabelName(code, colours)

export const colourFact = (vehicle: QuoteVehicle, colours?: readonly OptionItem<string>[]): Fact =>
  fact('车牌颜色：', plateColour(vehicle.vehicleColour, colours), { blank: true })

export const truckFact = (vehicle: QuoteVehicle, carTypes: CarTypes): Fact => fact('车型：', getLabelName(vehicle.carType, carTypes))

export const truckDriverFacts = (vehicle: QuoteVehicle, phoneLabel = '联系方式：'): Fact[] => [
  fact('司机姓名：', vehicle.driver),
  fact(phoneLabel, vehicle.phone, { phone: true }),
  fact('司机身份证号：', vehicle.cardNumber),
]

interface Paper {
  field: DispatchPhoto
  label: string
}

export const vehiclePapers: readonly Paper[] = [
  { field: 'carHeadPhoto', label: '车头照' },
  { field: 'drivingLicensePhoto', label: '行驶证' },
  { field: 'roadTransport', label: '道路运输证' },
]

export const driverPapers: readonly Paper[] = [
  { field: 'idCardEmblemPhoto', label: '身份证国徽照' },
  { field: 'idCardPersonPhoto', label: '身份证人面照' },
  { field: 'driverLicensePhoto', label: '驾驶证' },
  { field: 'roadTransportPermitPhoto', label: '道路运输从业资格证' },
]

export const paperPhotos = (
  vehicle: QuoteVehicle,
  papers: readonly Paper[],
): { label: string; file: AttachmentRecord | null | undefined }[] =>
  papers.map(({ field, label }) => ({ label, file: vehicle[`${field}Attach`] }))
