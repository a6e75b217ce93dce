import { todayText } from '../../src/util/dates'
import { Refusal, type Handlers } from '../handler'
import { isSoldOut, nameOf, putOnMarket, resources, takeOffMarket } from '../market'
import { standsFor } from '../parties'
import { changeRecord, createRecord, demandPublisher, faithFor, ownRecord } from '../publishing'
import { pageOf } from '../records'
import { demandTrader } from '../rights'

export const handlers: Handlers = {
  resource_list({ type = 0, status, disabled, resourceCode, breed, spec, startTime, endTime, ...page }, member) {
    demandPublisher(member, type)
    const mine = resources.filter(
      (record) =>
        standsFor(member, record) &&
        record.type === type &&
        (status === '' || record.status === status) &&
        record.disabled === (disabled || 0) &&
        record.resourceCode.includes(resourceCode.trim()) &&
        record.breed.includes(breed.trim()) &&
        record.spec.includes(spec.trim()) &&
        record.startTime >= startTime &&
        (!endTime || record.startTime <= endTime),
    )
    return { data: pageOf(mine, page).list }
  },

  resource_save({ type, startTime = todayText(), endTime = startTime, item }, member) {
    demandTrader(member)
    demandPublisher(member, type)
    return item.map((written) => createRecord(member, written, { type, startTime, endTime }).resourceCode)
  },

  resource_update({ type, startTime, endTime, item: [written] }, member) {
    const record = ownRecord(member, ({ id }) => id === Number(written?.id))
    changeRecord(record, written!, { type, startTime: startTime ?? record.startTime, endTime: endTime ?? record.endTime })
    return record.resourceCode
  },

  get_resource_faith_amount: ({ resourceCodeList }, member) => faithFor(resourceCodeList.map((code) => ownRecord(member, ({ resourceCode }) => resourceCode === code))),

  resource_up(ids, member) {
    demandTrader(member)
    const records = ids.map((id) => ownRecord(member, (record) => record.id === id && !record.disabled))
    const soldOut = records.find(isSoldOut)
    if (soldOut) throw new Refusal(`${nameOf(soldOut)}已全部成交，请先修改重量`)
    putOnMarket(records)
    return faithFor(records)
  },

  resource_down(ids, member) {
    for (const id of ids)
      takeOffMarket(
        ownRecord(member, (record) => record.id === id),
        '已下架',
      )
  },

  resource_delete(ids, member) {
    const records = ids.map((id) => ownRecord(member, (record) => record.id === id && record.status === 0))
    for (const record of records) resources.splice(resources.indexOf(record), 1)
  },
}
