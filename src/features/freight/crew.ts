// The vehicles with their drivers that a carrier names, as his forms fill them in.
import { driverPapers, vehiclePapers } from './facts'
import type { DispatchPhoto, VehicleToDispatch } from '@/commands/freightRecords'
import type { CompanyDriver, CompanyVehicle } from '@/commands/registryRecords'
import { useRows, type Rows } from '@/composables/useRows'
import { copyPhotos, newPhotos, photoIds, takePhotos, type Photos } from '@/features/registry/photos'
import { patch } from '@/util/fields'

export interface CrewRow {
  vehicleNo: string
  /** The vehicle and the driver of the registry. */
  vehicleId: number | null
  driverId: number | null
  vehicleColour: string | null
  carType: number | null
  driver: string
  phone: string
  /** The driver's identity number. */
  cardNumber: string
  photos: Photos<DispatchPhoto>
  /** What the registry has no photo of is not asked for. */
  lacks: DispatchPhoto[]
}

const vehicleFields = vehiclePapers.map(({ field }) => field)
const driverFields = driverPapers.map(({ field }) => field)

const newCrew = (): CrewRow => ({
  vehicleNo: '',
  vehicleId: null,
  driverId: null,
  vehicleColour: null,
  carType: null,
  driver: '',
  phone: '',
  cardNumber: '',
  photos: newPhotos([...vehicleFields, ...driverFields], {}, ''),
  lacks: [],
})

const copyCrew = (row: CrewRow): CrewRow => ({ ...row, photos: copyPhotos(row.photos, ''), lacks: [...row.lacks] })

/** The photos of the registry take the place of what the row held. */
function takePapers(row: CrewRow, fields: DispatchPhoto[], record: CompanyVehicle | CompanyDriver): void {
  takePhotos(row.photos, fields, record)
  row.lacks = [...row.lacks.filter((field) => !fields.includes(field)), ...fields.filter((field) => !row.photos[field].files.length)]
}

export function takeTruck(row: CrewRow, truck: CompanyVehicle): void {
  const { id, vehicleNo, vehicleColor, carType } = truck
  patch(row, { vehicleId: id, vehicleNo, vehicleColour: vehicleColor, carType })
  takePapers(row, vehicleFields, truck)
}

export function takeMan(row: CrewRow, man: CompanyDriver): void {
  const { id, driver, phone, idCard } = man
  patch(row, { driverId: id, driver, phone, cardNumber: idCard })
  takePapers(row, driverFields, man)
}

/** A photo that there is none of is not named. */
export const toDispatch = ({
  photos,
  vehicleNo,
  vehicleId,
  vehicleColour,
  carType,
  driver,
  phone,
  cardNumber,
}: CrewRow): VehicleToDispatch => ({
  vehicleNo,
  vehicleColour: vehicleColour ?? '',
  driver,
  phone,
  vehicleId,
  cardNumber,
  carType,
  ...Object.fromEntries(Object.entries(photoIds(photos)).filter(([, id]) => id)),
})

/** There are none at first. */
export function useCrew(): Rows<CrewRow> {
  const rows = useRows(newCrew, copyCrew)
  rows.list = []
  return rows
}
