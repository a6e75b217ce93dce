// What a company tells of its own shop.
import type { DecimalValue } from '@/commands/records'
import { ATTENTION_OPTION, type ShopEntries, type ShopInfo } from '@/commands/shopRecords'
import { readTaxConfig } from '@/features/trade/withholding'
import { codeFact, fact, photoFact, type Fact } from '@/util/facts'
import { optionList } from '@/util/lookup'
import { required, digitsFault } from '@/util/pcValidate'

export const attentionOptions = optionList(
  ['可关注', ATTENTION_OPTION.open],
  ['不可关注', ATTENTION_OPTION.closed],
  ['关注需审核', ATTENTION_OPTION.approved],
)

export const shopTexts = [
  ['店铺简介', 'introduction'],
  ['主营业务', 'mainBusiness'],
  ['主营地区', 'coverage'],
  ['主营品种', 'businessScope'],
] as const

export const taxSets = [
  ['反向开票代缴税率', 'payment'],
  ['反向开票代扣税率', 'withholding'],
] as const

export const taxes = [
  ['增值税', 'addTax'],
  ['个人所得税', 'personalTax'],
  ['增值税附加税', 'vatSurcharge'],
] as const

/** The message at a tax rate; empty when it can be one. */
export const rateFault = (text: string, label: string): string =>
  required(`${label}不能为空`, digitsFault(label, 3))(text) || (Number(text) > 100 ? `${label}不能超过100` : '')

type Rates<Rate> = Record<(typeof taxSets)[number][1], Record<(typeof taxes)[number][1], Rate>>

function mapRates<Rate>(rates: Rates<DecimalValue>, as: (rate: DecimalValue) => Rate): Rates<Rate> {
  const map = ({ addTax, personalTax, vatSurcharge }: Rates<DecimalValue>['payment']) => ({
    addTax: as(addTax),
    personalTax: as(personalTax),
    vatSurcharge: as(vatSurcharge),
  })
  return { payment: map(rates.payment), withholding: map(rates.withholding) }
}

/** All that its company tells of it. */
export const shopFacts = (shop: ShopInfo): Fact[] => [
  ...[...shopTexts, ['联系人', 'contacts'] as const, ['联系方式', 'phone'] as const].map(([label, field]) => fact(label, shop[field])),
  photoFact('店铺图片', shop.attachment),
  photoFact('联系二维码', shop.qrAttachment),
  codeFact('关注设置', shop.attentionOption, attentionOptions),
  ...taxSets.flatMap(([heading, set]) => taxes.map(([label, tax]) => fact(heading + label, readTaxConfig(shop.taxConfig)[set][tax]))),
]

/** The form's fields hold texts. */
export const shopToChange = (shop: ShopInfo) => ({
  introduction: shop.introduction ?? '',
  mainBusiness: shop.mainBusiness ?? '',
  coverage: shop.coverage ?? '',
  businessScope: shop.businessScope ?? '',
  contacts: shop.contacts ?? '',
  phone: shop.phone ?? '',
  attentionOption: shop.attentionOption,
  taxConfig: mapRates(readTaxConfig(shop.taxConfig), String),
})

export const shopToSave = (
  { attentionOption, taxConfig, ...texts }: ReturnType<typeof shopToChange>,
  files: Pick<ShopEntries, 'attachmentIds' | 'qrAttachmentIds'>,
): ShopEntries => ({
  ...texts,
  ...files,
  attentionOption: attentionOption ?? ATTENTION_OPTION.open,
  taxConfig: mapRates(taxConfig, Number),
})
