import { optionList } from './lookup.ts'

/** Turns the role label of the company's record into the role's number. */
export const ROLE_TYPE_OPTIONS_ALL = optionList(['一般纳税人', 0], ['个人', 3], ['物流供应商', 5], ['个体工商户', 6], ['拍卖企业', 7])

export const ROLE_TYPE_LABEL_MAP = {
  钢厂: 0,
  基地: 1,
  贸易商: 2,
  简易征收户: 4,
  物流供应商: 5,
  个体工商户: 6,
  拍卖企业: 7,
} as const
