// A waybill as the shipper writes it himself: how the load is to be moved, by whom, and for how much.
import type { CompanyUser } from '@/commands/companyRecords'
import type { BillToSave } from '@/commands/waybillRecords'
import type { Uploads } from '@/composables/useUploads'
import { newTerms, storedPhotos, toTerms, typing, loadWeightFault, type TermsEntries } from './termsForm'
import { biddingModeList } from '@/util/codeTables'
import { getLabelName, type OptionItem } from '@/util/lookup'
import { bigMultipy, toFixed } from '@/util/numbers'
import { looseFigureFault } from '@/util/pcValidate'

/**
 * Figures stay text as they were typed, and carType is null until one is chosen; toWaybill then
 * sends 0 for it.
 */
interface GoodsEntries {
  breed: string
  spec: string
  carType: number | null
  weight: string
  transportCapacity: string
  quotePrice: string
  quoteAmount: string
}

interface BillEntries {
  /** The company, and who takes the waybill there. */
  carrier: {
    /**
     * An empty string means that no company has been chosen yet; null is not used for it here.
     */
    quoteCompanyId: number | ''
    quoteCompanyName: string
    quoteUserId: CompanyUser['id'] | ''
    quoteUserName: string
    proxyUserPhone: string
  }
  terms: TermsEntries
  goods: GoodsEntries
}

/**
 * Builds new objects at each call, so two forms never share entries. The user goes only into the
 * terms; carrier and goods start blank.
 */
export const newBill = (user: Parameters<typeof newTerms>[0]): BillEntries => ({
  carrier: { quoteCompanyId: '', quoteCompanyName: '', quoteUserId: '', quoteUserName: '', proxyUserPhone: '' },
  terms: newTerms(user),
  goods: { breed: '', spec: '', carType: null, weight: '', transportCapacity: '', quotePrice: '', quoteAmount: '' },
})

/**
 * Capacity times price, so 30 at 45 comes to 1350. It only returns the amount: toWaybill sends
 * goods.quoteAmount as it stands, so the caller has to store the result there.
 */
export const quoteAmount = ({ transportCapacity, quotePrice }: GoodsEntries): string => toFixed(bigMultipy(transportCapacity, quotePrice))

/**
 * The two lists end up in different places: attachments go with the terms, pictures with the
 * single item of the waybill.
 */
interface Files {
  attachments: Uploads
  pictures: Uploads
}

/** It has no last day for quotes, and is nobody else's to see. */
export const toWaybill = (
  { carrier, terms, goods }: BillEntries,
  { attachments, pictures }: Files,
  carTypes: readonly OptionItem<number>[],
): BillToSave => ({
  ...carrier,
  ...toTerms(terms, attachments, biddingModeList),
  endTime: null,
  publishDate: null,
  isSpecify: 1,
  isSpecifyName: '否',
  specifyCompanyIds: '',
  carTypeName: getLabelName(goods.carType, carTypes),
  itemList: [{ ...goods, carType: goods.carType ?? 0, attachments: storedPhotos(pictures), attachmentIds: pictures.ids, weightUnit: '吨' }],
})

// What stands in the way of it

const needed = (message: string) => ({ required: true, message })

/**
 * The keys are fields of the goods entries and must keep their names to match. Presence is listed
 * before the check of the figure, so an empty field has its own message. The specification is free
 * text and needs presence only.
 */
export const billRules = {
  spec: [needed('请输入规格')],
  weight: [needed('请输入运输重量'), { validator: loadWeightFault, trigger: typing }],
  transportCapacity: [needed('请输入可供运力'), { validator: loadWeightFault, trigger: typing }],
  quotePrice: [needed('请输入运输单价'), { validator: looseFigureFault('运输单价', 3), trigger: typing }],
  quoteAmount: [needed('请输入金额'), { validator: looseFigureFault('金额', 7), trigger: typing }],
}
