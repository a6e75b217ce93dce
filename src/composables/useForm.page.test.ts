// Two people change one record: whoever sends last undoes nothing. A form is a line of `forms`, with two changes that are made
// by hand, and meanwhile on the server, in turn.
import { expect, test } from 'vitest'
import { startApp, type App } from '../../tests/memory'
import type { Order } from '../../server/orders'
import type { AttachmentRecord } from '../commands/records'
import type { PagePath } from '../shell/pageTable'

const [buyer, seller, carrier, driver] = ['13800000001', '13800000002', '13800000004', '13800000009'] as const

interface Change {
  type: (app: App) => Promise<unknown>
  /** What somebody else does meanwhile. */
  store: () => unknown
  check: () => unknown
}

interface Form {
  page: PagePath
  id?: number
  /** Further parts of the page's query. */
  query?: Record<string, string | number>
  /** What is tapped to send it. */
  taps: string[]
  done: string
  changes: [Change, Change]
}

/** A field, by its label and a text beside it, and what it is on the server. */
const figure = <Stored extends object>([label, near]: [label: string, near?: string], text: string, on: () => Stored, then: Partial<Stored>): Change => ({
  type: (app) => app.fill(label, text, near),
  store: () => Object.assign(on(), then),
  check: () => expect(on()).toMatchObject(then),
})

/** A file more, beside those that the other one adds. */
async function file(files: () => AttachmentRecord[], button = '上传图片'): Promise<Change> {
  const { storeFile } = await import('../../server/files')
  // What the simulated album gives has no name of its own.
  let name = 'blob'
  return {
    type: (app) => app.pick(button, new File(['…'], '磅单.jpg', { type: 'image/jpeg' })),
    store: () => files().push(storeFile((name = '磅单.jpg'), 'image/jpeg', '')),
    check: () => expect(files().map((one) => one.name)).toContain(name),
  }
}

async function findOrder(isMeant: (order: Order) => boolean) {
  const { orders } = await import('../../server/orders')
  return orders.find((order) => !order.lockStatus && order.parties[0].userId === 1 && order.parties[1].userId === 2 && isMeant(order))!
}

const forms: [name: string, as: string, find: () => Promise<Form>][] = [
  [
    '回单上传',
    carrier,
    async () => {
      const { transports } = await import('../../server/freight')
      const { quoteId, vehicles } = transports.find(({ status, vehicles, parties }) => status === 56 && vehicles.length === 3 && parties[0].userId === 1)!
      const [first, second] = vehicles.map(({ mission }) => mission!)
      return {
        page: 'pages/managementLogistics/receiptUpload',
        id: quoteId,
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
      const order = await findOrder(({ orderStatus }) => orderStatus === 31)
      return {
        page: 'pages/sellerCenter/orderManage/uploadCheck',
        id: order.orderId,
        query: { orderUserType: 1 },
        taps: ['提交'],
        done: '提交成功',
        changes: [await file(() => order.qualityChecks), await file(() => order.qualityChecks)],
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
        changes: [
          figure(['最高', `${first!.breed} ${first!.minPrice}`], '2999', () => first!, { maxPrice: 2999 }),
          figure(['最低', `${second!.breed} ${second!.minPrice}`], '2111', () => second!, { minPrice: 2111 }),
        ],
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
        changes: [
          figure(['运输单价：', '明细2'], '77.50', () => second!, { price: '77.50' }),
          figure(['备注：', '明细2'], '仅白天', () => second!, { remark: '仅白天' }),
        ],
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
    '修改资源',
    seller,
    async () => {
      const { resources } = await import('../../server/market')
      const draft = resources.find(({ userId, type, status, disabled }) => userId === 2 && type === 0 && status === 0 && !disabled)!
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
      const { demands } = await import('../../server/freight')
      const demand = demands.find(({ status, shipper, carriers }) => status === 0 && shipper.companyId === 101 && !carriers)!
      return {
        page: 'pages/myLogistics/add',
        id: demand.id,
        taps: ['提交'],
        done: '物流需求提交成功',
        changes: [
          figure(['拦标价：'], '63', () => demand.item, { price: 63 }),
          figure(['货物名称：'], '炉料', () => demand.terms, { goodsName: '炉料' }),
        ],
      }
    },
  ],
]

test.each(forms.flatMap(([name, ...form]) => [0, 1].map((turn) => [name, turn, ...form] as const)))('%s, %i', async (_, turn, as, find) => {
  const app = await startApp(as)
  const { page, id, query, taps, done, changes } = await find()
  const [own, other] = turn ? changes.toReversed() : changes
  const send = async () => {
    for (const button of taps) await app.tap(button)
  }
  await app.open(page, { ...(id && { id }), ...query })
  await own!.type(app)
  other!.store()
  await send()
  await app.sees('内容已变更')
  await app.tap('确定')
  await send()
  await app.sees(done)
  for (const { check } of changes) check()
})
