import { sharedList } from './sharedList'
import { useAppStore } from '@/store'

/** The types of vehicles. The app asks for them when it starts; whoever had no connection then gets them here. */
export const useCarTypes = sharedList(async () => {
  const app = useAppStore()
  if (!app.carTypeMap.length) await app.getCarTypeMap()
  return { data: app.carTypeMap }
})
