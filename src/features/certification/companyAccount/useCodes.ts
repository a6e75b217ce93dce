// The bank's codes for what a company is, with their names.
import { computed, reactive } from 'vue'
import type { AccountForm, CodedField, CodeLabels } from './application'
import { toOptions, useIndustries, useIndustryCategories } from '../bankNames'
import { query_lf_investment_type } from '@/commands/company'
import { sharedList } from '@/composables/sharedList'
import { yesOrNo } from '@/features/funds/holder'
import { duigkhlxTypes, teshjjlxTypes, xiaoshgmTypes } from '@/util/codeTables'
import { eachField, fieldsOf } from '@/util/fields'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'

const useInvestmentTypes = sharedList(async () => ({ data: toOptions((await query_lf_investment_type({})).data) }))

const yesAndNo = optionList(['是', '1'], ['否', '0'])

export function useCodes(form: AccountForm) {
  const investmentTypes = useInvestmentTypes()
  const categories = useIndustryCategories()
  const industries = useIndustries(() => form.tradetype)

  const options = computed((): Record<CodedField, readonly OptionItem<string>[]> => ({
    jyzuzhxs: investmentTypes.entries,
    xwqybzhi: yesAndNo,
    tradetype: categories.entries,
    industrycode: industries.entries,
    teshjjlx: teshjjlxTypes,
    xiaoshgm: xiaoshgmTypes,
    shangsbz: yesAndNo,
    duigkhlx: duigkhlxTypes,
  }))
  const labels = computed((): CodeLabels => ({
    ...eachField(fieldsOf(options.value), (field) => getLabelName(form[field], options.value[field])),
    xwqybzhi: yesOrNo(form.xwqybzhi),
    shangsbz: yesOrNo(form.shangsbz),
  }))

  /** A list that has not come is asked for again by who opens it. */
  function fill(): void {
    for (const list of [investmentTypes, categories, industries]) void list.fill()
  }
  return reactive({ options, labels, fill })
}
