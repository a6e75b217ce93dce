/*
 * Binds the calls for monitoring vehicles in transit, by yearly subscription or for one waybill.
 * Either application may answer with a fee due, which `cost_sui_tan_fee` pays; the resulting fee
 * orders are listed by `page_vehicle_order_info`.
 */
import { command, question } from './client'
import type {
  FeeOrderFilter,
  MonitorBillVehicle,
  MonitorFeeDue,
  MonitorFeeOrder,
  MonitorFeePayment,
  SubscriptionApplication,
  SubscriptionSearch,
  VehicleSubscription,
  WatchApplication,
} from './monitoringRecords'
import type { BankInstruction } from './paymentRecords'
import type { RecordPage } from './records'
import type { PageAsked } from './registryRecords'

/**
 * The amount is in fen, as in `MonitorFeeDue`, but fee orders state yuan: 12 yuan is paid as 1200.
 */
export const cost_sui_tan_fee = command<MonitorFeePayment, BankInstruction>('cost_sui_tan_fee')
/** Asks the platform to open the service to the company; a reply equal to 0 says that it did not take the application. */
export const open_sui_tan_audit_apply = command<object, unknown>('open_sui_tan_audit_apply')
export const page_vehicle_order_info = question<FeeOrderFilter & PageAsked, RecordPage<MonitorFeeOrder> | null>('page_vehicle_order_info')
export const page_vehicle_sub_info = question<SubscriptionSearch, RecordPage<VehicleSubscription> | null>('page_vehicle_sub_info')
/**
 * The reply carries both ids that `sui_tan_watch_apply` needs for a vehicle.
 */
export const sui_tan_query_bill_vehicle_detail = question<{ vehicleNo: string; id: number }, MonitorBillVehicle[]>(
  'sui_tan_query_bill_vehicle_detail',
)
export const sui_tan_watch_apply = command<WatchApplication, MonitorFeeDue | null>('sui_tan_watch_apply')
export const vehicle_sub_apply = command<SubscriptionApplication, MonitorFeeDue | null>('vehicle_sub_apply')
