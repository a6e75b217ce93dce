// The bank's codes for what a company is, with their names.
import { computed, reactive } from 'vue'
import type { AccountForm, CodedField, CodeLabels } from './application'
import { toOptions, useIndustries, useIndustryCategories } from '../bankNames'
import { query_lf_investment_type } from '@/commands/company'
import type { ServerList } from '@/composables/serverList'
import { sharedList } from '@/composables/sharedList'
import { yesOrNo } from '@/features/funds/holder'
import { duigkhlxTypes, teshjjlxTypes, xiaoshgmTypes } from '@/util/codeTables'
import { eachField, fieldsOf } from '@/util/fields'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'

const useInvestmentTypes = sharedList(async () => ({ data: toOptions((await query_lf_investment_type({})).data) }))

/** What the app knows by itself. */
const known = (entries: readonly OptionItem<string>[]) => ({ entries, empty: '', fill: () => {} })
const yesAndNo = known(optionList(['是', '1'], ['否', '0']))

export function useCodes(form: AccountForm) {
  const lists: Record<CodedField, ServerList<OptionItem<string>>> = {
    jyzuzhxs: useInvestmentTypes(),
    xwqybzhi: yesAndNo,
    tradetype: useIndustryCategories(),
    industrycode: useIndustries(() => form.tradetype),
    teshjjlx: known(teshjjlxTypes),
    xiaoshgm: known(xiaoshgmTypes),
    shangsbz: yesAndNo,
    duigkhlx: known(duigkhlxTypes),
  }
  const labels = computed((): CodeLabels => ({
    ...eachField(fieldsOf(lists), (field) => getLabelName(form[field], lists[field].entries)),
    xwqybzhi: yesOrNo(form.xwqybzhi),
    shangsbz: yesOrNo(form.shangsbz),
  }))
  return reactive({ lists, labels })
}
