import { command } from './client'

export const cost_sui_tan_fee = command('cost_sui_tan_fee')
export const open_sui_tan_audit_apply = command('open_sui_tan_audit_apply')
export const page_vehicle_order_info = command('page_vehicle_order_info')
export const page_vehicle_sub_info = command('page_vehicle_sub_info')
export const sui_tan_query_bill_vehicle_detail = command('sui_tan_query_bill_vehicle_detail')
export const sui_tan_watch_apply = command('sui_tan_watch_apply')
export const vehicle_sub_apply = command('vehicle_sub_apply')
