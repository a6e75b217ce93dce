import { ref, type Ref } from 'vue'
import { query_breed_list } from '@/commands/dictionary'
import { onShow } from '@/shell/page'

/** The names of what can be traded, asked for each time the page shows. */
export function useBreeds(): Ref<string[]> {
  const breeds = ref<string[]>([])
  onShow(async () => {
    breeds.value = (await query_breed_list({ disabled: 1 })).data ?? []
  })
  return breeds
}
