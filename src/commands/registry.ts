import { command } from './client'
import type { WarehouseAddress } from './registryRecords'

export const delete_dlvy_vehicle_info_batch = command('delete_dlvy_vehicle_info_batch')
export const modify_dlvy_vehicle_info = command('modify_dlvy_vehicle_info')
export const page_dlvy_vehicle_info = command('page_dlvy_vehicle_info')
export const save_dlvy_vehicle_info = command('save_dlvy_vehicle_info')
export const delete_dlvy_driver_info_batch = command('delete_dlvy_driver_info_batch')
export const driver_user_check = command('driver_user_check')
export const modify_dlvy_driver_info = command('modify_dlvy_driver_info')
export const page_dlvy_driver_info = command('page_dlvy_driver_info')
export const query_dlvy_driver_info_single = command('query_dlvy_driver_info_single')
export const save_dlvy_driver_info = command('save_dlvy_driver_info')
export const deleteWarehouseAddress = command('deleteWarehouseAddress')
export const page_warehouse_address = command('page_warehouse_address')
/** The yards of the user's company, or of the one named. */
export const query_warehouse_address = command<void | { companyId: number }, WarehouseAddress[] | null>('query_warehouse_address')
export const save_warehouse_address = command('save_warehouse_address')
export const update_warehouse_address = command('update_warehouse_address')
export const add_simple_proxy_user = command('add_simple_proxy_user')
export const delete_simple_proxy_user = command('delete_simple_proxy_user')
export const list_simple_proxy_user = command('list_simple_proxy_user')
export const page_simple_proxy_user = command('page_simple_proxy_user')
