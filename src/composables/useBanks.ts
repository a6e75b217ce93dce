import { sharedList } from './sharedList'
import { useAppStore } from '@/store'

/** The banks, which the app asks for when it starts; whoever had no connection then gets them here. */
export const useBanks = sharedList(async () => {
  const app = useAppStore()
  if (!app.settleMethods.length) await app.getBankList()
  return { data: app.settleMethods }
})
