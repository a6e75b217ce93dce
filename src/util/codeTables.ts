import { optionList } from './lookup'
import { getPickUpStatusList as billStatuses, sourceList as sourceChips } from './orderTables'
import { BILL } from './statuses'

export { sourceEnum, vehicleColours } from './orderTables'

const sameLabel = (...codes: string[]) => optionList(...codes.map((code): [string, string] => [code, code]))

// Orders and their sources

export const sourceList = sourceChips.map(({ label, value }) => ({ label, value })).toSorted((a, b) => a.value - b.value)

export const getSourceList = (checked = false) => sourceChips.map((source) => ({ ...source, checked }))

// Vehicles and drivers

export const vehicleTypeList = optionList(['平板', 1], ['厢式', 2], ['高栏', 3])

/** Driving-licence classes. */
export const carTypeList = sameLabel(...'A1 A2 A3 B1 B2 C1 C2 C3 C4 D E F M N P'.split(' '))

export const emissionStandardList = sameLabel('Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ', 'Ⅴ', 'Ⅵ')

export const energyTypeList = optionList(['柴油', 0], ['汽油', 1], ['电', 2], ['天然气', 3])

// Prices and payments

export const competeTypeList = optionList(['按单价', 0], ['按一口价', 1])
export const biddingModeList = optionList(['按单价', 0], ['按总价', 1])
export const orderPayType = sameLabel('现金', '网银')

// Companies

export const ROLE_TYPE_OPTIONS = optionList(['钢厂', 0], ['基地', 1], ['贸易商', 2], ['简易征收户', 4])

/** Every role that a certified company can show; `companyRole` holds the table that decides the user's own role. */
export const ROLE_TYPE_OPTIONS_ALL = optionList(
  ['一般纳税人', 0],
  ['基地', 1],
  ['贸易商', 2],
  ['简易征收户', 4],
  ['物流供应商', 5],
  ['个体工商户', 6],
  ['拍卖企业', 7],
)

export const COMPANY_TYPE_OPTIONS = optionList(
  ['国有企业', 0],
  ['国有控股企业', 1],
  ['外资企业', 2],
  ['合资企业', 3],
  ['私营企业', 4],
  ['个人', 5],
  ['其他', 6],
  ['其他股份有限公司(上市)', 7],
)

export const CONFIRM_TYPE_OPTIONS = optionList(['是', 0], ['否', 1])

// Opening a member account at the custodian bank, in the bank's codes

/** 特殊经济区类型 */
export const teshjjlxTypes = optionList(
  ['一般贸易区', '00'],
  ['保税区', '01'],
  ['出口加工区', '02'],
  ['保税物流中心B型', '03'],
  ['保税物流园区', '04'],
  ['钻石交易所', '05'],
  ['保税港区', '06'],
  ['综合保税区', '07'],
  ['跨境工业园区', '08'],
  ['保税物流中心A型', '09'],
  ['出口监管仓库', '10'],
  ['进口保税仓库', '11'],
  ['自由贸易试验区（特殊监管区）', '12'],
  ['自由贸易试验区（非特殊监管区）', '60'],
  ['其他', '99'],
)

/** 销售规模 */
export const xiaoshgmTypes = optionList(
  ['100万元以下', '1'],
  ['100(含)-1000万元', '2'],
  ['1000(含)-10000万元', '3'],
  ['10000万元及以上', '4'],
)

/** 对公客户类型 */
export const duigkhlxTypes = optionList(
  ['企业法人', '1'],
  ['非法人企业', '2'],
  ['机关', '3'],
  ['实行预算管理事业单位', '4'],
  ['非预算管理事业单位', '5'],
  ['团级以上军队及分散执勤的支队', '6'],
  ['团级以上武警部队及分散执勤的支队', '7'],
  ['社会团体', '8'],
  ['宗教组织', '9'],
  ['民办非企业组织', '10'],
  ['外地常设机构', '11'],
  ['外国驻华机构', '12'],
  ['有字号的个体工商户', '13'],
  ['无字号的个体工商户', '14'],
  ['居民委员会、村民委员会、社区委员会', '15'],
  ['单位设立的独立核算的附属机构', '16'],
  ['其他组织', '17'],
  ['境外组织', '20'],
)

/** 受益所有人 */
export const benefsyrList = optionList(['法人/单位负责人', '1'], ['实际控制人', '2'], ['股东/合伙人', '3'], ['其他', '4'])

// Funds

/** 0 filters nothing. */
export const TRANSTYPE_LIST = optionList(
  ['全部', 0],
  ['个人充值', 1],
  ['网银充值', 3],
  ['个人提现', 4],
  ['企业提现', 5],
  ['线下充值', 18],
  ['诚信金冻结', 40],
  ['诚信金解冻', 41],
  ['履约金冻结', 42],
  ['履约金支付', 43],
  ['尾款冻结', 44],
  ['尾款支付', 45],
  ['违约金支付', 47],
  ['履约金解冻', 48],
  ['手续费', 49],
  ['尾款解冻', 60],
  ['退款支付', 61],
  ['个人提现冻结', 62],
  ['个人提现解冻', 63],
  ['企业提现冻结', 64],
  ['企业提现解冻', 65],
)

// Delivery, receipt and breach

/** The statuses of a pick-up bill as chips; only the number 0 is the buyer. */
export const getPickUpStatusList = (orderUserType = 0, checked = false) =>
  [...billStatuses(orderUserType), ...optionList(['待确认', BILL.toConfirm])].map((status) => ({ ...status, checked }))

export const transportStatusList = [
  { label: '已签收', value: BILL.signed, checked: true },
  { label: '已作废', value: BILL.void, checked: true },
]

export const breachTypes = optionList(
  ['未按合同约定付款', 0],
  ['未按合同约定发货', 1],
  ['提供虚假信息', 2],
  ['违反平台操作规定和法律法规', 3],
  ['其他', 4],
)

export const deductionTypes = optionList(['超尺扣罚', 1], ['厚度扣罚', 2], ['密封器扣罚', 3])

export const transportTypeModeList = optionList(['水运', 1], ['汽运', 0], ['铁路', 2])

// Contracts

export const CONTRACT_TEMPLATE_TYPE_ENUM = {
  purchaseContractTemplate: 1,
  saleContractTemplate: 2,
  ladingTemplate: 3,
  purchaseSettleTemplate: 5,
  saleSettleTemplate: 6,
  outStockTemplate: 11,
  billwayContractTemplate: 20,
  auctionNoticeTemplate: 21,
  buyerAuctionNoticeTemplate: 22,
  auctionContractTemplate: 23,
  invoiceTemplate: 30,
} as const
