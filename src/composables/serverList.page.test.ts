import { test } from 'vitest'
import { startApp, type App } from '../../tests/memory'

const person = (app: App) => app.open('pages/Home/PersonAuthChange', { ifOpen: true })
async function company(app: App) {
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true, type: 'update' })
  await app.tap('确定')
}
const waybill = (app: App) => app.open('pages/waybill/addWaybill')
async function waybillOfCarrier(app: App) {
  await waybill(app)
  await app.choose('物流商：', '无锡畅达货运有限公司')
}
async function request(app: App) {
  const { mixedGoods } = (await import('../../server/order/seeds')).seededOrders
  await app.open('pages/market/DeliveryRequest', { id: mixedGoods.orderId, orderUserType: 0 })
  await app.tap('选择物资2')
}

test.each([
  ['职业', '专业技术人员', 'query_lf_job_type', '13800000007', person],
  ['行业类别', '制造业', 'query_lf_industry_type', '13800000007', person],
  ['所属行业', '金属及金属矿批发', 'query_lf_industry_code', '13800000007', person],
  ['经营组织形式：', '私营企业', 'query_lf_investment_type', '13800000001', company],
  ['所属行业：', '金属及金属矿批发', 'query_lf_industry_code', '13800000001', company],
  ['物流商：', '无锡畅达货运有限公司', 'list_my_carrier', '13800000001', waybill],
  ['报价人：', '13800000004(顾海涛)', 'user_page', '13800000001', waybillOfCarrier],
  ['选择司机姓名', '张伟', 'page_dlvy_driver_info', '13800000001', request],
] as const)('a list that could not be had says so, and is there once the connection is back: %s', async (field, entry, command, mobile, open) => {
  const app = await startApp(mobile)
  const connect = app.disturb(command)
  await open(app)
  await app.tap(field)
  await app.sees('加载失败，请重新打开')
  await app.tap('取消')
  connect()
  await app.choose(field, entry)
})
