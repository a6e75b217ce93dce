// A demand for transport as the shipper writes it.
import { LOGISTICS_BUSINESS_TYPE_OPTIONS } from './tables'
import { isDirected, isLumpSum } from './facts'
import { newTerms, readTerms, storedPhotos, toTerms, typing, loadWeightFault, type TermsEntries } from './termsForm'
import type { DemandDetail, DemandSpecifyCompany, DemandToSave } from '@/commands/freightRecords'
import type { Uploads } from '@/composables/useUploads'
import type { Check } from '@/composables/useSubmit'
import { competeTypeList } from '@/util/codeTables'
import { dayOf } from '@/util/dates'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'
import { bigMultipy, toFixed } from '@/util/numbers'
import { looseFigureFault } from '@/util/pcValidate'

/** 0: only the carriers that it names may quote. */
export const directedOptions = optionList(['是', 0], ['否', 1])

export interface GoodsEntries {
  breed: string
  spec: string
  weight: string
  /** The most that the shipper pays: a ton, or for all. */
  price: string
  maxPriceRate: string
  carType: number | null
}

interface DemandEntries {
  businessType: number
  endTime: number | null
  publishDate: number | null
  isSpecify: number
  terms: TermsEntries
  goods: GoodsEntries
}

export const newDemand = (user: Parameters<typeof newTerms>[0]): DemandEntries => ({
  businessType: 0,
  endTime: null,
  publishDate: null,
  isSpecify: 1,
  terms: newTerms(user),
  goods: { breed: '', spec: '', weight: '', price: '', maxPriceRate: '0', carType: null },
})

export function readDemand(demand: DemandDetail): DemandEntries {
  const item = demand.itemList[0]
  return {
    businessType: demand.businessType ?? 0,
    endTime: demand.endTime || null,
    publishDate: demand.publishDate || null,
    isSpecify: isDirected(demand) ? 0 : 1,
    terms: readTerms(demand),
    goods: {
      breed: item?.breed ?? '',
      spec: item?.spec ?? '',
      weight: toFixed(item?.weight, 4),
      price: toFixed(item?.price),
      maxPriceRate: String(item?.maxPriceRate ?? ''),
      carType: item?.carType ?? null,
    },
  }
}

interface Files {
  attachments: Uploads
  pictures: Uploads
}

export function toDemand(
  { businessType, endTime, publishDate, isSpecify, terms, goods }: DemandEntries,
  members: DemandSpecifyCompany[],
  { attachments, pictures }: Files,
  businessTypeName: string,
  carTypes: readonly OptionItem<number>[],
): DemandToSave {
  const named = isSpecify === 0 ? members : []
  return {
    ...toTerms(terms, attachments, competeTypeList),
    deliveryMaterialName: terms.start.yard,
    transportMaterialName: terms.end.yard,
    businessType,
    businessTypeName: businessTypeName || getLabelName(businessType, LOGISTICS_BUSINESS_TYPE_OPTIONS),
    endTime: endTime ?? 0,
    publishDate: publishDate ?? 0,
    isSpecify,
    isSpecifyName: getLabelName(isSpecify, directedOptions),
    carTypeName: getLabelName(goods.carType, carTypes),
    memberList: named,
    specifyCompanyIds: named.map(({ companyId }) => companyId).join(','),
    itemList: [
      {
        ...goods,
        carType: goods.carType ?? 0,
        attachments: storedPhotos(pictures),
        attachmentIds: pictures.ids,
        weightUnit: '吨',
      },
    ],
  }
}

// What stands in the way of it

export const dayChecks = ({ publishDate, endTime }: DemandEntries): Check[] => [
  [publishDate !== null && endTime !== null && dayOf(publishDate)! > dayOf(endTime)!, '发布日期不能大于截至日期'],
]

/** More than 1000 yuan a ton is rarely meant. */
export const isPriceUnusual = ({ terms, goods }: DemandEntries): boolean =>
  isLumpSum(terms.competeType) && Number(goods.price) > bigMultipy(goods.weight, 1000)

const priceFault = (price: string, competeType: number | null): string => looseFigureFault('拦标价', isLumpSum(competeType) ? 7 : 3)(price)

const rateFault = (rate: string): string => (/^([1-9]?\d|100)?$/.test(rate) ? '' : '拦标价上限请保留0-100的数')

const needed = (message: string) => ({ required: true, message })

export const goodsRules = ({ terms }: DemandEntries) => ({
  spec: [needed('请输入规格')],
  weight: [needed('请输入运输重量'), { validator: loadWeightFault, trigger: typing }],
  price: [needed('请输入拦标价'), { validator: (price: string) => priceFault(price, terms.competeType), trigger: typing }],
  maxPriceRate: [needed('请输入拦标价上限'), { validator: rateFault, trigger: typing }],
})
