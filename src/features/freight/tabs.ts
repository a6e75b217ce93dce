// The parts of a transport's page that only tell. Shipper and carrier ask for them with twin commands and read the same cards.
import { paymentSheets } from './payments'
import { changeCard, sheetCard } from './settlements'
import type { CommandReply } from '@/commands/reply'
import { query_sys_record_log_detail } from '@/commands/order'
import {
  query_bill_invoice_detail,
  query_bill_pay_info_detail,
  query_bill_receipt_detail,
  query_bill_settle_detail,
  query_bill_settle_update_detail,
  query_bill_watch_info,
  query_quote_invoice_detail,
  query_quote_pay_info_detail,
  query_quote_receipt_detail,
  query_quote_settle_detail,
  query_quote_settle_update_detail,
  query_quote_watch_info,
} from '@/commands/waybill'
import type { LogisticsInvoice, VehicleWatchTask } from '@/commands/waybillRecords'
import type { WaybillReceipt } from '@/commands/freightRecords'
import { told } from '@/composables/useRecord'
import { plateColour } from './facts'
import { isSentBack } from './receipts'
import { previewInvoice } from '@/features/invoice/previewInvoice'
import { operationFacts } from '@/features/order/history'
import { vehicleToShow } from '@/features/registry/vehicle'
import { give, openPage } from '@/shell/stack'
import { readUser } from '@/store/session'
import { timestampToString } from '@/util/dates'
import { codeFact, fact, pair, plainYuan, timeText, tons, type Fact, type FactCard, type FactSheet } from '@/util/facts'
import { optionList, type OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { SHIPPER, type FreightSide } from '@/util/statuses'

/** A transport as its page was opened: by the waybill's id, or by the quote's. */
export interface OpenTransport {
  /**
   * Must fit the side: with SHIPPER it goes to the query_bill commands, otherwise to the
   * query_quote ones.
   */
  id: number
  side: FreightSide
  /**
   * Used by the operations log alone, which is looked up by code instead of id.
   */
  quoteCode: string
}

/**
 * What the page supplies when cards are built, not when data is fetched. Car types that arrive
 * late can thus be worked in by calling the Sheets function again, without another request.
 */
interface View {
  carTypes: readonly OptionItem<number>[]
  reload: () => Promise<unknown>
}

type Sheets = (view: View) => FactSheet[]
/**
 * Telling has two steps: the promise fetches once, then the function it yields turns the data into
 * sheets as often as the page calls it.
 */
type Tell = (transport: OpenTransport) => Promise<Sheets>

/**
 * Both commands of a tab must take the id and answer with the same type, since one `read` serves
 * both sides.
 */
type Twin<Data> = (asked: { id: number }) => Promise<CommandReply<Data>>

/** The shipper's command, then the carrier's. */
const tells =
  <Data>(
    asShipper: Twin<Data>,
    asCarrier: Twin<Data>,
    read: (data: NonNullable<Data>, view: View, side: FreightSide) => FactSheet[],
  ): Tell =>
  async ({ id, side }) => {
    const { data } = await (side === SHIPPER ? asShipper : asCarrier)({ id })
    // Without data the result is one untitled sheet with no cards. An empty list is still data and
    // goes to `read`, so each tab decides for itself how to show it: receipts gives no sheet,
    // watches keeps its title.
    return (view) => (data ? read(data, view, side) : [{ cards: [] }])
  }

// What the weighbridges said

function receiptFacts(receipt: WaybillReceipt): Fact[] {
  // Gathered first, so that a receipt that was sent back can have all of them marked in one go.
  const facts = [
    ...pair(fact('车牌号：', receipt.vehicleNo, { strong: true }), fact('司机姓名：', receipt.driver)),
    fact('发货磅单净重：', tons(receipt.deliveryWeight)),
    fact('收货磅单净重：', tons(receipt.transportWeight)),
    fact('收货磅单扣渣：', tons(receipt.transportCinderWeight)),
    fact('司机身份证号：', receipt.idCard),
    fact('起始运输时间：', timeText(receipt.startTime) || '-'),
    fact('送达时间：', timeText(receipt.endTime) || '-'),
  ]
  // Marking makes copies of the facts. The attachments are added afterwards and so never carry the
  // mark.
  return [
    ...(isSentBack(receipt) ? facts.map((one) => ({ ...one, changed: true })) : facts),
    fact('附件：', '', { files: receipt.sysAttachment }),
  ]
}

/** Before the first truck is weighed there is nothing to tell, not even a title. */
const receipts = tells(query_bill_receipt_detail, query_quote_receipt_detail, (groups) => {
  // One card for each group, with a block for each receipt in it.
  const cards = groups.map(({ dlvyReceiptInfoVOList }) => ({
    blocks: dlvyReceiptInfoVOList.map((receipt) => ({ facts: receiptFacts(receipt) })),
  }))
  // The test counts groups, not receipts: a group with an empty receipt list still brings the
  // title.
  return cards.length ? [{ title: '回单信息', cards }] : []
})

// Monitoring

const pushStates = optionList(['待推送', 0], ['监控中', 1], ['已完成', 2])
/**
 * Here 0 means yes and 1 means no, so the code must not be tested as a truthy flag.
 */
const subscribed = optionList(['是', 0], ['否', 1])

function watchCard(task: VehicleWatchTask, carTypes: View['carTypes']): FactCard {
  const { vehicleNo, subOrderCode } = task
  // Ownership goes by company name. It decides whether the order number below is a link: only for
  // a task of the user's own company, and only if there is an order number.
  const isOwn = task.companyName === readUser().companyName
  // The query stays empty and the whole task is handed over through `give`, whereas seeOrder puts
  // its code into the query.
  const seeVehicle = () => openPage('pages/carManage/detail', {}, give(vehicleToShow, task))
  const seeOrder = () => openPage('pages/onLineMonitor/myOrder', { subOrderCode })
  // Of the monitoring states only 1 (监控中) gets the brand tone; 0 and 2 are plain. The tone is
  // spread in after codeFact, so it wins over one that codeFact might set.
  return {
    head: fact('监控任务单号：', task.taskCode),
    blocks: [
      {
        facts: [
          fact('发起会员：', task.companyName),
          fact('发起人：', task.creator),
          fact('派车任务单号：', task.quoteVehicleId),
          fact('车牌号：', vehicleNo, { strong: true, open: seeVehicle }),
          fact('车牌颜色：', plateColour(task.vehicleColor), { blank: true }),
        ],
      },
    ],
    more: [
      codeFact('车型：', task.carType, carTypes),
      { ...codeFact('监控状态：', task.pushStatus, pushStates), tone: task.pushStatus === 1 ? 'brand' : 'plain' },
      fact('监控发起时间：', timeText(task.createTime) || '-'),
      fact('监控账户：', task.watchCompanyName),
      codeFact('是否订阅车辆：', task.subType, subscribed),
      fact('关联付费订单号：', subOrderCode, isOwn && subOrderCode ? { open: seeOrder } : {}),
    ],
  }
}

const watches = tells(query_bill_watch_info, query_quote_watch_info, (tasks, { carTypes }) => [
  { title: '监控信息', cards: tasks.map((task) => watchCard(task, carTypes)) },
])

/**
 * `map` also passes the index, so a second parameter on sheetCard would receive it. The same holds
 * for changeCard below.
 */
const settlements = tells(query_bill_settle_detail, query_quote_settle_detail, (list) => [
  { title: '结算信息', cards: list.map(sheetCard) },
])

const changes = tells(query_bill_settle_update_detail, query_quote_settle_update_detail, (list) => [
  { title: '变更信息', cards: list.map(changeCard) },
])

// Invoices

function invoiceFacts(invoice: LogisticsInvoice, reload: View['reload']): Fact[] {
  // The reload waits until the preview is through, so the page fetches the state that follows it.
  // If the preview fails, nothing is reloaded.
  async function preview(): Promise<void> {
    await previewInvoice(invoice, 1)
    await reload()
  }
  // The last row depends on showViewBtn: with Y it is a link that opens the preview, otherwise it
  // lists the attached files.
  return [
    fact('发票号码：', invoice.invoiceNo),
    fact('发票代码：', invoice.invoiceCode),
    fact('操作人：', invoice.creator),
    fact('开票时间：', timestampToString(invoice.invoiceTime)),
    fact('发票数量：', toFixed(invoice.invoiceNum, 4)),
    fact('价税合计金额：', plainYuan(invoice.invoiceAmount), { strong: true }),
    invoice.showViewBtn === 'Y'
      ? fact('发票凭证：', '预览发票', { open: preview, copy: '' })
      : fact('发票凭证：', '', { files: invoice.sysAttachmentList }),
  ]
}

/**
 * Two sheets from one reply: first what is due beside what has arrived, then a card for each
 * invoice. The difference between the two is not worked out here.
 */
const invoices = tells(query_bill_invoice_detail, query_quote_invoice_detail, (detail, { reload }) => [
  {
    title: '发票信息',
    cards: [
      {
        blocks: [
          {
            facts: pair(
              fact('应到票数量：', toFixed(detail.settleWeight, 4)),
              fact('应到票金额：', plainYuan(detail.settleAmount)),
              fact('已到票数量：', toFixed(detail.sumInvoiceNum, 4)),
              fact('已到票金额：', plainYuan(detail.sumInvoiceAmount), { strong: true }),
            ),
          },
        ],
      },
    ],
  },
  { title: '发票明细', small: true, cards: detail.itemList.map((invoice) => ({ blocks: [{ facts: invoiceFacts(invoice, reload) }] })) },
])

/**
 * The one tab whose reader needs the side; it takes nothing from the view.
 */
const payments = tells(query_bill_pay_info_detail, query_quote_pay_info_detail, (info, _, side) => paymentSheets(info, side))

/**
 * Not built with `tells`, because both sides share one command, and that asks by quoteCode.
 */
const operations: Tell = async ({ quoteCode }) => {
  const { data } = await told(query_sys_record_log_detail({ orderCode: quoteCode }))
  // With no data or no list the titled sheet remains, without cards.
  return () => [
    { title: '操作日志', cards: (data?.sysRecordLogList ?? []).map((entry) => ({ blocks: [{ facts: operationFacts(entry) }] })) },
  ]
}

/** By the tab's value. */
export const tellingTransportTabs: Partial<Record<string, Tell>> = {
  2: receipts,
  3: payments,
  4: settlements,
  5: invoices,
  6: changes,
  8: operations,
  9: watches,
}
