/*
 * Serves waybills written directly to a carrier, without a demand before them, and the shipper's
 * lists of bills and vehicles. A new bill is checked, made into a transport and sent in one go;
 * the carrier then accepts or refuses it by its quote id. Creating and accepting both answer with
 * bond information for the side that asked. The lists read the same transports, filter them and
 * only then cut out a page.
 */
import type { BillToSave, OwnCarrier } from '../../src/commands/waybillRecords'
import { CARRIER, MEMBER, SHIPPER, TRANSPORT } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { filesOf } from '../files'
import { actOnBill, actOnQuote, makeTransport, transportsOf, type Transport } from '../freight'
import { bondInfo } from '../freight/bonds'
import { termsOf } from '../freight/demands'
import { judgeBill, judgeChange, sendBill } from '../freight/moves'
import { vehicleView, waybillDetail, waybillRow } from '../freight/views'
import { Refusal, type Handlers } from '../handler'
import { members } from '../members'
import { partyOf } from '../parties'
import { has, pageOf } from '../records'
import { demandCompany } from '../rights'
import { isWanted } from './freight'

/** Companies that may carry for others, and the person there who has an account. */
const carriersFor = ({ companyId }: Member, name: string, roles: readonly number[]): OwnCarrier[] =>
  companies
    .filter((company) => company.id !== companyId && roles.includes(roleOf(company)) && has(company.name, name))
    .map((company) => {
      // The first manager found stands for the company. A company without one is still listed,
      // with null for the person.
      const person = members.find((member) => member.companyId === company.id && member.registerProveType === MEMBER.manager)
      return {
        carrierCompanyId: company.id,
        carrierCompanyName: company.name,
        carrierUserId: person?.userId ?? null,
        carrierUserName: person?.name ?? null,
        carrierUserPhone: person?.mobile ?? null,
      }
    })

/**
 * Every check comes before makeTransport, so a refused bill leaves no transport behind.
 */
function writeBill(written: BillToSave, member: Member): Transport {
  // Only the first item is read; further ones in the list have no effect.
  const [item] = written.itemList
  // User and company must both match, so a user id paired with another company's id finds nobody.
  const carrier = members.find(({ userId, companyId }) => userId === written.quoteUserId && companyId === written.quoteCompanyId)
  if (!carrier || carrier.companyId === member.companyId) throw new Refusal('物流商不存在')
  // The figures may be text: '' becomes 0 and 'abc' becomes NaN, and neither is greater than 0.
  if (![item.weight, item.transportCapacity, item.quoteAmount].every((figure) => Number(figure) > 0)) throw new Refusal('运输重量、可供运力、金额必须大于0')
  const shipper = partyOf(member)
  // With no demand behind it, the demand and demandItemId are null, and the price and its top rate
  // stay 0. The shipper stands first among the parties, the carrier second.
  const transport = makeTransport({
    demand: null,
    parties: [shipper, partyOf(carrier)],
    terms: termsOf(written, shipper.contact),
    status: TRANSPORT.written,
    items: [
      {
        breed: item.breed,
        spec: item.spec,
        weight: Number(item.weight),
        price: 0,
        maxPriceRate: 0,
        carType: item.carType,
        sysAttachmentList: filesOf(item.attachmentIds),
        demandItemId: null,
        transportCapacity: Number(item.transportCapacity),
        quotePrice: Number(item.quotePrice),
        quoteAmount: Number(item.quoteAmount),
      },
    ],
  })
  // The act is put together by hand from the transport just made, with the shipper as the one who
  // sends.
  sendBill({ transport, side: SHIPPER, by: shipper.contact })
  return transport
}

export const handlers: Handlers = {
  list_my_carrier: ({ nameExact, roleTypeList }, member) => carriersFor(member, nameExact, roleTypeList),

  create_bill(written, member) {
    demandCompany(member)
    return bondInfo([writeBill(written, member)], SHIPPER)
  },

  confirm_bill({ quoteId, status }, member) {
    const act = actOnQuote(quoteId, member, CARRIER)
    judgeBill(act, status === 1)
    // A refused bill gives an empty list, so no bond is asked about for it.
    return bondInfo(status === 1 ? [act.transport] : [], CARRIER)
  },

  // The answer comes as text here, not as the 1 that confirm_bill takes; any other text counts as
  // a refusal.
  confirm_dlvy_quote_update: ({ id, status }, member) => judgeChange(actOnQuote(id, member, SHIPPER), status === '通过'),

  page_dlvy_bill_list(asked, member) {
    // A transport can exist as a quote alone, and without a billId it has no place in this list.
    const bills = transportsOf(member, SHIPPER).filter(({ billId }) => billId !== null)
    const { list, isLastPage } = pageOf(bills.filter(isWanted(asked)), asked)
    return { pageInfo: { list: list.map(waybillRow), isLastPage } }
  },

  query_dlvy_bill_detail: ({ id }, member) => waybillDetail(actOnBill(id, member, SHIPPER).transport),

  page_dlvy_quote_vehicle_list(asked, member) {
    const bills = transportsOf(member, SHIPPER).filter(({ status }) => asked.dlvyBillStatusList.includes(status))
    // One row per vehicle: a bill with three vehicles gives three rows, one with none gives none.
    // Each row repeats the bill's code and addresses because the filter below reads them from the
    // row.
    const rows = bills.flatMap(({ vehicles, billCode, terms: { startAddress, endAddress } }) =>
      vehicles.map((vehicle) => {
        // The reply spells the field differently and wants text, so the old name is taken out; a
        // missing colour becomes ''.
        const { vehicleColour, ...view } = vehicleView(vehicle)
        return { ...view, billCode: billCode ?? '', vehicleColor: String(vehicleColour ?? ''), startAddress, endAddress }
      }),
    )
    // All conditions must hold. An empty carTypeList lets every type through, and a vehicle
    // without a type counts as 0, so asking for [0] finds it too.
    const found = rows.filter(
      (row) =>
        has(row.billCode, asked.billCode) &&
        has(row.vehicleNo, asked.vehicleNoLike) &&
        has(row.startAddress, asked.startAddress) &&
        has(row.endAddress, asked.endAddress) &&
        (!asked.carTypeList.length || asked.carTypeList.includes(row.carType ?? 0)),
    )
    // Paging comes last, so a page counts vehicles, not bills.
    return pageOf(found, asked)
  },
}
