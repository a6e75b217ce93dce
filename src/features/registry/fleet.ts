// The company's vehicles and drivers, as forms offer them.
import { page_dlvy_driver_info, page_dlvy_vehicle_info } from '@/commands/registry'
import { sharedList } from '@/composables/sharedList'

/** As many as the server gives at once. */
const all = { pageNo: 1, pageSize: 200 }

export const useTrucks = sharedList(async () => ({ data: (await page_dlvy_vehicle_info(all)).data?.list ?? [] }))
export const useDrivers = sharedList(async () => ({ data: (await page_dlvy_driver_info(all)).data?.list ?? [] }))
