// A row of the editors becomes one listing or demand. It begins blank, from a record to change, or from an expired one.
import { publishWords } from './words'
import { RESOURCE_TYPE, type ResourceRecord, type ResourceType, type WrittenResource } from '@/commands/marketRecords'
import type { DecimalValue } from '@/commands/records'
import { useUploads, type Uploads } from '@/composables/useUploads'
import { deliveryTypeText, numUnits, placeText, UNLIMITED, weightUnits } from '@/features/trade/resource'
import { dayOf, timestampToString } from '@/util/dates'
import { eachField, fieldsOf } from '@/util/fields'
import { isEmpty } from '@/util/lookup'
import { toFixed } from '@/util/numbers'

export interface PublishRow {
  /** Of the record that it changes. */
  id?: number
  /** What the row changes or repeats. */
  record?: ResourceRecord
  breed: string
  spec: string
  baseCinderRetention: string
  unqualifiedMaterialType: string
  /** The owner's, and where it is. */
  yard: string
  place: string
  num: string
  numUnit: string
  weight: string
  weightUnit: string
  minTradeWeight: string
  maxTradeWeight: string
  /** Demands name it, listings leave it to the server. */
  minTradeWeightUnit?: string
  price: string
  deliveryType: 0 | 1
  deliveryEndTime: number | null
  transportEndTime: number | null
  /** Percent. */
  taxRate: number
  remark?: string
  pictures: Uploads
}

const isDemand = (type: ResourceType) => type === RESOURCE_TYPE.demand

const newPictures = () => useUploads({ maxMegabytes: Infinity, isCompress: true })

export const newRow = (type: ResourceType, taxRate: number): PublishRow => ({
  breed: '',
  spec: '',
  baseCinderRetention: '',
  unqualifiedMaterialType: '',
  yard: '',
  place: '',
  num: '',
  numUnit: '件',
  weight: '',
  weightUnit: '吨',
  minTradeWeight: '',
  maxTradeWeight: '',
  minTradeWeightUnit: isDemand(type) ? '吨' : undefined,
  price: '',
  deliveryType: 1,
  deliveryEndTime: null,
  transportEndTime: null,
  taxRate,
  pictures: newPictures(),
})

/** What is still on its way to the server arrives in the copy, too. */
export function copyRow(row: PublishRow): PublishRow {
  const pictures = newPictures()
  pictures.files = [...row.pictures.files]
  return { ...row, pictures }
}

function fromRecord(type: ResourceType, record: ResourceRecord) {
  const { own } = publishWords[type]
  const pictures = newPictures()
  pictures.list = record.attachments ?? []
  return {
    record,
    breed: record.breed,
    spec: record.spec,
    baseCinderRetention: record.baseCinderRetention ?? '',
    unqualifiedMaterialType: record.unqualifiedMaterialType ?? '',
    yard: record[own.yard] ?? '',
    place: placeText(record[own.place]),
    weight: toFixed(record.weight, 4),
    price: toFixed(record.price),
    deliveryType: record.deliveryType,
    deliveryEndTime: dayOf(record.deliveryEndTime),
    transportEndTime: dayOf(record.transportEndTime),
    taxRate: record.taxRate,
    remark: record.remark ?? undefined,
    pictures,
  }
}

const textOf = (value: DecimalValue | null) => String(value ?? '')
/** Pieces are whole, however the server writes them. */
const piecesOf = ({ num }: ResourceRecord) => textOf(num).replace(/\.0+$/, '')

export const rowToChange = (type: ResourceType, record: ResourceRecord): PublishRow => ({
  ...fromRecord(type, record),
  id: record.id,
  num: record.numNull ? '' : piecesOf(record),
  numUnit: record.numUnit || (isDemand(type) ? '件' : '车'),
  weightUnit: record.weightUnit || '吨',
  minTradeWeight: textOf(record.minTradeWeight),
  maxTradeWeight: textOf(record.maxTradeWeight),
  minTradeWeightUnit: record.minTradeWeightUnit ?? (isDemand(type) ? record.weightUnit : undefined),
})

/** A new record is always counted in real units: who wanted any amount says how much it is now. */
export function rowToRepeat(type: ResourceType, record: ResourceRecord): PublishRow {
  const weightUnit = weightUnits.includes(record.weightUnit) ? record.weightUnit : '吨'
  return {
    ...fromRecord(type, record),
    num: Number(record.num) ? piecesOf(record) : '',
    minTradeWeight: toFixed(record.minTradeWeight, 4),
    maxTradeWeight: toFixed(record.maxTradeWeight, 4),
    numUnit: record.numUnit && numUnits.includes(record.numUnit) ? record.numUnit : '件',
    weightUnit,
    minTradeWeightUnit: weightUnit,
  }
}

export function setNumUnit(row: PublishRow, unit: string): void {
  row.numUnit = unit
  if (unit === UNLIMITED) row.num = '0'
}

/** The limits of one trade are in the same unit, except where any amount is wanted. */
export function setWeightUnit(row: PublishRow, unit: string): void {
  row.weightUnit = unit
  if (unit === UNLIMITED) row.weight = '0'
  else if (row.minTradeWeightUnit) row.minTradeWeightUnit = unit
}

export const writtenDay = (day: number | null): string | undefined => (day ? timestampToString(day) : undefined)

function writtenFields(type: ResourceType, row: PublishRow): WrittenResource {
  const { own } = publishWords[type]
  const { record, yard, place, pictures, taxRate, deliveryEndTime, transportEndTime, ...fields } = row
  return {
    ...record,
    ...fields,
    [own.yard]: yard,
    [own.place]: place,
    deliveryTypeName: deliveryTypeText(row.deliveryType),
    deliveryEndTime: writtenDay(deliveryEndTime),
    transportEndTime: writtenDay(transportEndTime),
    taxRate: String(taxRate ?? ''),
    attachments: pictures.ids,
  }
}

type Field = keyof WrittenResource
const figureOf: Partial<Record<Field, Field>> = { numUnit: 'num', weightUnit: 'weight', minTradeWeightUnit: 'minTradeWeight' }

/**
 * What a record to change came without, and nobody has entered, isn't sent: it may be stored all the same. A unit goes along with
 * its figure.
 */
export function toWritten(type: ResourceType, row: PublishRow): WrittenResource {
  const written = writtenFields(type, row)
  if (!row.id) return written
  const record = row.record!
  const came = { ...record, deliveryTypeName: record.deliveryType }
  const untouched = writtenFields(type, rowToChange(type, record))
  const isEntered = (field?: Field) => field !== undefined && written[field] !== untouched[field]
  const isSent = (field: Field) => !isEmpty(came[field]) || isEntered(field) || isEntered(figureOf[field])
  return eachField(fieldsOf(written).filter(isSent), (field) => written[field]) as WrittenResource
}
