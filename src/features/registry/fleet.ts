// The company's vehicles and drivers, as forms offer them.
import { page_dlvy_driver_info, page_dlvy_vehicle_info } from '@/commands/registry'
import { sharedList } from '@/composables/sharedList'

/** As many as the server gives at once. */
const all = { pageNo: 1, pageSize: 200 }

export const useTrucks = sharedList(
  async () => ({ data: (await page_dlvy_vehicle_info(all)).data?.list ?? [] }),
  '未找到车辆，可在“我的”-“我的车辆”中新增',
)
export const useDrivers = sharedList(
  async () => ({ data: (await page_dlvy_driver_info(all)).data?.list ?? [] }),
  '未找到司机，可在“我的”-“我的司机”中新增',
)
