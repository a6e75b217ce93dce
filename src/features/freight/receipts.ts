// What the weighbridges said of each vehicle's load, as the carrier reports it and the shipper checks it.
import type { ReceiptToSave } from '@/commands/carriageRecords'
import type { LogisticsQuote, QuoteVehicle, WaybillReceipt } from '@/commands/freightRecords'
import { useUploads, type Uploads } from '@/composables/useUploads'
import { missionEntries, slagFault, TURNED_AWAY, weightLabels, type MissionEntries } from '@/features/mission/mission'
import { timestampToString } from '@/util/dates'
import { fact, tons, type Fact } from '@/util/facts'
import { patch } from '@/util/fields'
import { digitsFault } from '@/util/pcValidate'

const MISSING = '未上传'

/** The shipper wants it anew. */
export const isSentBack = ({ isReject }: Pick<WaybillReceipt, 'isReject'>): boolean => isReject === 1

export type WeightField = keyof typeof weightLabels

export const weightFields = Object.keys(weightLabels) as WeightField[]

export interface ReceiptRow extends MissionEntries, Pick<WaybillReceipt, 'id' | 'vehicleNo' | 'vehicleColour' | 'phone'> {
  driver: string
  idCard: string
  /** As it came: what the form does not show goes back unchanged. */
  source: WaybillReceipt
  tickets: Uploads
}

export function toReceiptRow(source: WaybillReceipt): ReceiptRow {
  const { id, vehicleNo, vehicleColour, driver, idCard, phone } = source
  const tickets = useUploads({ maxCount: 10, maxMegabytes: Infinity })
  tickets.list = source.sysAttachment ?? []
  return { id, ...missionEntries(source), vehicleNo, vehicleColour, driver: driver ?? '', idCard: idCard ?? '', phone, source, tickets }
}

/** A truck comes with its driver. */
export const takeVehicle = (row: ReceiptRow, { vehicleNo, vehicleColour, driver, phone, cardNumber }: QuoteVehicle): ReceiptRow =>
  patch(row, { vehicleNo, vehicleColour, driver, phone, idCard: cardNumber ?? '' })

/** Whatever is not known yet may be empty; a zero with decimals is meant. Slag may be none. */
export function ticketWeightFault(row: Pick<ReceiptRow, WeightField>, field: WeightField): string {
  const text = row[field]
  const size = digitsFault('', 7, 4)(text)
  if (size || field === 'transportCinderWeight') return size || slagFault(row)
  return text === '0' ? `${weightLabels[field].slice(0, -1)}不能为0${TURNED_AWAY}` : ''
}

export const toReceipt = ({ source, tickets, startTime, endTime, ...entries }: ReceiptRow): ReceiptToSave => ({
  ...source,
  ...entries,
  startTime: startTime ?? '',
  endTime: endTime ?? '',
  attachmentId: tickets.ids,
  sysAttachment: tickets.list,
})

// For the shipper

const weightFact = (receipt: WaybillReceipt, field: WeightField): Fact =>
  fact(weightLabels[field], receipt[field] === 0 && field !== 'transportCinderWeight' ? MISSING : tons(receipt[field]))

const timeFact = (label: string, time: number | null): Fact =>
  fact(label, time === 0 ? MISSING : timestampToString(time, 'YYYY-MM-DD HH:mm'))

/** What was sent back before stands out until the carrier has reported it anew. */
export function receiptFacts(receipt: WaybillReceipt): Fact[] {
  const changed = isSentBack(receipt)
  return [
    ...weightFields.map((field) => weightFact(receipt, field)),
    timeFact('起始运输时间：', receipt.startTime),
    timeFact('送达时间：', receipt.endTime),
    receipt.attachmentId === '' ? fact('附件：', MISSING) : fact('附件：', '', { files: receipt.sysAttachment }),
  ].map((one) => ({ ...one, changed }))
}

/** What the carrier's form goes by, truck by truck. */
export const freightReceiptCards = ({ receiptVehicleList }: LogisticsQuote): Fact[][] =>
  receiptVehicleList.map((receipt) => [
    fact('车牌号：', receipt.vehicleNo),
    fact('司机姓名：', receipt.driver),
    fact('司机身份证号：', receipt.idCard),
    ...(isSentBack(receipt) ? [fact('回单：', `${receipt.vehicleNo}已驳回`)] : []),
    ...receiptFacts(receipt),
  ])
