/*
 * Reads a member's money for display: the bank accounts with their purses, the movements on them,
 * and the red packets. Nothing here moves a sum. A member has a main account and may have an
 * income account, asked for with 1 as second argument; its fields are null when there is none. Red
 * packet flows pass through one filter, which both the page and its totals use, so the two cover
 * the same flows.
 */
import { timestampToString } from '../../src/util/dates'
import { getLabelName } from '../../src/util/lookup'
import { bigDivide, toFixed } from '../../src/util/numbers'
import type { Member } from '../accounts'
import { accountOf, headOfficeOf, movementsOf, movementTypes } from '../bank'
import type { Handlers } from '../handler'
import { orders } from '../orders'
import { packetsOf, packetTotal } from '../redPackets'
import { pageOf } from '../records'
import { depositOf } from '../shops'
import { amountDue } from '../order/figures'
import type { RedPacketSearch } from '../../src/commands/fundsRecords'

/**
 * The times are inclusive and open when left out. A blank code matches every flow, and so does an
 * empty list of types. The result runs in the reverse of the stored order.
 */
function packetFlows({ relationCode, distributeTimeBegin = 0, distributeTimeEnd = Infinity, flowTypeList }: RedPacketSearch, member: Member) {
  return packetsOf(member)
    .flows.filter(
      (flow) =>
        flow.relationCode.includes(relationCode.trim()) &&
        flow.time >= distributeTimeBegin &&
        flow.time <= distributeTimeEnd &&
        (!flowTypeList.length || flowTypeList.includes(flow.type)),
    )
    .toReversed()
}

/** How much of an order was paid with this. */
function shareOf(orderCode: string, amount: number): string | null {
  // 25 paid on an order of 1000 gives 2500 / 1000 = 2.5 percent, which toFixed then formats. The
  // amount is multiplied first so that the division yields a percentage directly. A code that
  // belongs to no order gives null.
  const order = orders.find((one) => one.orderCode === orderCode)
  return order ? `${toFixed(bigDivide(amount * 100, amountDue(order)))}%` : null
}

export const handlers: Handlers = {
  // incomeBankNo and incomeBankCardNo carry the same number under two names.
  get_bank_account_info(_, member) {
    const { name, bankUserId, bankName, bankCardNo, reserveMobile } = accountOf(member)
    const income = accountOf(member, 1)
    return {
      name,
      proveType: member.proveType,
      bankUserId,
      bankName,
      bankCardNo,
      reserveMobile,
      incomeBankUserId: income?.bankUserId ?? null,
      incomeBankName: income?.bankName ?? null,
      incomeBankNo: income?.bankCardNo ?? null,
      incomeBankCardNo: income?.bankCardNo ?? null,
      incomeReserveMobile: income?.reserveMobile ?? null,
      hasMasterCompany: headOfficeOf(member) ? 1 : 0,
    }
  },

  // The purses are renamed to the reply's fields one by one, and the income account's purses
  // mirror them. What waits of the shop deposit is the rest: 5000 due and 2000 paid leave 3000.
  get_account_amount_bank(_, member) {
    const { name, bankUserId, bankCardNo, reserveMobile, purses } = accountOf(member)
    const income = accountOf(member, 1)?.purses
    const { due, paid } = depositOf(member)
    return {
      name,
      bankUserId,
      meruserid: bankUserId,
      bankCardNo,
      reserveMobile,
      usableamount: purses.usable,
      bzjamount: purses.faith,
      lyjamount: purses.bond,
      wkamount: purses.balance,
      ctmount: purses.cash,
      incomeUsableamount: income?.usable ?? null,
      incomeBzjamount: income?.faith ?? null,
      incomeLyjamount: income?.bond ?? null,
      incomeWkamount: income?.balance ?? null,
      incomeCtmount: income?.cash ?? null,
      shopDeposit: due,
      costShopDeposit: paid,
      waitShopDeposit: due - paid,
    }
  },

  // Without a head office the reply is null, never undefined. A company's account is looked up
  // with userId 0; the bank id found this way is the one that cash_sweep later expects as payee.
  get_master_bank_account_info(_, member) {
    const office = headOfficeOf(member)
    return (
      (office && {
        masterCompanyId: office.id,
        masterCompanyName: office.name,
        masterSocialCreditCode: office.socialCreditCode,
        masterAddress: office.address,
        masterCapital: 52_000,
        masterBankUserId: accountOf({ userId: 0, companyId: office.id }).bankUserId ?? '',
      }) ??
      null
    )
  },

  // An income account that was not opened gives an empty page. A type left out means all types,
  // and both ends of the period are included.
  page_user_bank_flow({ transtype, startTime, endTime, bankType, ...page }, member) {
    const account = accountOf(member, bankType)
    const rows = account ? movementsOf(account) : []
    const found = rows.filter(({ type, time }) => (!transtype || type === transtype) && time >= startTime && time <= endTime)
    const { list, isLastPage } = pageOf(found, page)
    return {
      list: list.map(({ type, orderNo, relationCode, time, amount, from, to, files }) => ({
        transtypeStr: getLabelName(type, movementTypes),
        custorderid: orderNo,
        relationCode,
        ordertime: time,
        transamt: amount,
        tradeName: [from, to].find((place) => place && place.account !== account)?.account.name ?? null,
        sysAttachmentList: files,
      })),
      isLastPage,
    }
  },

  // Type 0 is what was given out and type 1 what was spent, as in the flow list below.
  red_packet_account_detail(_, member) {
    const account = packetsOf(member)
    return {
      accountId: account.accountId,
      companyName: member.companyName ?? '',
      reserveMobile: member.reserveMobile,
      redPacketBalance: account.balance,
      redPacketAmount: packetTotal(account, 0),
      usedRedPacketAmount: packetTotal(account, 1),
    }
  },

  page_red_packet_used(asked, member) {
    const { list, isLastPage } = pageOf(packetFlows(asked, member), asked)
    return {
      list: list.map(({ code, type, amount, time, by, mobile, relationCode, balance }) => ({
        packetCode: code,
        flowTypeStr: type ? '红包支付' : '红包分发',
        amount,
        distributeTimeStr: timestampToString(time, 'YYYY-MM-DD HH:mm:ss'),
        creator: by,
        creatorMobile: mobile,
        relationCode,
        redPacketRatioStr: shareOf(relationCode, amount),
        redPacketBalance: balance,
        tradeAttachmentList: [],
      })),
      isLastPage,
    }
  },

  // Adds up everything the filter finds, not just the page on show.
  page_red_packet_used_sum(asked, member) {
    const flows = packetFlows(asked, member)
    return { amountTotal: packetTotal({ flows }, 0), amountUsedTotal: packetTotal({ flows }, 1) }
  },
}
