// A new bill: which line of the order is to be fetched or brought, and by which vehicles.
import { blankVehicle, vehicleEntries, type VehicleForm, type VehicleRow } from './vehicles'
import { typed } from './signLines'
import type { DeliveryApplyItem, DeliveryApplyOrder, DeliveryToSave } from '@/commands/deliveryRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import type { DispatchPhoto } from '@/commands/freightRecords'
import type { WaybillVehicle } from '@/commands/waybillRecords'
import { pageKey } from '@/shell/stack'
import { vehicleColours, vehicleTypeList } from '@/util/codeTables'
import { patch } from '@/util/fields'
import { photoList } from '@/util/files'
import { getLabelName } from '@/util/lookup'
import { toFixed, total } from '@/util/numbers'
import { sourceEnum } from '@/util/orderTables'
import { BUYER, SELLER } from '@/util/statuses'

/** A line of the order, and what of it goes on this bill. */
export interface ApplyLine {
  id: number
  item: DeliveryApplyItem
  num: string
  weight: string
  /** Whether the buyer weighs, too; empty where nobody asks. */
  weightBack: '是' | '否' | ''
  /** Of all lines, the one that goes on the bill. */
  isChecked?: boolean
}

export const readLine =
  ({ orderType }: DeliveryApplyOrder) =>
  (item: DeliveryApplyItem): ApplyLine => ({
    id: item.id,
    item,
    num: typed(item.waitApplyNum),
    weight: typed(item.waitApplyWeight) && toFixed(item.waitApplyWeight, 4),
    weightBack: orderType === sourceEnum.buyerCreate ? '' : '是',
  })

/** A vehicle with its load. */
export interface LoadedVehicle extends VehicleRow {
  num: string
  weight: string
  numUnit: string | null
  weightUnit: string | null
  /** As a waybill names it: the carrier answers for it. */
  waybill?: WaybillVehicle
  /** Only the first row with it brings that vehicle. */
  dlvyVehicleId?: number
}

/** Where the goods of a line are, and where they go. */
const tripOf = (item: DeliveryApplyItem) => ({
  sellerMaterialName: item.sellerMaterialName ?? '',
  startAddress: item.deliveryCity ?? '',
  buyerMaterialName: item.buyerMaterialName ?? '',
  endAddress: item.transportCity ?? '',
})

export const takeLine = (row: LoadedVehicle, item: DeliveryApplyItem): LoadedVehicle =>
  patch(row, { ...tripOf(item), numUnit: item.numUnit, weightUnit: item.weightUnit })

export const newLoadedVehicle = (item?: DeliveryApplyItem): LoadedVehicle => {
  const row = { ...blankVehicle, num: '', weight: '', numUnit: null, weightUnit: null }
  return item ? takeLine(row, item) : row
}

/** It comes once: the copy is another trip. */
export const copyLoadedVehicle = ({ dlvyVehicleId: _, ...row }: LoadedVehicle): LoadedVehicle => ({ ...row })

/** The goods are those of the order's first line until another one is chosen. */
export const fromWaybill = (vehicle: WaybillVehicle, first?: DeliveryApplyItem): LoadedVehicle => ({
  ...newLoadedVehicle(),
  ...(first && tripOf(first)),
  vehicleNo: vehicle.vehicleNo,
  vehicleColour: getLabelName(vehicle.vehicleColor, vehicleColours) && vehicle.vehicleColor!,
  driver: vehicle.driver,
  phone: vehicle.phone,
  idCard: vehicle.cardNumber ?? '',
  fromBill: true,
  dlvyVehicleId: vehicle.id,
  waybill: vehicle,
})

export const loadOf = (rows: readonly LoadedVehicle[]): Pick<ApplyLine, 'num' | 'weight'> => ({
  num: String(total(rows, ({ num }) => num)),
  weight: toFixed(
    total(rows, ({ weight }) => weight),
    4,
  ),
})

const waybillPhotos: DispatchPhoto[] = [
  'carHeadPhoto',
  'drivingLicensePhoto',
  'idCardEmblemPhoto',
  'idCardPersonPhoto',
  'driverLicensePhoto',
  'roadTransportPermitPhoto',
]

const waybillFacts = (vehicle: WaybillVehicle) => ({
  carType: vehicle.carType,
  carTypeName: getLabelName(vehicle.carType, vehicleTypeList),
  cardNumber: vehicle.cardNumber,
  ...Object.fromEntries(
    waybillPhotos.flatMap((photo) => [
      [`${photo}Attach`, vehicle[`${photo}Attach`] ?? null],
      [photo, photoList(vehicle[`${photo}Attach`])],
    ]),
  ),
})

interface Booking {
  order: DeliveryApplyOrder
  line: Omit<ApplyLine, 'weightBack'> & Partial<ApplyLine>
  vehicles: readonly (VehicleRow & Partial<LoadedVehicle>)[]
  form: VehicleForm
  attachmentIds: string
  now: number
}

export function toBill({ order, line, vehicles, form, attachmentIds, now }: Booking): DeliveryToSave {
  const { id: orderId, orderCode, orderType } = order
  const { item, num, weight, weightBack } = line
  return {
    deliveryNum: Number(num),
    deliveryWeight: Number(weight),
    orderId,
    applyTime: now,
    attachmentIds,
    itemDTOList: [
      {
        orderId,
        orderItemId: item.id,
        breed: item.breed,
        spec: item.spec,
        num: num && Number(num),
        weight,
        numUnit: item.numUnit,
        weightUnit: item.weightUnit,
        amt: item.amt ?? 0,
        price: 0,
        applyTime: new Date(now).toISOString(),
        weightBack,
      },
    ],
    vehicleInfoDTOS: vehicles.map((vehicle) => {
      const { id: _, waybill, ...row } = vehicleEntries(vehicle, form)
      return { ...(waybill && waybillFacts(waybill)), ...row, deliveryTime: row.deliveryTime ?? now, orderId, orderCode, orderType }
    }),
  }
}

/** What differs between a buyer who fetches the goods and a seller who brings them. */
export const requestWords = {
  [BUYER]: { title: '申请提货', open: '未申请物资明细', wait: '待申请', now: '本次申请', load: '申请', ask: '是否确认申请提货？' },
  [SELLER]: { title: '预约送货', open: '未预约物资明细', wait: '待预约', now: '本次预约', load: '运输', ask: '是否确认预约送货？' },
} as const satisfies Record<OrderUserType, object>

/** The form lends it to the page on which waybills' vehicles are chosen. */
export const takeWaybillVehicles = pageKey<(vehicles: WaybillVehicle[]) => void>('take waybill vehicles')
