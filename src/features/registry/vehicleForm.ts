// A vehicle as the form fills it.
import { vehiclePhotos } from './vehicle'
import { copyPhotos, newPhotos, photoIds, type Photos } from './photos'
import type { CompanyVehicle, VehicleEntries, VehiclePhoto, VehicleToSave } from '@/commands/registryRecords'
import { emissionStandardList, energyTypeList, vehicleColours } from '@/util/codeTables'
import { getLabelName, type OptionItem } from '@/util/lookup'

const photoFields = vehiclePhotos.map(({ field }) => field)

export interface CompanyVehicleRow extends Omit<VehicleEntries, VehiclePhoto | 'carType' | 'energyType'> {
  id?: number
  /** The record that the row changes. */
  record?: CompanyVehicle
  carType: number | ''
  energyType: number | ''
  photos: Photos<VehiclePhoto>
  /** On the server, and so locked: nothing is saved twice. */
  isSaved: boolean
}

export const newVehicle = (): CompanyVehicleRow => ({
  vehicleNo: '',
  vehicleColor: '',
  carType: '',
  carLength: '',
  carWidth: '',
  carHeight: '',
  energyType: '',
  emissionStandard: '',
  roadOperationLicenseNo: '',
  roadTransportCertNo: '',
  driverCardEndTime: '',
  roadTransportCertEndTime: '',
  photos: newPhotos(photoFields),
  isSaved: false,
})

export const copyVehicle = (row: CompanyVehicleRow): CompanyVehicleRow => ({ ...row, photos: copyPhotos(row.photos), isSaved: false })

export const vehicleRow = (record: CompanyVehicle): CompanyVehicleRow => ({
  id: record.id,
  record,
  vehicleNo: record.vehicleNo,
  vehicleColor: record.vehicleColor,
  carType: record.carType ?? '',
  carLength: record.carLength,
  carWidth: record.carWidth,
  carHeight: record.carHeight,
  energyType: record.energyType ?? '',
  emissionStandard: record.emissionStandard,
  roadOperationLicenseNo: record.roadOperationLicenseNo,
  roadTransportCertNo: record.roadTransportCertNo,
  driverCardEndTime: record.driverCardEndTime,
  roadTransportCertEndTime: record.roadTransportCertEndTime,
  photos: newPhotos(photoFields, record),
  isSaved: false,
})

/** Whatever else a changed record holds goes back with it. */
export function toVehicle(
  { record, photos, isSaved: _, ...entries }: CompanyVehicleRow,
  carTypes: readonly OptionItem<number>[],
): VehicleToSave {
  const {
    drivingLicensePhotoAttach: _licence,
    drivingLicenseSecondPhotoAttach: _secondPage,
    carHeadPhotoAttach: _front,
    ...kept
  }: Partial<CompanyVehicle> = record ?? {}
  return {
    ...kept,
    ...entries,
    ...photoIds(photos),
    carType: Number(entries.carType),
    energyType: Number(entries.energyType),
    vehicleColorName: getLabelName(entries.vehicleColor, vehicleColours),
    carTypeName: getLabelName(entries.carType, carTypes),
    energyTypeName: getLabelName(entries.energyType, energyTypeList),
    emissionStandardName: getLabelName(entries.emissionStandard, emissionStandardList),
  }
}

export const sizeFault = (text: string): string => (/^(\d{1,6}(\.\d{1,4})?)?$/.test(text) ? '' : '请输入整数不超过6位,小数4位正数')
