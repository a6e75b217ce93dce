import { command } from './client'
import { orderAction } from './orderActions'

export const cancel_settlement = orderAction('cancel_settlement')
export const page_settle = command('page_settle')
export const query_edit_settle_order = command('query_edit_settle_order')
export const query_settle_confirm = command('query_settle_confirm')
export const query_settle_detail = command('query_settle_detail')
export const query_settle_detail_update = command('query_settle_detail_update')
export const query_wait_settle = command('query_wait_settle')
export const query_wait_settle_merge = command('query_wait_settle_merge')
export const settlement_order = orderAction('settlement_order')
export const settlement_order_confirm = orderAction('settlement_order_confirm')
export const update_settlement = orderAction('update_settlement')
export const update_settlement_confirm = orderAction('update_settlement_confirm')
