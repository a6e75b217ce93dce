import { query_breed_list } from '@/commands/dictionary'
import { sharedList } from '@/composables/sharedList'

/** The names of what can be traded. */
export const useBreeds = sharedList(() => query_breed_list({ disabled: 1 }))
