// The vehicles of a bill or a receipt, each with its driver, as five forms fill them in.
import type { DeliveryVehicle, DeliveryVehicleToSave } from '@/commands/deliveryRecords'
import type { CompanyDriver, CompanyVehicle } from '@/commands/registryRecords'
import { vehicleColours, vehicleTypeList } from '@/util/codeTables'
import { patch, textsOf } from '@/util/fields'
import { photoList } from '@/util/files'
import { getLabelName } from '@/util/lookup'

export const NO_PLATE = '无车牌'

/** Of a vehicle without a plate, or one whose colour nobody knows. */
export const NO_COLOUR = '-'

const textFields = ['vehicleNo', 'vehicleColour', 'driver', 'phone', 'idCard', 'startAddress', 'endAddress'] as const

type TextField = (typeof textFields)[number]

export interface VehicleRow extends Omit<DeliveryVehicle, TextField>, Record<TextField, string> {
  /** What was taken from the registries. It goes along as long as it is still what the row names. */
  truck?: CompanyVehicle
  man?: CompanyDriver
}

/** What varies from form to form. */
export interface VehicleForm {
  /** Offered from the company's registries. */
  offers: readonly ('vehicles' | 'drivers')[]
  driverLength: number
  /** Who drives must be known, with his numbers. */
  needsDriver?: boolean
  /** The yards are named, and need no place; the user's own can be chosen from his list, or is typed. */
  yards?: 'chosen' | 'typed'
  /** Both ends of the trip, once it has been driven; else the time at which the vehicle is to come. */
  trip?: {
    endRequired: boolean
    /** What the form says of a start after the end, and of an end before the start. */
    faults: Record<'startTime' | 'endTime', string>
    /** What the user is told who chooses such an end, if it differs. */
    refusedEnd?: string
  }
  /** The plate stays as it is typed. */
  keepsCase?: boolean
}

const faults = { startTime: '起始运输时间需小于送达时间', endTime: '送达时间需大于起始运输时间' }

export const vehicleForms = {
  request: { offers: ['vehicles', 'drivers'], driverLength: 10, yards: 'chosen' },
  booking: { offers: [], driverLength: 50, needsDriver: true, yards: 'typed', keepsCase: true },
  shipment: { offers: [], driverLength: 50, trip: { endRequired: false, faults } },
  signing: { offers: ['vehicles'], driverLength: 50, trip: { endRequired: true, faults } },
  change: {
    offers: ['vehicles'],
    driverLength: 50,
    trip: {
      endRequired: true,
      faults: { startTime: '开始运输时间不能大于结束运输时间', endTime: '送达时间不能小于开始运输时间' },
      refusedEnd: '结束运输时间不能小于开始运输时间',
    },
  },
} as const satisfies Record<string, VehicleForm>

export const blankVehicle: VehicleRow = {
  id: 0,
  vehicleNo: '',
  vehicleColour: '',
  driver: '',
  phone: '',
  idCard: '',
  sellerMaterialName: '',
  startAddress: '',
  buyerMaterialName: '',
  endAddress: '',
  deliveryTime: null,
  startTime: null,
  endTime: null,
}

/** A colour that no plate has is none, or is to be chosen. */
export function readVehicle(vehicle: DeliveryVehicle, unknownColour: typeof NO_COLOUR | ''): VehicleRow {
  const { vehicleNo, vehicleColour } = vehicle
  const colour = vehicleNo === NO_PLATE ? NO_COLOUR : getLabelName(vehicleColour, vehicleColours) ? vehicleColour! : unknownColour
  return { ...vehicle, ...textsOf(textFields, vehicle), vehicleColour: colour }
}

export const isAfter = (start: number | '' | null, end: number | '' | null): boolean => Boolean(start && end && start > end)

/** A plate that takes the place of none has a colour again. */
export function changePlate(row: VehicleRow, plate: string): void {
  if (plate === NO_PLATE) row.vehicleColour = NO_COLOUR
  else if (row.vehicleNo === NO_PLATE) row.vehicleColour = ''
  row.vehicleNo = plate
}

export function takeDeliveryTruck(row: VehicleRow, truck: CompanyVehicle): void {
  changePlate(row, truck.vehicleNo)
  row.vehicleColour = getLabelName(truck.vehicleColor, vehicleColours) && truck.vehicleColor
  row.truck = truck
}

export function takeDriver(row: VehicleRow, man: CompanyDriver): void {
  patch(row, { driver: man.driver, phone: man.phone, idCard: man.idCard, man })
}

function factsOf({ carType, idCard, carHeadPhotoAttach, drivingLicensePhotoAttach }: CompanyVehicle) {
  return {
    carType,
    carTypeName: getLabelName(carType, vehicleTypeList),
    cardNumber: idCard ?? '',
    carHeadPhoto: photoList(carHeadPhotoAttach),
    drivingLicensePhoto: photoList(drivingLicensePhotoAttach),
  }
}

/** The row as it is sent, with what the registries know of the vehicle and its driver. */
export function vehicleEntries<Row extends VehicleRow>({ truck, man, ...row }: Row, { keepsCase }: VehicleForm) {
  const { id: _, ...driver } = { ...(man?.driver === row.driver && man) }
  return {
    ...driver,
    ...(truck?.vehicleNo === row.vehicleNo && factsOf(truck)),
    ...row,
    vehicleNo: keepsCase ? row.vehicleNo : row.vehicleNo.toUpperCase(),
    vehicleColour: row.vehicleColour || NO_COLOUR,
  }
}

export const toDeliveryVehicle = (row: VehicleRow, form: VehicleForm): DeliveryVehicleToSave => ({
  ...vehicleEntries(row, form),
  startTime: row.startTime || '',
  endTime: row.endTime || '',
})
