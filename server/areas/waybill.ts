import type { DispatchPhoto, QuoteVehicle } from '../../src/commands/waybillRecords'
import type { Handlers } from '../handler'
import { documentNo, pageOf } from '../records'
import { attachments, drivers, ownerOf, vehicles } from '../registry'

type Dispatched = QuoteVehicle & { shipper: number; billStatus: number }

const places = {
  101: ['江苏省常州市武进区湖塘镇鸣澄路9号', '江苏省苏州市吴中区临澄路8号'],
  102: ['江苏省苏州市吴江区汾湖大道188号', '江苏省苏州市张家港市锦澄镇钢厂路1号'],
} as const

const CARRIER = 104
const photos: DispatchPhoto[] = [
  'carHeadPhoto',
  'drivingLicensePhoto',
  'roadTransport',
  'driverLicensePhoto',
  'idCardEmblemPhoto',
  'idCardPersonPhoto',
  'roadTransportPermitPhoto',
]

/** Shipper, waybill, how many trucks it takes, and where it stands: 54 they are to be confirmed, 56 they are on the way. */
const waybills: [shipper: keyof typeof places, number, trucks: number, status: 54 | 56][] = [
  [101, 6301, 2, 56],
  [101, 6308, 1, 54],
  [102, 6311, 2, 56],
  [101, 6315, 9, 56],
]

const trucks = vehicles.filter(({ owner }) => owner === CARRIER)
const crew = drivers.filter(({ owner }) => owner === CARRIER)

const dispatched: Dispatched[] = waybills.flatMap(([shipper, bill, count, billStatus]) =>
  Array.from({ length: count }, (_, index) => {
    const [truck, man] = [trucks[(bill + index) % trucks.length]!, crew[(bill + index) % crew.length]!]
    const [startAddress, endAddress] = places[shipper]
    return {
      ...attachments({ ...man, ...truck }, photos),
      shipper,
      billStatus,
      id: bill * 10 + index,
      billCode: documentNo('YD', bill),
      vehicleNo: truck.vehicleNo,
      // One of them was entered with a colour that no plate has.
      vehicleColor: bill === 6308 ? '9' : truck.vehicleColor,
      carType: truck.carType,
      driver: man.driver,
      phone: man.phone,
      cardNumber: man.idCard,
      startAddress,
      endAddress,
    }
  }),
)

const has = (text: string | null, part: string) => (text ?? '').includes(part.trim())

export const handlers: Handlers = {
  page_dlvy_quote_vehicle_list: (asked, member) =>
    pageOf(
      dispatched.filter(
        (row) =>
          row.shipper === ownerOf(member) &&
          asked.dlvyBillStatusList.includes(row.billStatus) &&
          has(row.billCode, asked.billCode) &&
          has(row.vehicleNo, asked.vehicleNoLike) &&
          has(row.startAddress, asked.startAddress) &&
          has(row.endAddress, asked.endAddress) &&
          (!asked.carTypeList.length || asked.carTypeList.includes(row.carType ?? 0)),
      ),
      asked,
    ),
}
