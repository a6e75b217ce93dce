import type { Handlers } from '../handler'
import { actOnBill, SHIPPER, transportsOf } from '../freight'
import { vehicleView, waybillDetail, waybillRow } from '../freight/views'
import { pageOf } from '../records'
import { isWanted } from './freight'

const has = (text: string | null, part: string) => (text ?? '').includes(part.trim())

export const handlers: Handlers = {
  page_dlvy_bill_list(asked, member) {
    const bills = transportsOf(member, SHIPPER).filter(({ billId }) => billId !== null)
    const { list, isLastPage } = pageOf(bills.filter(isWanted(asked)), asked)
    return { pageInfo: { list: list.map(waybillRow), isLastPage } }
  },

  query_dlvy_bill_detail: ({ id }, member) => waybillDetail(actOnBill(id, member, SHIPPER).transport),

  page_dlvy_quote_vehicle_list(asked, member) {
    const bills = transportsOf(member, SHIPPER).filter(({ status }) => asked.dlvyBillStatusList.includes(status))
    const rows = bills.flatMap(({ vehicles, billCode, terms: { startAddress, endAddress } }) =>
      vehicles.map((vehicle) => {
        const { vehicleColour, ...view } = vehicleView(vehicle)
        return { ...view, billCode: billCode ?? '', vehicleColor: String(vehicleColour ?? ''), startAddress, endAddress }
      }),
    )
    const found = rows.filter(
      (row) =>
        has(row.billCode, asked.billCode) &&
        has(row.vehicleNo, asked.vehicleNoLike) &&
        has(row.startAddress, asked.startAddress) &&
        has(row.endAddress, asked.endAddress) &&
        (!asked.carTypeList.length || asked.carTypeList.includes(row.carType ?? 0)),
    )
    return pageOf(found, asked)
  },
}
