// What stands in the way of publishing a row. Each rule reads the row that it belongs to.
import type { FieldRule } from 'vant'
import type { PublishRow } from './row'
import { publishWords } from './words'
import { RESOURCE_TYPE, type ResourceType } from '@/commands/marketRecords'
import { UNLIMITED } from '@/features/trade/resource'
import { isUnitPrice, required, digitsFault, validZero } from '@/util/pcValidate'

/** When a rule speaks, besides on saving. What is wrong while typing is still wrong when the field is left. */
const typing = ['onChange' as const, 'onBlur' as const]
const leaving = 'onBlur'

const rule = (trigger: FieldRule['trigger'], fault: () => string): FieldRule => ({ trigger, validator: fault })

const isAbove = (text: string, limit: string) => parseFloat(text) > parseFloat(limit)

export function rowRules(type: ResourceType, row: PublishRow, set: { startTime: number | null }) {
  const isListing = type === RESOURCE_TYPE.listing
  const words = publishWords[type]

  const weightForm = digitsFault(isListing ? '重量' : '', 6, 4)

  function minFault({ minTradeWeight: min, maxTradeWeight: max, weight, weightUnit }: PublishRow): string {
    if (weightUnit === UNLIMITED) return ''
    if (Number(min) === 0) return '最少交易量不能为0'
    const limit = [weight, max].find((limit) => isAbove(min, limit))
    return limit ? `请输入不大于${limit}的值` : ''
  }

  function maxFault({ minTradeWeight: min, maxTradeWeight: max, weight, weightUnit }: PublishRow): string {
    if (weightUnit === UNLIMITED) return ''
    if (Number(max) === 0) return '最大交易量不能为0'
    if (isAbove(max, weight)) return `请输入不大于${weight}的值`
    return isAbove(min, max) ? `请输入不小于${min}的值` : ''
  }

  return {
    num: [
      rule(typing, () => (/^\d{0,6}$/.test(row.num) ? '' : '请输入6位正整数')),
      rule(isListing ? typing : leaving, () => (row.numUnit === UNLIMITED ? '' : validZero(row.num))),
    ],
    weight: [
      rule(isListing ? leaving : typing, () => required('请输入重量', weightForm)(row.weight)),
      rule(leaving, () => (row.weightUnit === UNLIMITED ? '' : validZero(row.weight))),
    ],
    price: [rule(typing, () => required('请输入单价', isUnitPrice)(row.price))],
    minTradeWeight: [rule(leaving, () => (row.minTradeWeight ? weightForm(row.minTradeWeight) || minFault(row) : '请输入最少交易量'))],
    maxTradeWeight: [rule(leaving, () => (row.maxTradeWeight ? weightForm(row.maxTradeWeight) || maxFault(row) : '请输入最大交易量'))],
    deliveryEndTime: () => (isBefore(row.deliveryEndTime, set.startTime) ? `所选日期需大于等于${words.startDay}` : ''),
    transportEndTime: () => (isBefore(row.transportEndTime, row.deliveryEndTime) ? '所选日期需大于等于交货截止日' : ''),
  }
}

/** Both are the starts of their days. */
const isBefore = (day: number | null, other: number | null) => day !== null && other !== null && day < other
