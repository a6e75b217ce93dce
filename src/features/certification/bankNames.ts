// What the custodian bank calls occupations and trades, by its codes.
import { computed, reactive, watch } from 'vue'
import { query_lf_industry_code, query_lf_industry_type, query_lf_job_type } from '@/commands/company'
import type { BankDictionary } from '@/commands/companyAccountRecords'
import { serverList } from '@/composables/serverList'
import { sharedList } from '@/composables/sharedList'
import { getLabelName, type OptionItem } from '@/util/lookup'

export const toOptions = (names: BankDictionary): OptionItem<string>[] =>
  Object.entries(names ?? {}).map(([value, label]) => ({ label, value }))

const useJobs = sharedList(async () => ({ data: toOptions((await query_lf_job_type({})).data) }))
export const useIndustryCategories = sharedList(async () => ({ data: toOptions((await query_lf_industry_type({})).data) }))

/** The industries of the category that a form holds now; before there is one they are all there, or `wait` for it. */
export function useIndustries(category: () => string, wait = false) {
  const industries = serverList(async () => {
    const codeLike = category()
    return { data: codeLike || !wait ? toOptions((await query_lf_industry_code(codeLike ? { codeLike } : {})).data) : [] }
  })
  watch(category, () => {
    industries.entries = []
    industries.fill()
  })
  if (category()) industries.fill()
  return industries
}

/** The names that belong to a person's codes, and the lists to choose others from. */
export function useBankNames(form: { job: string; industrycategory: string; industrycode: string }, industriesWait = false) {
  const jobs = useJobs()
  const categories = useIndustryCategories()
  const industries = useIndustries(() => form.industrycategory, industriesWait)
  const names = computed(() => ({
    jobName: getLabelName(form.job, jobs.entries),
    industrycategoryName: getLabelName(form.industrycategory, categories.entries),
    industrycodeName: getLabelName(form.industrycode, industries.entries),
  }))
  return reactive({ jobs, categories, industries, names })
}
