/*
 * Binds the names of the market's server calls to the types of what they send and what comes back;
 * sending itself is left to `command` and `question`. A listing or demand is read with
 * `resource_detail`, and the record then travels back whole inside the deal that `resource_submit`
 * sends. The cart works alike: its lines are read in groups by seller and ordered as a flat list.
 * Nothing is kept here between calls.
 */
import { command, question } from './client'
import type { CartGroup, CartOrder, MallSearch, OwnResourceSearch, ResourceDeal, ResourceRecord, WrittenSet } from './marketRecords'
import type { PaymentPageInfo } from './paymentRecords'
import type { DecimalValue } from './records'
import type { SupplyBooking } from './shopRecords'

export const resource_delete = command<number[]>('resource_delete')
export const resource_detail = question<{ id: DecimalValue }, ResourceRecord | null>('resource_detail')
export const resource_down = command<number[]>('resource_down')
export const resource_list = question<OwnResourceSearch, { data: ResourceRecord[] } | null>('resource_list')
/**
 * `data` can be null, and there is no total, so only `isLastPage` can tell the end, when it is
 * sent.
 */
export const resource_mall_list = question<MallSearch, { data: ResourceRecord[] | null; isLastPage?: boolean }>('resource_mall_list')
export const resource_save = command<WrittenSet, string[]>('resource_save')
/**
 * `weight` stays what the record had left, and `saleWeight` is the part taken: 10 out of 30 goes
 * as `weight` 30 and `saleWeight` "10".
 */
export const resource_submit = command<ResourceDeal, PaymentPageInfo | null>('resource_submit')
export const resource_up = command<number[], PaymentPageInfo | null>('resource_up')
export const resource_update = command<WrittenSet, string | null>('resource_update')
export const get_resource_faith_amount = question<{ resourceCodeList: string[] }, PaymentPageInfo | null>('get_resource_faith_amount')
/** Refused when the user may not supply against the demand. */
export const check_immediate_supply = question<{ id: number; taxRate: number }>('check_immediate_supply')
/** Refused when the user may not supply at this tax rate, in percent. */
export const check_appointment_supply = question<{ taxRate: number }>('check_appointment_supply')
export const save_delivery_contract = command<SupplyBooking>('save_delivery_contract')
export const shopping_cart_delete = command<number[]>('shopping_cart_delete')
export const shopping_cart_list = question<void, CartGroup[]>('shopping_cart_list')
/**
 * The `id` is the cart line's, not the listing's.
 */
export const shopping_cart_submit = command<CartOrder[], PaymentPageInfo | null>('shopping_cart_submit')
export const shopping_cart_vitiation_remove = command<void>('shopping_cart_vitiation_remove')
