// How a load is to be moved, as a shipper fills it in: for a demand, or for a waybill of his own.
import { SETTLE_TYPE_OPTIONS } from './tables'
import type { DemandPlaces, FreightTerms, StoredPhoto, TermsToSave } from '@/commands/freightRecords'
import type { WarehouseAddress } from '@/commands/registryRecords'
import type { Uploads } from '@/composables/useUploads'
import type { PickedAddress } from '@/features/places/address'
import { transportTypeModeList } from '@/util/codeTables'
import { patch } from '@/util/fields'
import { getLabelName, type OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { isMobilePhone, looseFigureFault } from '@/util/pcValidate'

/** One end of the way. The region is there once the address came from a yard or from the map. */
export interface PlaceEntries {
  yard: string
  address: string
  /**
   * The region fields are optional because newTerms starts without them; takeYard and takePlace
   * fill them in.
   */
  province?: string
  city?: string
  county?: string
  addressCode?: string
}

export type PlaceEnd = 'start' | 'end'

/**
 * The two ends are nested under start and end, while the saved record is flat: readTerms nests
 * them and toPlaces flattens them again. A new place field has to be added in both.
 */
export interface TermsEntries extends Record<PlaceEnd, PlaceEntries> {
  goodsName: string
  /**
   * Null means not chosen. It is saved as 0, and readTerms turns 0 back into null.
   */
  deliveryTime: number | null
  num: string
  deliveryPerson: string
  deliveryPhone: string
  receivePerson: string
  receivePhone: string
  /**
   * Here 0 is a real choice (以发货磅单), so an empty entry has to be null and must not be tested by
   * truthiness.
   */
  settleType: number | null
  amount: string
  carRemark: string
  competeType: number | null
  transportType: number | null
  remark: string
}

/** The user himself is the one to ask for where it is loaded. */
export const newTerms = ({ name, mobile }: { name?: string | null; mobile?: string | null }): TermsEntries => ({
  start: { yard: '', address: '' },
  end: { yard: '', address: '' },
  goodsName: '',
  deliveryTime: null,
  num: '',
  deliveryPerson: name ?? '',
  deliveryPhone: mobile ?? '',
  receivePerson: '',
  receivePhone: '',
  settleType: null,
  amount: '',
  carRemark: '',
  competeType: null,
  transportType: 0,
  remark: '',
})

/**
 * Missing values become what an input can hold: a missing num gives an empty string instead of the
 * text "undefined". A stored num of 0 becomes "0", which numFault accepts. Only deliveryTime
 * treats 0 as empty; the type codes are copied as they are.
 */
export const readTerms = (terms: FreightTerms & DemandPlaces): TermsEntries => ({
  start: {
    yard: terms.deliveryMaterialName ?? '',
    address: terms.startAddress,
    province: terms.startProvince,
    city: terms.startCity,
    county: terms.startCounty,
    addressCode: terms.startCode,
  },
  end: {
    yard: terms.transportMaterialName ?? '',
    address: terms.endAddress,
    province: terms.endProvince,
    city: terms.endCity,
    county: terms.endCounty,
    addressCode: terms.endCode,
  },
  goodsName: terms.goodsName,
  deliveryTime: terms.deliveryTime || null,
  num: String(terms.num ?? ''),
  deliveryPerson: terms.deliveryPerson,
  deliveryPhone: terms.deliveryPhone,
  receivePerson: terms.receivePerson,
  receivePhone: terms.receivePhone,
  settleType: terms.settleType,
  amount: toFixed(terms.amount),
  carRemark: terms.carRemark,
  competeType: terms.competeType,
  transportType: terms.transportType,
  remark: terms.remark ?? '',
})

export function takeYard(place: PlaceEntries, { name, address, province, city, area, addressCode }: WarehouseAddress): void {
  // Everything about the place is replaced together, so no region of an earlier address is left
  // behind. The yard's `area` is the form's county.
  patch(place, { yard: name, address, province, city, county: area, addressCode })
}

/** `text` is what the form shows of the place: its address, or its name. */
export function takePlace(place: PlaceEntries, picked: PickedAddress, text = picked.address): void {
  const { province, city, district, addressCodelist } = picked
  // An empty city falls back to the province, so 北京市 with no city is stored as 北京市 for both; `||`
  // is needed because an empty string must fall back too. The code is the third in the list, or
  // empty if the list is shorter.
  patch(place, { address: text, province, city: city || province, county: district, addressCode: addressCodelist[2] ?? '' })
}

const toPlaces = ({ start, end }: TermsEntries) => ({
  startAddress: start.address,
  startProvince: start.province,
  startCity: start.city,
  startCounty: start.county,
  startCode: start.addressCode,
  endAddress: end.address,
  endProvince: end.province,
  endCity: end.city,
  endCounty: end.county,
  endCode: end.addressCode,
})

/**
 * The upload's path is stored under the name url.
 */
export const storedPhotos = ({ list }: Uploads): StoredPhoto[] => list.map(({ id, path }) => ({ id, url: path }))

/** `competeTypes` words the price basis as the form does. */
export function toTerms(terms: TermsEntries, attachments: Uploads, competeTypes: readonly OptionItem<number>[]): TermsToSave {
  // Takes the nested ends out, so that they do not travel along with the flat fields made by
  // toPlaces.
  const { start: _start, end: _end, ...entries } = terms
  // The entries come first so that the later lines can replace their nulls: moved to the end, the
  // spread would bring the nulls back. The num and amount entries stay text.
  return {
    ...entries,
    ...toPlaces(terms),
    deliveryTime: terms.deliveryTime ?? 0,
    settleType: terms.settleType ?? 0,
    settleTypeName: getLabelName(terms.settleType, SETTLE_TYPE_OPTIONS),
    competeType: terms.competeType ?? 0,
    competeTypeName: getLabelName(terms.competeType, competeTypes),
    transportType: terms.transportType ?? 0,
    transportTypeName: getLabelName(terms.transportType, transportTypeModeList),
    attachments: storedPhotos(attachments),
    attachmentIds: attachments.ids,
  }
}

// What stands in the way of it

/** Nothing and 0 leave the number open. */
const numFault = (num: string): string => (Number(num) === 0 || /^[1-9]\d{0,3}$/.test(num) ? '' : '用车数量请输入最小1位,最大4位的正整数')

/**
 * TermsEntries has no weight, so termsRules cannot include this check; a form that asks for a
 * weight attaches it itself.
 */
export const loadWeightFault = looseFigureFault('运输重量', 5, 4, '重量')

/**
 * Without `as const` on the names this would be a plain string array and lose the two trigger
 * names. The array itself stays mutable.
 */
export const typing = ['onChange' as const, 'onBlur' as const]

/**
 * Checks on change unless told otherwise; both phone numbers pass onBlur, so a missing one is
 * reported on leaving the field.
 */
const needed = (message: string, trigger: 'onChange' | 'onBlur' = 'onChange') => ({ required: true, message, trigger })

/**
 * For num, an empty entry, "0" and "12" pass, while "10000", "2.5" and "012" fail. The places,
 * deliveryTime, settleType and competeType have no rule here, and toTerms turns a null in the last
 * three into 0.
 */
export const termsRules = {
  goodsName: [needed('请输入货物名称')],
  num: [{ validator: numFault }],
  deliveryPerson: [needed('请输入发货联系人')],
  deliveryPhone: [needed('发货请输入联系方式', 'onBlur'), { validator: isMobilePhone }],
  receivePerson: [needed('请输入收货联系人')],
  receivePhone: [needed('收货请输入联系方式', 'onBlur'), { validator: isMobilePhone }],
  amount: [{ validator: looseFigureFault('货物价值', 8), trigger: typing }],
}
