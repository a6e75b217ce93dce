import { command, question } from './client'
import type {
  DeliveryApplyOrder,
  DeliveryBill,
  DeliverySearch,
  DeliveryToSave,
  ShipmentInfo,
  ShipmentToSave,
  SignApplyInfo,
  TransportRecord,
  TransportSearch,
  TransportToChange,
  TransportToSave,
  VehicleSearch,
  VehicleTrip,
} from './deliveryRecords'
import type { RecordPage } from './records'

/** Void a bill: the buyer's, then the seller's. */
export const cancel_delivery = command<{ deliveryId: number }>('cancel_delivery')
export const cancel_delivery_seller = command<{ deliveryId: number }>('cancel_delivery_seller')
/** Voids a receipt; its figures go off the bill. */
export const cancel_transport = command<{ id: number }>('cancel_transport')
/** A bill to be shipped on, and one whose shipment is to be changed. */
export const delivery_send_goods_detail = question<{ id: number }, ShipmentInfo | null>('delivery_send_goods_detail')
export const update_delivery_send_goods_detail = question<{ id: number }, ShipmentInfo | null>('update_delivery_send_goods_detail')
export const delivery_send_goods_submit = command<ShipmentToSave>('delivery_send_goods_submit')
export const update_delivery_send_goods_submit = command<ShipmentToSave>('update_delivery_send_goods_submit')
/** Takes files off an order that a form has taken over; their ids are joined with ",". */
export const logic_remove_order_files = command<{ id: number; attachmentIds: string }>('logic_remove_order_files')
export const page_deliver_admin = question<DeliverySearch, RecordPage<DeliveryBill> | null>('page_deliver_admin')
export const page_transport_admin = question<TransportSearch, RecordPage<TransportRecord> | null>('page_transport_admin')
export const page_vehicle_info = question<VehicleSearch, RecordPage<VehicleTrip> | null>('page_vehicle_info')
export const query_deliver_sign_apply = question<{ deliveryId: number }, SignApplyInfo | null>('query_deliver_sign_apply')
export const query_delivery_detail_admin = question<{ deliveryId: number }, DeliveryBill | null>('query_delivery_detail_admin')
/** By the order. */
export const query_order_deliver_apply = question<{ id: number }, DeliveryApplyOrder | null>('query_order_deliver_apply')
export const query_transport_detail_admin = question<{ transportId: number }, TransportRecord | null>('query_transport_detail_admin')
/** The buyer applies for a pick-up, the seller books a delivery. */
export const save_delivery = command<DeliveryToSave>('save_delivery')
export const save_delivery_seller = command<DeliveryToSave>('save_delivery_seller')
export const save_transport = command<TransportToSave>('save_transport')
export const update_transport = command<TransportToChange>('update_transport')
export const update_vehicle_info = command('update_vehicle_info')
