// What is wrong with a session and its dishes, field by field; the empty text where nothing is.
import type { DishRow, SessionForm } from './session'
import type { AuctionSide } from '../sides'
import type { Check } from '@/composables/useSubmit'
import { DAY } from '@/util/dates'
import { isLot } from '@/util/orderTables'
import { isPrice, isUnitPrice, required, weightFault } from '@/util/pcValidate'
import { SALE } from '@/util/statuses'

export function previewFault(preview: SessionForm['preview']): string {
  if (!preview) return '请选择预展时间'
  return preview[1] - preview[0] < 2 * DAY ? '周期不得低于2日' : ''
}

export function enrolmentFault(count: string): string {
  if (!count) return '起拍报名数不能为空'
  if (!/^\d+$/.test(count)) return '请输入正整数'
  return Number(count) ? '' : '不能为0'
}

/** An estimated price needs the estimate itself. */
export const estimateChecks = (dishes: readonly DishRow[]): Check[] =>
  dishes.map(({ estimatePrice, estimate }, index) => [estimatePrice !== '' && !estimate.files.length, '请上传评估附件', `estimate${index}`])

/** `isSealed`: nobody sees the others' bids, so there is no step between them. */
export function dishFaults(side: AuctionSide, dish: DishRow, isSealed = false) {
  const isSale = side.type === SALE
  const given = (value: unknown, text: string) => (value === '' ? text : '')

  return {
    breed: given(dish.breed, '请选择品名'),
    spec: given(dish.spec, '请输入规格'),
    taxRate: isSale ? '' : given(dish.taxRate, '请选择开票税率'),
    dangerFlag: isSale ? given(dish.dangerFlag, '请选择是否是危废品') : '',
    yard: dish.yard.length > 15 ? '最多输入15位' : given(dish.yard, isSale ? '请选择卖家料场' : '请选择买家料场'),
    place: given(dish.place, isSale ? '请选择发货地' : '请选择收货地'),
    weight: required(isLot(dish) ? '' : '请输入重量', weightFault)(dish.weight),
    deliveryType: given(dish.deliveryType, '请选择提货方式'),
    deliveryDeadlineNote: given(dish.deliveryDeadlineNote, '请输入交货期限'),
    estimatePrice: isSale ? isPrice(dish.estimatePrice) : '',
    ownership: isSale && !dish.ownership.files.length ? '请上传所有权证明材料' : '',
    startPrice: required('请输入起拍价', isPrice)(dish.startPrice),
    priceRange: dish.priceRange || isSealed ? isUnitPrice(dish.priceRange) : `请输入${side.step}`,
  }
}
