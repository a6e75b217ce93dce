/*
 * Sells monitoring of vehicles: subscriptions for a company's own ones, and watches on those of a
 * running waybill. Applying creates fee orders and answers with their sum and codes. The client
 * then pays by one of these codes, which settles all orders of the application together, and from
 * then on they appear in the list of paid orders. Applications and subscriptions are lists shared
 * with ../monitoring.
 */
import type { MonitorFeeDue, MonitorFeeOrder } from '../../src/commands/monitoringRecords'
import { companies, type Member } from '../accounts'
import { accountOf } from '../bank'
import { actOnBill } from '../freight'
import { Refusal, type Handlers } from '../handler'
import { checkBankCode, instruct, inYuan } from '../instructions'
import { amountOf, applications, demandService, isSubscribed, order, payFor, subscription, subscriptions, watchedBy, watchOnce, type FeeOrder } from '../monitoring'
import { now, pageOf } from '../records'
import { findOwn, vehicles } from '../registry'
import '../monitoringSeeds'
import { TRANSPORT } from '../../src/util/statuses'

const MONITORING_FEE = 800129

/**
 * The sum goes out in cents. Rounding is needed because 19.99 * 100 gives 1998.9999999999998 and
 * not 1999.
 */
const due = (orders: FeeOrder[]): MonitorFeeDue => ({
  amt: Math.round(amountOf(orders) * 100),
  resourceCodeList: orders.map(({ subOrderCode }) => subOrderCode),
})

/**
 * An order without a transport gets null in the four fields on waybill and quote.
 */
const orderView = ({ subOrderCode, vehicleNo, subType, subAmt, createTime, invoiceStatus, transport }: FeeOrder): MonitorFeeOrder => ({
  subOrderCode,
  vehicleNo,
  subType,
  subAmt,
  createTime,
  invoiceStatus,
  buzId: transport?.billId ?? null,
  buzCode: transport?.billCode ?? null,
  buzSecondId: transport?.quoteId ?? null,
  buzSecondCode: transport?.quoteCode ?? null,
})

/** The waybill, and its vehicles that are on their way. */
function runningBill(billId: number, member: Member) {
  const { transport } = actOnBill(billId, member)
  return { transport, vehicles: transport.vehicles.filter(({ state }) => state === 'confirmed') }
}

/** All orders of an application are paid by the code of one. */
function findApplication(code: string, { companyId }: Member): FeeOrder[] {
  // The code has to belong to an order of the member's own company; what comes back is the whole
  // application around it.
  const orders = applications.find((orders) => orders.some((order) => order.subOrderCode === code && order.companyId === companyId))
  if (!orders) throw new Refusal('付费订单不存在')
  // One paid order is enough to refuse, as an application is paid only as a whole.
  if (orders.some(({ isPaid }) => isPaid)) throw new Refusal('该订单已支付，请勿重复支付')
  return orders
}

export const handlers: Handlers = {
  open_sui_tan_audit_apply(_, { companyId }) {
    const company = companies.find(({ id }) => id === companyId)
    // Gives 1 only for the call that switches it on; without a company, or when it is on already,
    // nothing changes and the answer is 0.
    if (!company || company.openSuiTan) return 0
    company.openSuiTan = 1
    return 1
  },

  page_vehicle_sub_info({ subFlag, ...page }, member) {
    // The comparison with now() is worked out first. So a subFlag of 1 keeps subscriptions still
    // running, and any other value keeps those that have ended.
    const own = subscriptions.filter(({ vehicle, subEndTime }) => vehicle.owner === member.companyId && (subFlag === 1) === subEndTime > now())
    return pageOf(
      own.map(({ vehicle: { vehicleNo, vehicleColor }, subEndTime }) => ({ vehicleNo, vehicleColor, subEndTime })),
      page,
    )
  },

  vehicle_sub_apply({ subApplyItems }, member) {
    const companyId = demandService(member)
    const wanted = subApplyItems.map(({ id, year }) => ({ vehicle: findOwn(vehicles, id, member), year }))
    // All vehicles are looked up and checked before anything is ordered, so one that is subscribed
    // already stops the whole application.
    const double = wanted.find(({ vehicle }) => isSubscribed(vehicle.id))
    if (double) throw new Refusal(`车辆${double.vehicle.vehicleNo}已订阅`)
    return due(
      order(
        companyId,
        wanted.map(({ vehicle, year }) => subscription(vehicle, year)),
      ),
    )
  },

  // Part of a number is enough to find a vehicle, and an empty one finds all that are on their
  // way.
  sui_tan_query_bill_vehicle_detail: ({ id, vehicleNo }, member) =>
    runningBill(id, member)
      .vehicles.filter((vehicle) => vehicle.vehicleNo.includes(vehicleNo))
      .map((vehicle) => ({
        id: vehicle.id,
        vehicleId: vehicle.vehicleId ?? 0,
        vehicleNo: vehicle.vehicleNo,
        vehicleColor: vehicle.vehicleColour,
        suiTanWatch: watchedBy(vehicle) ? '监控中' : '未监控',
        suiTanWatchType: watchedBy(vehicle),
      })),

  sui_tan_watch_apply({ billId, items }, member) {
    const companyId = demandService(member)
    const { transport, vehicles } = runningBill(billId, member)
    if (transport.status !== TRANSPORT.underWay) throw new Refusal('运单状态已变更，请刷新后重试')
    // Each item is matched against the vehicles on their way at this moment, since the client's
    // list may be older. flatMap joins what watchOnce gives for each.
    const wanted = items.flatMap(({ id, watchType }) => {
      const vehicle = vehicles.find((one) => one.id === id)
      if (!vehicle) throw new Refusal('该车辆已不在运单中')
      return watchOnce(transport, vehicle, watchType, member)
    })
    // If nothing is left to pay for, no application is created, and the answer carries no codes.
    return due(wanted.length ? order(companyId, wanted) : [])
  },

  page_vehicle_order_info({ vehicleNo, subTypeList, invoiceStatus, subOrderCode, ...page }, { companyId }) {
    // Unpaid orders never show here. Empty texts and empty lists put no limit on the search.
    const found = applications
      .flat()
      .filter(
        (order) =>
          order.isPaid &&
          order.companyId === companyId &&
          order.vehicleNo.includes(vehicleNo.trim()) &&
          order.subOrderCode.includes(subOrderCode.trim()) &&
          (!subTypeList.length || subTypeList.includes(order.subType)) &&
          (!invoiceStatus.length || invoiceStatus.includes(order.invoiceStatus)),
      )
    return pageOf(found.map(orderView), page)
  },

  cost_sui_tan_fee({ transamt, smsid, relationCode, verifyCode }, member) {
    const orders = findApplication(relationCode, member)
    const amount = inYuan(transamt)
    // The sum is worked out anew and must equal what the client showed the user.
    if (amount !== amountOf(orders)) throw new Refusal('待缴金额已变更，请重新提交')
    checkBankCode(member.reserveMobile, MONITORING_FEE, smsid, verifyCode)
    return instruct({
      account: accountOf(member),
      amount,
      businessType: 5,
      relationCode,
      // The application is looked up again when the money moves: if it was paid in the meantime,
      // findApplication refuses, and it isn't paid twice.
      carryOut: () => payFor(findApplication(relationCode, member), member),
    })
  },
}
