/*
 * Binds the transport requests to their server names and passes on one from `./portal`, so that
 * callers can import it here too. No type arguments are given, and even the page and detail
 * lookups go through `command`, not `question`.
 */
import { command } from './client'

export const delete_dlvy_quote_car = command('delete_dlvy_quote_car')
export const finish_mission = command('finish_mission')
export const mission_detail = command('mission_detail')
export const modify_mission = command('modify_mission')
export const open_sui_tan_audit_apply = command('open_sui_tan_audit_apply')
export const page_mission = command('page_mission')
export const page_vehicle_order_info = command('page_vehicle_order_info')
export const page_vehicle_sub_info = command('page_vehicle_sub_info')
export const start_mission = command('start_mission')
export const sui_tan_query_bill_vehicle_detail = command('sui_tan_query_bill_vehicle_detail')
export const sui_tan_watch_apply = command('sui_tan_watch_apply')
export const vehicle_sub_apply = command('vehicle_sub_apply')

export { page_dlvy_vehicle_info } from './portal'
