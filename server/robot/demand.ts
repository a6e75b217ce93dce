// What begins a transport: a demand on the market, or a waybill that its shipper writes himself.
import type { DemandToSave, TermsToSave } from '../../src/commands/freightRecords'
import type { BillToSave } from '../../src/commands/waybillRecords'
import { stepsIn } from '../../src/composables/useDeeds'
import { demandRoad, demandSteps } from '../../src/features/freight/demandSteps'
import { isLumpSum } from '../../src/features/freight/facts'
import { bigMultipy, toFixed } from '../../src/util/numbers'
import { CARRIER, DEMAND, TRANSPORT } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { demands, transports, type Demand } from '../freight'
import { standsFor } from '../parties'
import { DAY, now } from '../records'
import { send, toSteps, type Chance, type Deeds, type Step } from './play'
import { crews, secure } from './transportCard'

/**
 * Plays the shipper's and the hauliers' parts in what comes before a transport. writeDemand saves
 * a demand and hands back its record; demandButtons then lists what shipper and hauliers can do
 * with it as it stands, and a Turn tells publish, quote and decide which demand and which member
 * are meant. quote and decide pass the answer to their command on to secure. writeBill goes round
 * the market: the shipper names carrier and price himself, on terms drawn the same way.
 */
interface Turn {
  demand: Demand
  as: Member
  chance: Chance
}

const terms: TermsToSave = {
  deliveryTime: 0,
  goodsName: '重废',
  startAddress: '江苏省常州市武进区湖塘镇鸣澄路9号',
  endAddress: '江苏省苏州市吴中区临澄路8号',
  num: '2',
  deliveryPerson: '沈丽华',
  deliveryPhone: '13800000002',
  receivePerson: '周建国',
  receivePhone: '13800000001',
  settleType: 1,
  settleTypeName: '以收货磅单',
  amount: '170000',
  carRemark: '13米高栏',
  competeType: 0,
  competeTypeName: '按单价',
  transportType: 0,
  transportTypeName: '汽运',
  remark: '',
  attachments: [],
  attachmentIds: '',
}

/**
 * The template's deliveryTime of 0 is replaced at each call, so that it lies a day after the
 * writing and not after the loading of the module.
 */
function termsBy(chance: Chance): TermsToSave {
  const competeType = chance.once(3) ? 1 : 0
  return { ...terms, deliveryTime: now() + DAY, competeType, settleType: chance.roll(4) }
}

const goods = { breed: '重废', spec: '厚度≥6mm', carType: 3, attachments: [], attachmentIds: '', weightUnit: '吨' as const }

export function writeDemand(shipper: Member, chance: Chance): Demand {
  const shared = termsBy(chance)
  const weight = chance.pick([32, 64, 640, 128.7713])
  // competeType settles what price means: with 1 it is the sum for the whole weight, otherwise the
  // price of one 吨. So a weight of 32 is written with 1280 or with 40.
  const written: DemandToSave = {
    ...shared,
    businessType: chance.once(3) ? 1 : 0,
    businessTypeName: '',
    endTime: now() + 9 * DAY,
    publishDate: now(),
    isSpecify: 1,
    isSpecifyName: '否',
    carTypeName: '',
    memberList: [],
    specifyCompanyIds: '',
    itemList: [{ ...goods, weight: String(weight), price: String(shared.competeType ? weight * 40 : 40), maxPriceRate: '10' }],
  }
  // The answer isn't used. The new record is read from the head of demands, so nothing may be
  // saved between these two lines.
  send(shipper, 'save_dlvy_demand_apply', written)
  return demands[0]!
}

function publish({ demand, as }: Turn): unknown {
  const { amt, resourceCodeList } = send(as, 'publish_dlvy_demand_apply', { id: demand.id })!
  // amt counts hundredths: 5000 is returned as 50. Without an amount there is nothing to pay, and
  // the demand needs no second command.
  if (amt) send(as, 'cost_goods_faith_bank_account', { amt, resourceCodeList, type: 1 })
  return Number(amt) / 100
}

function quote({ demand, as, chance }: Turn): unknown {
  const { itemList, competeType } = send(as, 'query_dlvy_demand_detail', { id: demand.id })!
  const item = itemList![0]!
  // Sooner or later somebody takes all that is left.
  const transportCapacity = transports.length > 3 ? Number(item.waitWeight) : chance.part(Number(item.waitWeight), 4)
  // For a lump sum this is the price of everything, whatever part he carries, and quotePrice stays
  // null. Otherwise it is multiplied by his weight: 40 * 0.95 = 38, and for 32 that makes 1216.
  const price = Number(item.price) * chance.pick([1, 0.95, 0.9])
  const quoteAmount = isLumpSum(competeType) ? price : bigMultipy(price, transportCapacity, 2)
  // The order of the keys matters: item is spread first, so that its id gives way to the empty one
  // and lives on as demandItemId.
  const offer = { ...item, id: '' as const, demandItemId: item.id, transportCapacity, quotePrice: isLumpSum(competeType) ? null : price, quoteAmount }
  const asked = send(as, 'save_dlvy_quote', { demandId: demand.id, itemList: [offer], vehicleDTOList: chance.once(2) ? crews(chance) : [] })
  return [transportCapacity, quoteAmount, secure(as, chance, asked)]
}

function decide({ demand, as, chance }: Turn): unknown {
  // Needs at least one waiting quote; the assertions check nothing at run time.
  const quotes = send(as, 'query_dlvy_demand_detail', { id: demand.id, isQuote: 1 })!.dlvyDemandQuoteWait!.dlvyQuoteVOList!
  const chosen = chance.once(2) ? quotes : [chance.pick(quotes)]
  // Plain acceptance stands twice to be drawn more often, and no pair rejects and ends the demand
  // at once.
  const [status, isEnd] = chance.pick([
    [1, 0],
    [1, 0],
    [1, 1],
    [0, 0],
  ] as const)
  // Each vehicle is kept or dropped by a draw of its own, so a quote can be confirmed with some of
  // its vehicles, or with an empty list.
  const quoteList = chosen.map(({ id, vehicleList }) => ({ quoteId: id, dlvyVehicleInfoIdList: vehicleList!.filter(() => !chance.once(4)).map((one) => one.id) }))
  const asked = send(as, 'confirm_dlvy_quote', { status, demandId: String(demand.id), isEnd, quoteList, approvalOpinion: '' })
  return [chosen.length, status ? 'accepted' : 'rejected', isEnd && 'no more', secure(as, chance, asked)]
}

const deeds: Deeds<Turn> = {
  发布: publish,
  撤销: ({ demand: { id }, as }) => send(as, 'revoke_dlvy_demand_apply', { id }),
  确认: decide,
}

export function demandButtons(demand: Demand, shipper: Member, hauliers: readonly Member[], chance: Chance): Step[] {
  // The row comes from the same list that the shipper would look at, since stepsIn works on such
  // rows and not on the stored demand. The first hit is taken to be this demand.
  const [row] = send(shipper, 'page_dlvy_demand_apply_list', {
    statusList: [DEMAND.draft, DEMAND.published, DEMAND.quoted, DEMAND.taken, DEMAND.expired],
    businessTypeList: [0, 1],
    demandCodeLike: demand.demandCode,
    pageNo: 1,
    pageSize: 10,
  })!.list!
  const own = toSteps(
    { demand, as: shipper, chance },
    stepsIn(
      demandSteps(async () => {}),
      row!,
    ),
    deeds,
    (label) => demandRoad.includes(label),
  )
  const isOpen = demand.status === DEMAND.published || demand.status === DEMAND.quoted
  // A haulier with a quote still undecided is left out, and that goes for a quote on another
  // demand too, as transports are not narrowed down to this one.
  const free = hauliers.filter((one) => isOpen && !transports.some(({ status, parties }) => status === TRANSPORT.quoted && standsFor(one, parties[CARRIER])))
  // isFree keeps checkNews from demanding that a haulier be told it is his turn: nobody has to
  // quote.
  return [...own, ...free.map((as): Step => ({ by: as, label: '我要报价', leadsOn: true, isFree: true, take: () => quote({ demand, as, chance }) }))]
}

export function writeBill(shipper: Member, carrier: Member, chance: Chance): void {
  const shared = termsBy(chance)
  const weight = chance.pick([32, 64, 640])
  const written: BillToSave = {
    ...shared,
    quoteCompanyId: carrier.companyId!,
    quoteCompanyName: carrier.companyName!,
    quoteUserId: carrier.userId,
    quoteUserName: carrier.userName,
    proxyUserPhone: carrier.mobile,
    endTime: null,
    publishDate: null,
    isSpecify: 1,
    isSpecifyName: '否',
    specifyCompanyIds: '',
    carTypeName: '',
    itemList: [{ ...goods, weight: String(weight), transportCapacity: String(weight), quotePrice: '38.5', quoteAmount: toFixed(weight * 38.5) }],
  }
  // The bill is created first, being an argument, and secure works on its answer. For 64 the
  // amount is 64 * 38.5 = 2464.
  secure(shipper, chance, send(shipper, 'create_bill', written))
}
