import { ref, shallowRef } from 'vue'
import { menuModels, readRights, type MenuRights, type SideCounters } from './cards'
import { tree_qor_user_web_menu_app } from '@/commands/account'
import { query_sum_num_Info } from '@/commands/order'
import type { OrderUserType } from '@/commands/orderRecords'
import { newestWins } from '@/composables/newestWins'
import { askToCertify } from '@/features/certification/mayCertify'
import { toast } from '@/shell/feedback'
import { openPage } from '@/shell/stack'

/** The menu rights and the order counters that the grids are made of. Until new ones come, the old ones stay. */
export function useMenus() {
  const rights = shallowRef<MenuRights>()
  const rightsFailed = ref(false)
  const counters = shallowRef<SideCounters>({})

  const loadRights = newestWins(
    () => tree_qor_user_web_menu_app([...menuModels]),
    ({ data }) => (rights.value = readRights(data)),
  )
  async function getAuth(): Promise<void> {
    rightsFailed.value = false
    try {
      await loadRights()
    } catch (failure) {
      rightsFailed.value = true
      throw failure
    }
  }
  const getTabCount = newestWins(
    (side: OrderUserType) => query_sum_num_Info({ orderUserType: side }),
    ({ data }, side) => (counters.value = { ...counters.value, [side]: data }),
  )

  return { rights, rightsFailed, counters, getAuth, getTabCount }
}

/** Opens the company's certification, unless an application for it is under way. */
export async function certifyCheck(): Promise<void> {
  const { may, id, mess } = await askToCertify()
  if (may) await openPage('pages/Home/BusinessInfo', { id })
  else toast(mess || '企业认证处于审核中，请先撤销认证再执行此操作!')
}
