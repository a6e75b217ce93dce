// The bank's codes for what a company is, with their names.
import { computed, reactive } from 'vue'
import type { AccountForm, CodedField, CodeLabels } from './application'
import { toOptions, useIndustries, useIndustryCategories } from '../bankNames'
import { query_lf_investment_type } from '@/commands/company'
import { sharedList } from '@/composables/sharedList'
import { duigkhlxTypes, teshjjlxTypes, xiaoshgmTypes } from '@/util/codeTables'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'

const useInvestmentTypes = sharedList(async () => ({ data: toOptions((await query_lf_investment_type({})).data) }))

const yesOrNo = optionList(['是', '1'], ['否', '0'])
/** The bank has more than one word for yes. */
const yesOrNoText = (code: string): string => code && (code === '0' ? '否' : '是')

export function useCodes(form: AccountForm) {
  const investmentTypes = useInvestmentTypes()
  const categories = useIndustryCategories()
  const industries = useIndustries(() => form.tradetype)

  const options = computed((): Record<CodedField, readonly OptionItem<string>[]> => ({
    jyzuzhxs: investmentTypes.entries,
    xwqybzhi: yesOrNo,
    tradetype: categories.entries,
    industrycode: industries.entries,
    teshjjlx: teshjjlxTypes,
    xiaoshgm: xiaoshgmTypes,
    shangsbz: yesOrNo,
    duigkhlx: duigkhlxTypes,
  }))
  const labels = computed((): CodeLabels => {
    const labelOf = ([field, list]: [string, readonly OptionItem<string>[]]) => [field, getLabelName(form[field as CodedField], list)]
    const listed = Object.fromEntries(Object.entries(options.value).map(labelOf)) as CodeLabels
    return { ...listed, xwqybzhi: yesOrNoText(form.xwqybzhi), shangsbz: yesOrNoText(form.shangsbz) }
  })

  /** A list that has not come is asked for again by who opens it. */
  function fill(): void {
    for (const list of [investmentTypes, categories, industries]) void list.fill()
  }
  return reactive({ options, labels, fill })
}
