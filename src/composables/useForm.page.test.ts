// Two people change one record: whoever sends last undoes nothing. A form is a line of `forms`, with two changes, of which each
// is made by hand in turn, and the other one meanwhile on the server. Where only one side has a form, it is a line of `looks`; where a tap on a card is enough, one of `cards`.
import { expect, test } from 'vitest'
import { TRANSPORT } from '@/util/statuses'
import { SEEDED } from '../../server/auction/seeded'
import { photo, startApp, type App } from '../../tests/memory'
import type { Transport } from '../../server/freight'
import type { seededDemands, seededTransports } from '../../server/freight/seeds'
import type { seededOrders } from '../../server/order/seeds'
import type { DeliveryBill, OrderLine, Receipt, ReceiptLine } from '../../server/orders'
import type { AttachmentRecord } from '../commands/records'
import type { PagePath } from '../shell/pageTable'

const [buyer, seller, carrier, driver] = ['13800000001', '13800000002', '13800000004', '13800000009'] as const

interface Change {
  /** The label of its field, and a text beside it. */
  field?: [label: string, near?: string]
  type?: (app: App) => Promise<unknown>
  /** What somebody else does meanwhile. */
  store?: () => unknown
  check?: (app: App) => unknown
}

interface Form {
  page: PagePath
  id?: number
  /** Further parts of the page's query. */
  query?: Record<string, string | number>
  /** What opens the form on its list, which hands over the record. */
  edit?: [button: string, near: string]
  /** What is tapped to send it, with a text beside it where several bear its name. */
  taps: (string | [button: string, near: string])[]
  /** What changes concerns neither what is entered nor what it goes by. */
  isSilent?: true
  done: string
  changes: [Change, Change]
}

/** A field, by its label and a text beside it, and what it is on the server. */
const figure = <Stored extends object>(field: [label: string, near?: string], text: string, on: () => Stored, then: Partial<Stored>): Change => ({
  field,
  type: (app) => app.fill(field[0], text, field[1]),
  store: () => Object.assign(on(), then),
  check: () => expect(on()).toMatchObject(then),
})

/** A file more, beside those that the other one adds. */
async function file(files: () => AttachmentRecord[], button = '上传图片'): Promise<Change> {
  const { storeFile } = await import('../../server/files')
  let name = '照片.jpg'
  return {
    type: (app) => app.pick(button, photo('照片')),
    store: () => files().push(storeFile((name = '磅单.jpg'), 'image/jpeg', '')),
    check: () => expect(files().map((one) => one.name)).toContain(name),
  }
}

const findOrder = async (name: keyof typeof seededOrders) => (await import('../../server/order/seeds')).seededOrders[name]
const findTransport = async (name: keyof typeof seededTransports) => (await import('../../server/freight/seeds')).seededTransports[name]
const findDemand = async (name: keyof typeof seededDemands) => (await import('../../server/freight/seeds')).seededDemands[name]

/** One more, with its picture. */
const invoice = (invoices: () => { invoiceNo: string }[]): Change => ({
  async type(app) {
    await app.pick('上传发票', photo('照片'))
    const near = `发票${invoices().length + 1}`
    await app.fill('发票号码', '25327', near)
    await app.fill('发票代码', '32', near)
    await app.fill('数量', '3', near)
    await app.fill('发票金额', '6600', near)
  },
  store: () => invoices().push(Object.assign(structuredClone(invoices()[0]!), { id: 999, invoiceId: 999, invoiceNo: '25327' })),
  check: () => expect(invoices().map(({ invoiceNo }) => invoiceNo)).toContain('25327'),
})

type Line = [name: string, as: string, find: () => Promise<Form>]

const forms: Line[] = [
  [
    '回单上传',
    carrier,
    async () => {
      const transport = await findTransport('underWay')
      const [first, second] = transport.vehicles.map(({ mission }) => mission!)
      return {
        page: 'pages/managementLogistics/receiptUpload',
        id: transport.quoteId,
        taps: ['提交'],
        done: '回单上传成功',
        changes: [
          figure(['发货磅单净重：', first!.vehicleNo], '31.5', () => first!, { deliveryWeight: 31.5 }),
          figure(['收货磅单净重：', second!.vehicleNo], '30.44', () => second!, { transportWeight: 30.44 }),
        ],
      }
    },
  ],
  [
    '修改运输数据',
    driver,
    async () => {
      const { missions } = await import('../../server/missions')
      const mission = missions.find(({ stage, showUpdate, phone }) => stage === 2 && showUpdate === 'Y' && phone === driver)!
      return {
        page: 'pages/driverPage/transportCompleted/modifyTransport',
        id: mission.id,
        taps: ['提交'],
        done: '修改完成',
        changes: [figure(['收货磅单扣渣：'], '0.12', () => mission, { transportCinderWeight: 0.12 }), await file(() => mission.sysAttachment!, '上传收发货磅单')],
      }
    },
  ],
  [
    '质检上传',
    seller,
    async () => {
      const order = await findOrder('onTheWay')
      return {
        page: 'pages/sellerCenter/orderManage/uploadCheck',
        id: order.orderId,
        taps: ['提交'],
        done: '提交成功',
        changes: [await file(() => order.qualityChecks), await file(() => order.qualityChecks)],
      }
    },
  ],
  [
    '修改发货',
    seller,
    async () => {
      const [bill] = (await findOrder('onTheWay')).bills as [DeliveryBill]
      return {
        page: 'pages/sellerCenter/deliverManage/deiveryGoods',
        id: bill.deliveryId,
        query: { type: 'edit' },
        taps: ['发货', '确定'],
        done: '操作成功',
        changes: [
          figure(['毛重：'], '50.5', () => bill.lines[0]!.shipment!, { grossWeight: 50.5 }),
          figure(['司机姓名：'], '马德福', () => bill.vehicles[0]!, { driver: '马德福' }),
        ],
      }
    },
  ],
  [
    '修改签收',
    buyer,
    async () => {
      const order = await findOrder('severalReceipts')
      const [receipt] = order.receipts as [Receipt]
      return {
        page: 'pages/market/UpdateSignForOrder',
        id: receipt.transportId,
        taps: ['确认', '确定'],
        done: '修改成功',
        changes: [figure(['扣渣：'], '1.5', () => receipt.lines[0]!, { cinderWeight: 1.5 }), await file(() => receipt.files)],
      }
    },
  ],
  [
    '修改结算',
    seller,
    async () => {
      const order = await findOrder('overpaid')
      const sheet = order.settlements.at(-1)!
      const line = () => sheet.changes.at(-1)?.after[0] ?? sheet.lines[0]!
      return {
        page: 'pages/market/UpdateOrderSettlement',
        id: sheet.settleId,
        taps: ['修改结算', '确定'],
        done: '订单结算修改成功',
        changes: [figure(['结算重量'], '9', line, { settleWeight: 9 }), figure(['结算单价'], '2111', line, { settlePrice: 2111 })],
      }
    },
  ],
  [
    '修改发票',
    seller,
    async () => {
      const order = await findOrder('invoiced')
      return {
        page: 'pages/market/OrderInvoiceModify',
        id: order.orderId,
        taps: ['提交', '确定'],
        done: '修改发票成功',
        changes: [figure(['发票金额'], '66100', () => order.invoices[0]!, { invoiceAmount: 66_100 }), invoice(() => order.invoices)],
      }
    },
  ],
  [
    '开票修改',
    carrier,
    async () => {
      const transport = await findTransport('unpaid')
      return {
        page: 'pages/myLogistics/quotationTicketModify',
        id: transport.quoteId,
        taps: ['提交', '确定'],
        done: '开票修改成功',
        changes: [figure(['发票金额'], '6611', () => transport.invoices[0]!, { invoiceAmount: 6611 }), invoice(() => transport.invoices)],
      }
    },
  ],
  [
    '修改车辆',
    buyer,
    async () => {
      const { vehicles } = await import('../../server/registry')
      const vehicle = vehicles.find(({ owner }) => owner === 101)!
      return {
        page: 'pages/carManage/index',
        edit: ['编辑', vehicle.vehicleNo],
        taps: ['提交'],
        done: '修改成功',
        changes: [figure(['车辆规格(高)'], '3100', () => vehicle, { carHeight: '3100' }), figure(['车牌号'], '苏E9K999', () => vehicle, { vehicleNo: '苏E9K999' })],
      }
    },
  ],
  [
    '修改仓库',
    buyer,
    async () => {
      const { yards } = await import('../../server/registry')
      const yard = yards.find(({ owner, openWrzs }) => owner === 101 && !openWrzs)!
      return {
        page: 'pages/storeManage/index',
        edit: ['编辑', yard.name],
        taps: ['确认'],
        done: '修改成功',
        changes: [figure(['料场名称'], '恒澄二号场', () => yard, { name: '恒澄二号场' }), figure(['详细地址'], '澄河路7号', () => yard, { address: '澄河路7号' })],
      }
    },
  ],
  [
    '编辑收货价格',
    buyer,
    async () => {
      const { receiptPrices } = await import('../../server/shops')
      const [first, second] = receiptPrices.filter(({ companyId }) => companyId === 101)
      return {
        page: 'pages/sellerCenter/shopManage/maintainPrice',
        query: { shopId: 501 },
        taps: ['提交'],
        done: '维护成功',
        changes: [figure(['最高', '明细1'], '2999', () => first!, { maxPrice: 2999 }), figure(['最低', '明细2'], '2111', () => second!, { minPrice: 2111 })],
      }
    },
  ],
  [
    '维护运输价格',
    carrier,
    async () => {
      const { transportPrices } = await import('../../server/shops')
      const [, second] = transportPrices
      return {
        page: 'pages/sellerCenter/shopManage/transPrice',
        query: { shopId: 504 },
        taps: ['提交'],
        done: '维护成功',
        changes: [figure(['运输单价：', '明细2'], '77.50', () => second!, { price: '77.50' }), figure(['备注：', '明细2'], '仅白天', () => second!, { remark: '仅白天' })],
      }
    },
  ],
  [
    '完善信息',
    buyer,
    async () => {
      const { findShop } = await import('../../server/shops')
      const shop = findShop(501)
      const rate = (label: string, tax: string, percent: number): Change => ({
        type: (app) => app.fill(label, String(percent), '代缴'),
        store: () => (shop.taxConfig = shop.taxConfig!.replace(new RegExp(`"${tax}":[\\d.]+`), `"${tax}":${percent}`)),
        check: () => expect(JSON.parse(shop.taxConfig!).payment).toMatchObject({ [tax]: percent }),
      })
      return {
        page: 'pages/sellerCenter/shopManage/info',
        taps: ['确认', '确定'],
        done: '修改成功',
        changes: [rate('增值税', 'addTax', 3), rate('增值税附加税', 'vatSurcharge', 7)],
      }
    },
  ],
  [
    '账户变更',
    buyer,
    async () => {
      const [{ findMember }, { bankRecordOf }] = await Promise.all([import('../../server/members'), import('../../server/companyAccounts')])
      const account = () => bankRecordOf(findMember(buyer)!)!
      const changed = (change: Change): Change => ({
        ...change,
        async type(app) {
          await app.tap('确定')
          await change.type!(app)
          await app.tap('我已阅读并接受')
          await app.fill('验证码', await app.smsCode())
        },
        async check(app) {
          // The bank takes a moment to agree.
          await app.pass(20_000)
          change.check!(app)
        },
      })
      return {
        page: 'pages/Home/BusinessAuthSet',
        query: { ifOpen: 'true', type: 'update', isIncome: 0 },
        taps: ['提交', '确定'],
        done: '变更提交成功!',
        changes: [
          changed(figure(['持股比例：'], '70', () => account().shareholderslist[0]!, { shareratio: '70' })),
          changed(figure(['受益人详细地址：'], '澄河路7号', () => account().beneflist[0]!, { benefstreet: '澄河路7号' })),
        ],
      }
    },
  ],
  [
    '修改资源',
    seller,
    async () => {
      const { draft } = (await import('../../server/publishing')).seededResources.listing
      return {
        page: 'pages/sellerCenter/publishResource/add',
        id: draft.id,
        query: { onlyPrice: 2 },
        taps: ['确认'],
        done: '修改成功',
        changes: [figure(['销售单价'], '2999.00', () => draft, { price: '2999.00' }), figure(['规格'], '厚度≥12mm', () => draft, { spec: '厚度≥12mm' })],
      }
    },
  ],
  [
    '修改物流需求',
    buyer,
    async () => {
      const demand = await findDemand('draft')
      return {
        page: 'pages/myLogistics/add',
        id: demand.id,
        taps: ['提交'],
        done: '物流需求提交成功',
        changes: [figure(['拦标价：'], '63', () => demand.item, { price: 63 }), figure(['货物名称：'], '炉料', () => demand.terms, { goodsName: '炉料' })],
      }
    },
  ],
  [
    '场次变更',
    buyer,
    async () => {
      await import('../../server/auction/seeds')
      const { sessions } = await import('../../server/auctions')
      const session = sessions.find(({ id }) => id === SEEDED.draftPurchase)!
      const dish = () => session.dishes[0]!.terms
      return {
        page: 'pages/buyerCenter/biddingManage/addNewAuction',
        id: SEEDED.draftPurchase,
        query: { type: 'edit' },
        taps: ['确认', '确定'],
        done: '场次变更成功',
        changes: [figure(['起拍价：', '明细1'], '2999', dish, { startPrice: 2999 }), figure(['减价幅度：', '明细1'], '35', dish, { priceRange: 35 })],
      }
    },
  ],
  [
    '重新发起场次',
    seller,
    async () => {
      await import('../../server/auction/seeds')
      const { sessions } = await import('../../server/auctions')
      const { terms } = sessions.find(({ id }) => id === SEEDED.abortedSale)!
      return {
        page: 'pages/sellerCenter/auctionManage/restartAuction',
        id: SEEDED.abortedSale,
        taps: ['确认', '确定'],
        done: '交易金额：',
        changes: [figure(['特别提醒：'], '价格已调整', () => terms, { remind: '价格已调整' }), figure(['联系人：'], '顾师傅', () => terms, { auctionContacts: '顾师傅' })],
      }
    },
  ],
]

const looks: Line[] = [
  [
    '驳回的回单',
    carrier,
    async () => {
      const transport = await findTransport('underWay')
      const [truck] = transport.vehicles as [Transport['vehicles'][0]]
      return {
        page: 'pages/managementLogistics/receiptUpload',
        id: transport.quoteId,
        taps: ['提交'],
        done: '回单上传成功',
        changes: [figure(['发货磅单净重：', truck.vehicleNo], '31.5', () => truck.mission!, { deliveryWeight: 31.5 }), { store: () => (truck.isReject = 1) }],
      }
    },
  ],
  [
    '签收',
    buyer,
    async () => {
      const order = await findOrder('onTheWay')
      const [bill] = order.bills as [DeliveryBill]
      const shipped = { weight: 31.2, tareWeight: 15, grossWeight: 46.2, num: null }
      return {
        page: 'pages/market/SignForOrder',
        id: bill.deliveryId,
        taps: ['签收', '确定'],
        done: '签收成功',
        changes: [
          {
            async type(app) {
              await app.fill('皮重：', '12', '扣罚金额')
              await app.fill('毛重：', '40', '扣罚金额')
              await app.pick('上传图片', photo('照片'))
              await app.choose('送达时间：', '下一步')
            },
            check: () => expect(order.receipts.at(-1)).toMatchObject({ lines: [{ weight: 28 }] }),
          },
          { store: () => (bill.lines[0]!.shipment = shipped), check: () => expect(bill.lines[0]!.shipment).toEqual(shipped) },
        ],
      }
    },
  ],
  [
    '订单结算',
    buyer,
    async () => {
      const { linesToSettle } = await import('../../server/order/figures')
      const order = await findOrder('unsettled')
      const [line] = linesToSettle(order) as [ReceiptLine]
      return {
        page: 'pages/market/OrderSettlement',
        id: order.orderId,
        taps: ['确认', '确定'],
        done: '订单结算成功',
        changes: [
          {
            async type(app) {
              await app.tap('全选')
              await app.fill('结算单价', '2000')
            },
            check: () => expect(order.settlements.at(-1)!.lines[0]).toMatchObject({ settlePrice: 2000, settleAmount: 42_880 }),
          },
          { store: () => (line.weight = 21.44), check: () => expect(order.settlements.at(-1)!.lines[0]).toMatchObject({ settleWeight: 21.44 }) },
        ],
      }
    },
  ],
  [
    '运单结算',
    carrier,
    async () => {
      const transport = await findTransport('lumpSum')
      transport.terms.competeType = 0
      // The server lists no sum, either.
      transport.items[0]!.quotePrice = 0
      const [{ mission }] = transport.vehicles as [Transport['vehicles'][0]]
      const weighed = { deliveryWeight: 21.44, transportWeight: 21.44, transportCinderWeight: 0 }
      return {
        page: 'pages/waybill/settle',
        id: transport.quoteId,
        query: { type: 0 },
        taps: ['提交', '确定'],
        done: '结算成功',
        changes: [
          {
            async type(app) {
              for (const { vehicleNo } of transport.vehicles) await app.fill('运输单价：', '40', vehicleNo)
            },
            check: () => expect(transport.settlements.at(-1)!.lines[0]).toMatchObject({ settlePrice: 40, settleAmount: 857.6 }),
          },
          { store: () => Object.assign(mission!, weighed), check: () => expect(transport.settlements.at(-1)!.lines[0]).toMatchObject({ settleWeight: 21.44 }) },
        ],
      }
    },
  ],
  [
    '订单开票',
    seller,
    async () => {
      const order = await findOrder('overpaid')
      const { addInvoices } = await import('../../server/order/invoices')
      const { actFor } = await import('../../server/orders')
      const theirs = { invoiceNo: '1', invoiceCode: '', invoiceTime: 0, invoiceNum: 1, invoiceAmount: 1, isElectronic: false, files: [] }
      return {
        page: 'pages/market/OrderInvoice',
        id: order.orderId,
        taps: ['确认开票', '确定'],
        isSilent: true,
        done: '开票成功',
        changes: [invoice(() => order.invoices), { store: () => addInvoices(actFor(order, 1), [theirs], false), check: () => expect(order.invoices).toHaveLength(2) }],
      }
    },
  ],
  [
    '卖家收款',
    seller,
    async () => {
      const { actFor } = await import('../../server/orders')
      const { payGoods } = await import('../../server/order/payments')
      const { amountReceived } = await import('../../server/order/figures')
      const order = await findOrder('soldByHand')
      const before = amountReceived(order)
      return {
        page: 'pages/market/OrderPayment',
        id: order.orderId,
        query: { type: 1 },
        taps: ['发起收款', '确定'],
        done: '收款成功',
        changes: [
          {
            async type(app) {
              await app.fill('金额', '1000.5')
              await app.choose('请选择付款方式', '现金')
            },
            check: () => expect(amountReceived(order) - before).toBeCloseTo(2000.5),
          },
          { store: () => payGoods(actFor(order, 1), 1000, { way: 'offline', files: [] }) },
        ],
      }
    },
  ],
  [
    '申请提货',
    buyer,
    async () => {
      const { addBill } = await import('../../server/order/deliveries')
      const { actFor } = await import('../../server/orders')
      const order = await findOrder('mixedGoods')
      const [{ id }] = order.lines as [OrderLine]
      return {
        page: 'pages/market/DeliveryRequest',
        id: order.orderId,
        taps: ['申请提货', '确定'],
        done: '申请提货成功',
        changes: [
          {
            async type(app) {
              await app.tap('选择物资1')
              await app.tap('选择车牌号')
              await app.tap('苏E8K356')
              await app.tap('选择司机姓名')
              await app.tap('张伟')
              await app.fill('申请重量：', '12.5')
              await app.choose('提货时间：', '时间')
            },
            check: () => expect(order.bills.map(({ lines }) => lines[0]!.weight)).toEqual([5, 12.5]),
          },
          { store: () => addBill(actFor(order, 0), { lines: [{ orderItemId: id, num: null, weight: 5, weightBack: '是' }], vehicles: [] }) },
        ],
      }
    },
  ],
  [
    '预约送货',
    seller,
    async () => {
      const { addBill } = await import('../../server/order/deliveries')
      const { actFor } = await import('../../server/orders')
      const order = await findOrder('mixedGoods')
      const [{ id }] = order.lines as [OrderLine]
      const typed = { '本次预约重量：': '12.5', '车牌号：': '苏D9F262', '司机姓名：': '马德福', '联系方式：': '13712345077', '司机身份证号：': '32051019780412301X' }
      return {
        page: 'pages/market/BookDelivery',
        id: order.orderId,
        taps: ['预约送货', '确定'],
        done: '预约送货成功',
        changes: [
          {
            async type(app) {
              await app.tap('选择物资1')
              for (const [label, text] of Object.entries(typed)) await app.fill(label, text)
              await app.fill('买家料场：', '恒澄熔炼车间')
              await app.choose('车牌号颜色：', '黄色')
              await app.choose('送货时间：', '时间')
            },
            check: () => expect(order.bills.map(({ lines }) => lines[0]!.weight)).toEqual([5, 12.5]),
          },
          { store: () => addBill(actFor(order, 1), { lines: [{ orderItemId: id, num: null, weight: 5, weightBack: '是' }], vehicles: [] }) },
        ],
      }
    },
  ],
  [
    '派车',
    carrier,
    async () => {
      const transport = await findTransport('noTrucks')
      const { vehicles } = await findTransport('underWay')
      const plates = () => transport.vehicles.map(({ vehicleNo }) => vehicleNo)
      return {
        page: 'pages/managementLogistics/logisticsInfoSubmit',
        id: transport.quoteId,
        taps: ['提交'],
        done: '运单派车成功',
        changes: [
          {
            async type(app) {
              await app.tap('新增明细')
              await app.choose('车牌号：', '苏B8Y173')
              await app.choose('司机姓名：', '李大勇')
            },
            check: () => expect(plates()).toContain('苏B8Y173'),
          },
          {
            store: () => transport.vehicles.push({ ...vehicles[0]!, mission: null }),
            check: () => expect(plates()).toEqual([vehicles[0]!.vehicleNo, '苏B8Y173']),
          },
        ],
      }
    },
  ],
  [
    '运单开票',
    carrier,
    async () => {
      const transport = await findTransport('paidPast')
      const { transports } = await import('../../server/freight')
      const [theirs] = transports.flatMap(({ invoices }) => invoices)
      return {
        page: 'pages/myLogistics/quotationTicket',
        id: transport.quoteId,
        taps: ['确认开票', '确定'],
        isSilent: true,
        done: '开票成功',
        changes: [invoice(() => transport.invoices), { store: () => transport.invoices.push(theirs!), check: () => expect(transport.invoices).toContain(theirs) }],
      }
    },
  ],
]

const cards: Line[] = [
  [
    '报价确认',
    buyer,
    async () => {
      const { transports } = await import('../../server/freight')
      const demand = await findDemand('quotedTwice')
      const [theirs, own] = transports.filter((quote) => quote.demand === demand) as [Transport, Transport]
      return {
        page: 'pages/myLogistics/confirm',
        id: demand.id,
        taps: ['通过', '确定'],
        done: '报价确认成功',
        changes: [
          {
            async type(app) {
              await app.tap(own.parties[1].name)
              await app.tap('通过')
              await app.fill('请输入内容', '价格合适')
              await app.tap('取消')
            },
            check: () => expect(own.status).toBe(51),
          },
          { store: () => (theirs.status = TRANSPORT.unsigned) },
        ],
      }
    },
  ],
  [
    '发布物流需求',
    buyer,
    async () => {
      const demand = await findDemand('draft')
      return {
        page: 'pages/myLogistics/index',
        taps: [['发布', demand.demandCode], '确定'],
        done: '物流需求发布成功!',
        changes: [{ type: (app) => app.sees(demand.demandCode), check: () => expect(demand.status).toBe(1) }, { store: () => (demand.item.weight = 7) }],
      }
    },
  ],
  [
    '场次提交',
    buyer,
    async () => {
      await import('../../server/auction/seeds')
      const { sessions } = await import('../../server/auctions')
      const session = sessions.find(({ id }) => id === SEEDED.draftPurchase)!
      return {
        page: 'pages/buyerCenter/biddingManage/index',
        taps: [['场次提交', session.terms.auctionSessionName], '确定'],
        done: '保证金',
        changes: [{ type: (app) => app.sees(session.terms.auctionSessionName) }, { store: () => (session.terms.isSpecify = 1) }],
      }
    },
  ],
]

/** The app of whoever fills in the form of this name, and how he opens and sends it. */
async function begin(name: string) {
  const [, as, find] = [...forms, ...looks, ...cards].find((line) => line[0] === name)!
  const app = await startApp(as)
  const form = await find()
  const { page, id, query, edit, taps } = form
  async function open() {
    await app.open(page, { ...(id && { id }), orderUserType: as === buyer ? 0 : 1, ...query })
    if (edit) await app.tap(...edit)
  }
  async function send() {
    for (const tap of taps) await app.tap(...([tap].flat() as [string, string?]))
  }
  return { app, ...form, open, send }
}

const turns = [...forms.flatMap(([name]) => [[name, 0] as const, [name, 1] as const]), ...[...looks, ...cards].map(([name]) => [name, 0] as const)]

test.each(turns)('%s', async (name, turn) => {
  const { app, open, send, isSilent, done, changes } = await begin(name)
  const [own, other] = turn ? changes.toReversed() : changes
  app.writeTexts()
  await open()
  await own!.type!(app)
  other!.store!()
  await send()
  if (!isSilent) {
    await app.sees('内容已变更')
    await app.tap('确定')
    await send()
  }
  await app.sees(done)
  for (const { check } of changes) await check?.(app)
})

test('without an answer about the record nothing is sent, and what was entered stays', async () => {
  const app = await startApp(seller)
  const order = await findOrder('onTheWay')
  await app.open('pages/sellerCenter/orderManage/uploadCheck', { id: order.orderId, orderUserType: 1 })
  await app.pick('上传图片', photo('照片'))
  for (const [reply, told] of [
    [null, '网络错误'],
    [{ code: 200, data: null }, '系统异常'],
    [{ code: 200, data: null, mess: '订单已删除' }, '订单已删除'],
  ] as const) {
    const mend = app.disturb('query_order_detail', reply)
    await app.doubleTap('提交')
    await app.sees(told)
    mend()
    await app.lacks(told)
  }
  expect(app.sent).not.toContain('upload_order_quality_check_attachment')
  await app.tap('提交')
  await app.until(() => expect(app.sent).toContain('upload_order_quality_check_attachment'))
})

test('who is asked whether he leaves, while the record is asked for, has sent nothing', async () => {
  const app = await startApp(buyer)
  const order = await findOrder('unsettled')
  await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
  await app.tap('全选')
  await app.fill('结算重量', '10')
  await app.tap('确认')
  const letGo = app.hold('query_wait_settle')
  await app.tap('确定')
  await app.until(() => expect(app.sent.filter((command) => command === 'query_wait_settle')).toHaveLength(2))
  app.back()
  letGo()
  await app.pass(1000)
  await app.tap('继续填写')
  expect(app.sent).not.toContain('settlement_order')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('订单结算成功')
})

test('who is asked whether he leaves is told all the same what has changed meanwhile', async () => {
  const app = await startApp(buyer)
  const { receiptPrices } = await import('../../server/shops')
  await app.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await app.fill('最高', '2999', '明细1')
  receiptPrices.find(({ companyId }) => companyId === 101)!.maxPrice = 2888
  const letGo = app.hold('query_receipt_price')
  await app.tap('提交')
  await app.until(() => expect(app.sent.filter((command) => command === 'query_receipt_price')).toHaveLength(2))
  app.back()
  letGo()
  await app.sees('内容已变更：含税单价 2460.00 - 2888.00。')
  await app.tap('确定')
  await app.tap('继续填写')
  expect(app.sent.at(-1)).toBe('query_receipt_price')
})

test('a tax rate that both have changed is named with what it is for', async () => {
  const app = await startApp(buyer)
  const { findShop } = await import('../../server/shops')
  const shop = findShop(501)
  await app.open('pages/sellerCenter/shopManage/info')
  await app.fill('增值税', '3', '代缴')
  shop.taxConfig = shop.taxConfig!.replace(/"addTax":[\d.]+/, '"addTax":2')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更：反向开票代缴税率增值税。')
})

test('where both have changed the same price, the user is told, and his own goes out at the next tap', async () => {
  const app = await startApp(buyer)
  const { receiptPrices } = await import('../../server/shops')
  const price = receiptPrices.find(({ companyId }) => companyId === 101)!
  await app.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await app.fill('最高', '2999', '明细1')
  price.maxPrice = 2888
  await app.tap('提交')
  await app.sees('内容已变更：含税单价 2460.00 - 2888.00。')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('维护成功')
  expect(price.maxPrice).toBe(2999)
})

test.each([
  ['', async (app: App) => app],
  [', and comes back from a reload', (app: App) => startApp(buyer, app.reload())],
])('a typed price whose row a colleague has deleted%s is not called stored', async (_, goOn) => {
  const before = await startApp(buyer)
  await before.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await before.fill('最高', '2999', '明细1')
  const app = await goOn(before)
  const { receiptPrices } = await import('../../server/shops')
  receiptPrices.splice(
    receiptPrices.findIndex(({ companyId }) => companyId === 101),
    1,
  )
  if (app === before) await app.tap('提交')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('维护成功')
})

test.each([
  ['编辑收货价格', 'receipt_price_submit'],
  ['修改发票', 'edit_invoice'],
  ['修改资源', 'resource_update'],
] as const)('%s: what was sent by mistake, and got no reply, can be typed back', async (name, command) => {
  const { app, open, send, done, changes } = await begin(name)
  const [{ field, type, check }] = changes as [Required<Change>, Change]
  await open()
  const [label, near] = field
  const before = await app.until(() => app.value(label, near))
  await type(app)
  app.lose(command)
  await send()
  await app.sees('网络错误')
  check(app)
  await app.fill(label, before, near)
  await send()
  await app.sees('可能已经成功')
  await app.tap('确定')
  await send()
  await app.sees(done)
  expect(() => check(app)).toThrow()
})

test('a yard that a colleague has stored as it was stops nobody', async () => {
  const { app, open, send, done, changes } = await begin('修改仓库')
  const { yards } = await import('../../server/registry')
  await open()
  await changes[0].type!(app)
  for (const yard of yards) yard.updateName = '沈丽华'
  await send()
  await app.sees(done)
})

test('what two have entered is checked together', async () => {
  const { app, open } = await begin('修改物流需求')
  const demand = await findDemand('draft')
  await open()
  await app.fill('货物名称', '剪切料')
  demand.publishDate = Date.now() + 300 * 86_400_000
  await app.tap('提交')
  await app.sees('内容已变更：发布日期')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('发布日期不能大于截至日期')
  expect(app.sent).not.toContain('modify_dlvy_demand_apply')
})

test.each<[form: string, change: () => Promise<unknown>, named: string]>([
  ['申请提货', async () => ((await findOrder('mixedGoods')).lines[0]!.buyerMaterialName = '二号场'), '买家料场 二号场'],
  ['预约送货', async () => ((await findOrder('mixedGoods')).lines[0]!.sellerMaterialName = '二号场'), '料场名称 二号场、卖家料场 二号场'],
  ['修改结算', async () => ((await findOrder('overpaid')).settlements.at(-1)!.lines[0]!.breed = '重废'), '品名 重废'],
  ['修改物流需求', async () => ((await findDemand('draft')).terms.deliveryMaterialName = '二号场'), '发货料场 二号场'],
  ['修改资源', async () => ((await import('../../server/publishing')).seededResources.listing.draft.remark = '仅白天'), '备注 仅白天'],
  ['回单上传', async () => ((await findTransport('underWay')).vehicles[0]!.driver = '马德福'), '司机姓名 马德福'],
  ['修改运输数据', async () => (await import('../../server/missions')).missions.forEach((mission) => (mission.vehicleNo = '苏B9M051')), '车牌号 苏B9M051'],
])('%s: whatever else shows of the record is named when it is new', async (name, change, named) => {
  const { app, open, send, changes } = await begin(name)
  await open()
  await changes[0].type!(app)
  await change()
  await send()
  await app.sees(`内容已变更：${named}。`)
})

test('what changes on a line that nobody has ticked stops no pick-up', async () => {
  const { app, open, send, done, changes } = await begin('申请提货')
  await open()
  await changes[0].type!(app)
  const order = await findOrder('mixedGoods')
  order.lines[1]!.weight = 7
  await send()
  await app.sees(done)
})

test('a bill goes out for what its trucks carry, though more is left of the line by now', async () => {
  const { app, open, send, done, changes } = await begin('申请提货')
  const order = await findOrder('mixedGoods')
  await open()
  await changes[0].type!(app)
  await app.fill('申请重量：', String(order.lines[0]!.weight))
  order.lines[0]!.weight += 5
  await send()
  await app.sees('内容已变更')
  await app.tap('确定')
  await send()
  await app.sees(done)
  expect(order.bills[0]!.lines[0]!.weight).toBe(order.lines[0]!.weight - 5)
})

test.each(['申请提货', '预约送货'])('%s: whose line is gone by now can tick another one', async (name) => {
  const { app, open, send, done, changes } = await begin(name)
  await open()
  await changes[0].type!(app)
  const order = await findOrder('mixedGoods')
  order.lines.shift()
  await send()
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('选择物资1')
  await send()
  await app.sees(done)
})

test('who loses the right to a record keeps what he has entered, and can send it once he has it again', async () => {
  const { app, open, send, done, changes } = await begin('编辑收货价格')
  await open()
  await changes[0].type!(app)
  const give = app.disturb('query_receipt_price', { code: 403 })
  await send()
  await app.sees('您的公司未分配此权限给您')
  give()
  await send()
  await app.sees(done)
  changes[0].check!(app)
})

test('a reload brings back what was typed, over what a colleague has changed since, and undoes nothing of that', async () => {
  const app = await startApp(buyer)
  const page = 'pages/sellerCenter/shopManage/maintainPrice'
  await app.open(page, { shopId: 501 })
  await app.fill('最高', '2999', '明细1')
  const pages = app.reload()

  const anew = await startApp(buyer, pages)
  const { receiptPrices } = await import('../../server/shops')
  const own = () => receiptPrices.filter(({ companyId }) => companyId === 101)
  const [first, second] = own()
  second!.minPrice = 2111
  receiptPrices.push({ ...first!, id: 999 })
  const count = own().length
  await anew.sees('已恢复刚才填写的内容。内容已变更')
  await anew.tap('确定')
  await anew.tap('提交')
  await anew.sees('维护成功')
  expect(own()).toHaveLength(count)
  expect([first!.maxPrice, second!.minPrice]).toEqual([2999, 2111])

  // It came back once.
  await anew.open(page, { shopId: 501 })
  await anew.pass(3000)
  expect(anew.text()).not.toContain('已恢复')
})

test('a truck that was being changed comes back from a reload', async () => {
  const { app, open } = await begin('修改车辆')
  await open()
  await app.fill('车辆规格(高)', '3100')
  const anew = await startApp(buyer, app.reload())
  await anew.sees('已恢复刚才填写的内容')
  expect(anew.value('车辆规格(高)')).toBe('3100')
})

test('another driver comes back from a reload with his own number', async () => {
  const { app, open } = await begin('修改发货')
  await open()
  await app.fill('司机姓名：', '马德福')
  await app.fill('司机身份证号：', '32051019780412301X')
  const anew = await startApp(seller, app.reload())
  await anew.sees('已恢复刚才填写的内容，请核对')
  expect([anew.value('司机姓名：'), anew.value('司机身份证号：')]).toEqual(['马德福', '32051019780412301X'])
})

test('a carrier who uploads weighing tickets sends his drivers’ identity numbers', async () => {
  const carrier = '13800000004'
  const app = await startApp(carrier)
  await app.open('pages/managementLogistics/receiptUpload', { id: (await findTransport('underWay')).quoteId })
  const before = await app.until(() => app.value('司机身份证号：'))
  await app.fill('发货磅单净重：', '31.5')
  const anew = await startApp(carrier, app.reload())
  await anew.sees('已恢复刚才填写的内容')
  expect(anew.value('司机身份证号：')).toBe(before)
  await anew.tap('提交')
  await anew.sees('回单上传成功')
  expect(anew.bodies.save_dlvy_receipt_info).toContain(before)
})

test('an auctioneer who was stored, though the reply was lost, stands there once', async () => {
  const house = '13800000005'
  const app = await startApp(house)
  await app.open('pages/Home/BusinessAuth')
  await app.tap('继续添加')
  const added = { name: '马德福', mobile: '13912345678', cardNumber: '320510197804123019' }
  await app.fill('姓名', added.name, '拍卖师3')
  await app.fill('联系方式', added.mobile, '拍卖师3')
  await app.fill('证件编码', added.cardNumber, '拍卖师3')
  const anew = await startApp(house, app.reload())
  const [{ findMember }, { profileOf }] = await Promise.all([import('../../server/members'), import('../../server/companyProfiles')])
  const { auctioneerDTO } = profileOf(findMember(house)!)!
  const nothing = { contactAddress: '', cardStartTime: null, cardEndTime: null, cardFrontAttachment: null, cardBackAttachment: null }
  auctioneerDTO!.push({ ...auctioneerDTO![0]!, ...nothing, ...added, id: 777, auctioneerLicenseAttachments: [] } as never)
  await anew.sees('已恢复刚才填写的内容')
  expect(anew.text()).toContain('拍卖师3')
  expect(anew.text()).not.toContain('拍卖师4')
})

test('a refund to another account comes back from a reload', async () => {
  const app = await startApp(buyer)
  const { orderCode } = await findOrder('overpaidByHand')
  await app.open('pages/sellerCenter/shopManage/orderRefund', { code: orderCode, type: 0 })
  await app.choose('退款方式：', '网银')
  await app.fill('退款账户：', '6222021102000099999')
  const anew = await startApp(buyer, app.reload())
  await anew.sees('已恢复刚才填写的内容，请核对')
  expect(anew.value('退款账户：')).toBe('6222021102000099999')
})

test('a place comes back from a reload with the code of its region', async () => {
  const { app, open, done } = await begin('修改物流需求')
  await open()
  await app.choose('发货料场', '恒澄太仓码头')
  const anew = await startApp(buyer, app.reload())
  await anew.sees('已恢复刚才填写的内容')
  await anew.tap('提交')
  await anew.sees(done)
  expect((await findDemand('draft')).terms).toMatchObject({ startCounty: '太仓市', startCode: '320585' })
})

test('what a colleague has deleted is there to be changed no more', async () => {
  const app = await startApp(buyer)
  const { yards } = await import('../../server/registry')
  const yard = yards.find(({ owner, openWrzs }) => owner === 101 && !openWrzs)!
  await app.open('pages/storeManage/index')
  await app.tap('编辑', yard.name)
  await app.fill('料场名称', '恒澄二号场')
  yards.splice(yards.indexOf(yard), 1)
  await app.tap('确认')
  await app.sees('内容已变更，不能再操作。')
  await app.tap('确定')
  await app.sees('暂无数据')
  expect(app.text('form')).toBe('')
})

test('whoever got no reply sends again, and enters nothing twice', async () => {
  const app = await startApp(seller)
  const order = await findOrder('invoiced')
  const count = order.invoices.length
  await app.open('pages/market/OrderInvoiceModify', { id: order.orderId, orderUserType: 1 })
  await invoice(() => order.invoices).type!(app)
  app.lose('edit_invoice')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('网络错误')
  expect(order.invoices).toHaveLength(count + 1)
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('可能已经成功')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('修改发票成功')
  expect(order.invoices).toHaveLength(count + 1)
})

test.each([
  ['corrected', (app: App, row: string) => app.fill('最高', '2888', row), [2888]],
  ['deleted', (app: App, row: string) => app.tap(`删除${row}`), []],
])('a new row that was sent without a reply can be %s', async (_, change, then) => {
  const app = await startApp(buyer)
  const { receiptPrices } = await import('../../server/shops')
  const prices = () => receiptPrices.filter(({ companyId }) => companyId === 101).map(({ maxPrice }) => maxPrice)
  const before = prices()
  const row = `明细${before.length + 1}`
  await app.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await app.tap('复制明细1')
  await app.fill('最高', '2999', row)
  app.lose('receipt_price_submit')
  await app.tap('提交')
  await app.sees('网络错误')
  expect(prices()).toEqual([...before, 2999])
  await app.lacks('网络错误')
  await change(app, row)
  await app.tap('提交')
  await app.sees('可能已经成功')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('维护成功')
  expect(prices()).toEqual([...before, ...then])
})

test.each([
  ['回单上传', 'save_dlvy_receipt_info', '可能已经成功'],
  ['修改结算', 'update_settlement', '可能已经成功'],
  ['派车', 'save_dlvy_quote_car', '可能已经成功。内容已变更：车牌号 苏B8Y173'],
] as const)('%s: whoever got no reply learns at his next tap that it has arrived', async (name, command, news) => {
  const { app, open, send, changes } = await begin(name)
  const [{ type, check }] = changes
  await open()
  await type!(app)
  app.lose(command)
  await send()
  await app.sees('网络错误')
  await send()
  await app.sees(news)
  check!(app)
})
