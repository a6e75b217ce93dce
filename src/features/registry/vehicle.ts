// A company's vehicles, as cards show them.
import type { CompanyVehicle, VehiclePhoto } from '@/commands/registryRecords'
import { pageKey } from '@/shell/stack'
import { emissionStandardList, energyTypeList, vehicleColours } from '@/util/codeTables'
import { codeFact, fact, type Fact } from '@/util/facts'
import type { OptionItem } from '@/util/lookup'

/** The waybill's own record of a vehicle lacks some of it. */
export type ShownVehicle = { [Field in keyof CompanyVehicle]?: CompanyVehicle[Field] | null }

interface Photo {
  label: string
  field: VehiclePhoto
  required?: true
}

export const vehiclePhotos: readonly Photo[] = [
  { label: '行驶证(主页)', field: 'drivingLicensePhoto', required: true },
  { label: '行驶证(副页)', field: 'drivingLicenseSecondPhoto' },
  { label: '道路运输证(主页)', field: 'roadTransport', required: true },
  { label: '道路运输证(副页)', field: 'roadTransportSecond' },
  { label: '车头照', field: 'carHeadPhoto', required: true },
]

export const vehicleHead = (vehicle: ShownVehicle, carTypes: readonly OptionItem<number>[]): Fact[] => [
  fact('车牌号：', vehicle.vehicleNo),
  codeFact('车牌颜色：', vehicle.vehicleColor, vehicleColours),
  codeFact('车型：', vehicle.carType, carTypes),
]

const millimetres = (length: string | null | undefined) => (length ? `${length}(mm)` : '')

export const vehicleFacts = (vehicle: ShownVehicle): Fact[] => [
  fact('车辆规格(长)：', millimetres(vehicle.carLength)),
  fact('车辆规格(宽)：', millimetres(vehicle.carWidth)),
  fact('车辆规格(高)：', millimetres(vehicle.carHeight)),
  codeFact('能源类型：', vehicle.energyType, energyTypeList),
  codeFact('车辆尾气排放标准：', vehicle.emissionStandard, emissionStandardList),
  fact('道路运输经营许可证号：', vehicle.roadOperationLicenseNo),
  fact('道路运输证号：', vehicle.roadTransportCertNo),
  fact('行驶证有效期至：', vehicle.driverCardEndTime),
  fact('道路运输证有效日期至：', vehicle.roadTransportCertEndTime),
]

/** All that is entered of one; the table with the types' names may come later. */
export const vehicleCard = (vehicle: ShownVehicle): Fact[] => [
  ...vehicleHead(vehicle, []),
  ...vehicleFacts(vehicle),
  ...vehiclePhotos.map(({ label, field }) => fact(label, vehicle[field])),
]

/** What the list hands to the form, and a waybill to the vehicle's own page. */
export const vehicleToChange = pageKey<CompanyVehicle>('vehicle to change')
export const vehicleToShow = pageKey<ShownVehicle>('vehicle to show')
