/*
 * Binds the endpoints for a company's vehicles, drivers, yards and simple-levy partners to typed
 * constants. Each group has a paged question, whose rows carry the ids that its delete command
 * takes, beside commands that save entries. The paged answers may be null. The groups do not agree
 * on field names for ids and pages, so a call cannot simply be copied from one group to another.
 */
import { command, question } from './client'
import type { ContactCompany } from './companyRecords'
import type { DecimalValue, RecordPage } from './records'
import type {
  CompanyDriver,
  CompanyVehicle,
  DriverCheck,
  DriverToSave,
  PageAsked,
  PartnerFilter,
  SimpleProxyUser,
  VehicleFilter,
  VehicleToSave,
  WarehouseAddress,
  YardEntries,
  YardFilter,
} from './registryRecords'
import type { ProxyCompany } from './shopRecords'

/** One id, or several joined by ",". */
interface Ids {
  idList: string
}

/**
 * Two vehicles go as "12,15", one as "12".
 */
export const delete_dlvy_vehicle_info_batch = command<Ids>('delete_dlvy_vehicle_info_batch')
/**
 * Wants the full set of entries with their labels, not just the changed fields.
 */
export const modify_dlvy_vehicle_info = command<VehicleToSave & { id: number; type: 0 }>('modify_dlvy_vehicle_info')
export const page_dlvy_vehicle_info = question<VehicleFilter & PageAsked, RecordPage<CompanyVehicle> | null>('page_dlvy_vehicle_info')
export const save_dlvy_vehicle_info = command<VehicleToSave>('save_dlvy_vehicle_info')
export const delete_dlvy_driver_info_batch = command<Ids>('delete_dlvy_driver_info_batch')
/**
 * Comes before `save_dlvy_driver_info`: its `msgType` goes into the saved driver along with the
 * SMS code.
 */
export const driver_user_check = question<{ type: 0; phone: string }, DriverCheck>('driver_user_check')
export const modify_dlvy_driver_info = command('modify_dlvy_driver_info')
export const page_dlvy_driver_info = question<{ driverLike?: string; phoneLike?: string } & PageAsked, RecordPage<CompanyDriver> | null>(
  'page_dlvy_driver_info',
)
export const query_dlvy_driver_info_single = question('query_dlvy_driver_info_single')
export const save_dlvy_driver_info = command<DriverToSave>('save_dlvy_driver_info')
/**
 * The field is `ids` here, not `idList`.
 */
export const deleteWarehouseAddress = command<{ ids: string }>('deleteWarehouseAddress')
export const page_warehouse_address = question<YardFilter & PageAsked, RecordPage<WarehouseAddress> | null>('page_warehouse_address')
/** The yards of the user's company, or of the one named. */
export const query_warehouse_address = question<void | { companyId: number }, WarehouseAddress[]>('query_warehouse_address')
export const save_warehouse_address = command<YardEntries>('save_warehouse_address')
/**
 * Takes the whole record including `id` and `openWrzs`, so an edit starts from a loaded yard.
 */
export const update_warehouse_address = command<WarehouseAddress>('update_warehouse_address')
export const add_simple_proxy_user = command<ContactCompany>('add_simple_proxy_user')
/**
 * `idList` is a single number here, so a joined text such as "12,15" does not compile.
 */
export const delete_simple_proxy_user = command<{ idList: number }>('delete_simple_proxy_user')
/** The companies through which a natural person may supply this one. */
export const list_simple_proxy_user = question<{ companyId: DecimalValue }, ProxyCompany[]>('list_simple_proxy_user')
/**
 * Counts pages with `currentPage` instead of the `pageNo` of `PageAsked`, and all three filter
 * fields must be present.
 */
export const page_simple_proxy_user = question<
  PartnerFilter & { currentPage: number; pageSize: number },
  RecordPage<SimpleProxyUser> | null
>('page_simple_proxy_user')
