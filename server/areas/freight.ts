/*
 * Answers the calls about freight demands and the quotes on them, from both the shipper's and the
 * carrier's side. A handler first finds the demand or transport that the member may act on, then
 * leaves the change to the freight modules and shapes the reply with their view functions. Lists
 * are made by curried filters: the request goes in first, and the function that comes back tests
 * one record. The lists of demands call expireDemands before filtering, because the filters read
 * the status. What quoting or publishing costs goes back as bond or deposit information; where
 * nothing is due, the reply is an amount of 0 with an empty list.
 */
import type { DealRoute, DemandSearch, FreightMarketFilter, QuoteSearch, WaybillSearch } from '../../src/commands/freightRecords'
import { CARRIER, DEMAND, isAmong, SHIPPER } from '../../src/util/statuses'
import { companies, roleOf } from '../accounts'
import { actOn, actOnQuote, demands, transportsOf, type Demand, type Transport } from '../freight'
import { bondInfo, depositInfo } from '../freight/bonds'
import { changeDemand, decide, expireDemands, findDemand, openDemand, publishDemand, quote, revokeDemand, waitWeight, writeDemand } from '../freight/demands'
import { carrierView, demandDetail, demandView, quoteDetail, quoteRow } from '../freight/views'
import '../freight/seeds'
import type { Handlers } from '../handler'
import { partyOf, standsFor } from '../parties'
import { has, pageOf } from '../records'
import { ownVehicles } from '../registry'
import { demandCompany, demandMenu } from '../rights'

/**
 * The routes below are built from these by index, so adding or reordering a place changes the
 * generated routes.
 */
const places: [province: string, city: string, county: string][] = [
  ['江苏省', '常州市', '武进区'],
  ['江苏省', '苏州市', '张家港市'],
  ['江苏省', '无锡市', '江阴市'],
  ['江苏省', '苏州市', '太仓市'],
  ['上海市', '上海市', '宝山区'],
]

/** What a carrier has driven, the newest first: by company. */
const routesOf: Record<number, DealRoute[]> = {
  104: Array.from({ length: 23 }, (_, index) => {
    // The end lies 1 to 3 places after the start, and with five places it can't fall on the start
    // itself. Index 1 starts at place 1 and ends at (1 + 1 + 1) % 5 = 3, for 36 + 7 / 2 = 39.5.
    // Prices run from 36 to 45.5, and index 2 has none, so a reader of the list must cope with
    // null.
    const [startProvince, startCity, startCounty] = places[index % places.length]!
    const [endProvince, endCity, endCounty] = places[(index + 1 + (index % 3)) % places.length]!
    const dlvyPrice = index === 2 ? null : 36 + ((index * 7) % 20) / 2
    return { startProvince, startCity, startCounty, endProvince, endCity, endCounty, dlvyPrice }
  }),
}

/**
 * These names are keys of the request, of a demand's terms and of a driven route alike, which lets
 * one loop compare them.
 */
const ends = ['startProvince', 'startCity', 'startCounty', 'endProvince', 'endCity', 'endCounty'] as const

/**
 * Both limits count as inside, and a missing limit is open. A null value becomes 0: it passes when
 * there is no lower limit, but fails a lower limit of 1.
 */
const isWithin = (value: number | string | null, from: number | null | undefined, to: number | null | undefined) =>
  Number(value) >= (from ?? -Infinity) && Number(value) <= (to ?? Infinity)

/**
 * An empty place in the request leaves that end open. competeType is compared with undefined
 * instead, so that a 0 would still narrow the list.
 */
const offers = (asked: FreightMarketFilter) => (demand: Demand) =>
  isAmong(demand.status, DEMAND.published, DEMAND.quoted) &&
  ends.every((end) => !asked[end] || demand.terms[end] === asked[end]) &&
  has(demand.item.breed, asked.breed) &&
  has(demand.terms.carRemark, asked.carRemark) &&
  (asked.competeType === undefined || demand.terms.competeType === asked.competeType) &&
  isWithin(waitWeight(demand), asked.waitWeightStart, asked.waitWeightEnd) &&
  isWithin(demand.item.price, asked.priceStart, asked.priceEnd)

/**
 * Both lists must name the demand's own value, so an empty list finds nothing rather than
 * everything.
 */
const isAsked = (asked: DemandSearch) => (demand: Demand) =>
  asked.statusList.includes(demand.status) &&
  asked.businessTypeList.includes(demand.businessType) &&
  has(demand.demandCode, asked.demandCodeLike) &&
  isWithin(demand.publishDate, asked.publishDateBegin, asked.publishDateEnd) &&
  isWithin(demand.terms.endTime, asked.endTimeBegin, asked.endTimeEnd)

/** What the lists of both sides ask for. */
export const isWanted =
  (asked: WaybillSearch) =>
  ({ status, demand, billCode, parties, createTime, terms }: Transport) =>
    asked.statusList.includes(status) &&
    (!asked.isBillCreateList || asked.isBillCreateList.includes(demand ? '0' : '1')) &&
    has(billCode, asked.billCodeLike) &&
    has(parties[CARRIER].name, asked.quoteCompanyNameLike) &&
    isWithin(createTime, asked.createTimeBegin, asked.createTimeEnd) &&
    isWithin(terms.endTime, asked.endTimeBegin, asked.endTimeEnd)

/**
 * Adds the quote's code and the shipper's name to the shared test, which already looks at the
 * carrier's name.
 */
const isQuoteWanted = (asked: QuoteSearch) => (transport: Transport) =>
  isWanted(asked)(transport) && has(transport.quoteCode, asked.quoteCodeLike) && has(transport.parties[SHIPPER].name, asked.billCompanyNameLike)

export const handlers: Handlers = {
  // The request carries either one role or a list of them; both become a list here. nameExact goes
  // through the same has test as the codes that are searched by likeness.
  company_list_dropdown({ nameExact, ...asked }) {
    const roles = 'roleType' in asked ? [asked.roleType] : asked.roleTypeList
    return companies.filter((company) => roles.includes(roleOf(company)) && has(company.name, nameExact)).map(({ id }) => carrierView(id))
  },

  // A company without routes gets an empty page, not an error.
  font_dlvy_bill_line_page: ({ customerId, ...asked }) =>
    pageOf(
      (routesOf[customerId] ?? []).filter((route) => ends.every((end) => !asked[end] || asked[end] === route[end])),
      asked,
    ),

  font_dlvy_bill_page(asked, member) {
    expireDemands()
    const { list, isLastPage } = pageOf(demands.filter(offers(asked)), asked)
    return { list: list.map((demand) => demandView(demand, member)), isLastPage }
  },

  // Ownership is settled before the search is applied, so no search can reach another shipper's
  // demands.
  page_dlvy_demand_apply_list(asked, member) {
    expireDemands()
    const own = demands.filter(({ shipper }) => standsFor(member, shipper))
    const { list, isLastPage } = pageOf(own.filter(isAsked(asked)), asked)
    return { list: list.map((demand) => demandView(demand, member)), isLastPage }
  },

  /** The quotes are the shipper's alone to read. */
  query_dlvy_demand_detail({ id, isQuote }, member) {
    // The menu right is demanded before the demand is looked up. With isQuote the demand comes
    // from findDemand, otherwise from openDemand.
    if (isQuote) demandMenu(member, ['运单发票'])
    return demandDetail((isQuote ? findDemand : openDemand)(id, member), member, isQuote === 1)
  },

  save_dlvy_demand_apply(written, member) {
    demandCompany(member)
    writeDemand(written, member)
    return { amt: 0, resourceCodeList: [] }
  },

  modify_dlvy_demand_apply({ id, ...written }, member) {
    const demand = findDemand(id, member)
    // Must be read before changeDemand, which may alter the status: the reply depends on what the
    // demand was, not on what it has become.
    const isPublished = demand.status === DEMAND.published
    changeDemand(demand, written)
    return isPublished ? depositInfo(demand) : { amt: 0, resourceCodeList: [] }
  },

  publish_dlvy_demand_apply({ id }, member) {
    const demand = findDemand(id, member)
    publishDemand(demand)
    // Here the status after publishing decides. A demand that is published by now owes nothing;
    // otherwise the reply says what deposit it waits for.
    return demand.status === DEMAND.published ? { amt: 0, resourceCodeList: [] } : depositInfo(demand)
  },

  revoke_dlvy_demand_apply: ({ id }, member) => revokeDemand(findDemand(id, member)),

  save_dlvy_quote(written, member) {
    demandCompany(member)
    // The vehicles in the request are replaced by what ownVehicles returns for this member before
    // the quote is made. bondInfo takes a list, hence the single quote in brackets.
    return bondInfo([quote(openDemand(written.demandId, member), { ...written, vehicleDTOList: ownVehicles(written.vehicleDTOList, member) }, member)], CARRIER)
  },

  confirm_dlvy_quote({ status, demandId, isEnd, quoteList, approvalOpinion }, member) {
    const demand = findDemand(demandId, member)
    // The choices are resolved before decide runs, so an error on one of them leaves the demand
    // undecided. Comparing the demand as well keeps out a quote that belongs to another one.
    const choices = quoteList.map(({ quoteId, dlvyVehicleInfoIdList }) => ({
      transport: actOn((transport) => transport.quoteId === quoteId && transport.demand === demand, member, SHIPPER).transport,
      vehicleIds: dlvyVehicleInfoIdList,
    }))
    decide(demand, choices, { accepts: status === 1, isEnd: isEnd === 1, opinion: approvalOpinion, by: partyOf(member).contact })
    // Only accepted quotes can ask a bond of the shipper; for a refusal the list is empty.
    return bondInfo(status === 1 ? choices.map(({ transport }) => transport) : [], SHIPPER)
  },

  page_dlvy_quote_list(asked, member) {
    const { list, isLastPage } = pageOf(transportsOf(member, CARRIER).filter(isQuoteWanted(asked)), asked)
    return { pageInfo: { list: list.map(quoteRow), isLastPage } }
  },

  query_dlvy_quote_detail: ({ id }, member) => quoteDetail(actOnQuote(id, member).transport),
}
