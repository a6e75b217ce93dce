import { command } from './client'

export const confirm_dlvy_settle = command('confirm_dlvy_settle')
export const query_dlvy_settle_confirm = command('query_dlvy_settle_confirm')
export const query_dlvy_settle_detail = command('query_dlvy_settle_detail')
export const query_settle_update_confirm_info = command('query_settle_update_confirm_info')
export const settle_dlvy_bill = command('settle_dlvy_bill')
export const settle_dlvy_bill_revoke = command('settle_dlvy_bill_revoke')
export const settle_dlvy_bill_update = command('settle_dlvy_bill_update')
export const settle_dlvy_bill_update_confirm = command('settle_dlvy_bill_update_confirm')
export const settle_dlvy_bill_update_revoke = command('settle_dlvy_bill_update_revoke')
export const edit_dlvy_invoice = command('edit_dlvy_invoice')
export const page_dlvy_invoice_list = command('page_dlvy_invoice_list')
export const save_dlvy_invoice = command('save_dlvy_invoice')
