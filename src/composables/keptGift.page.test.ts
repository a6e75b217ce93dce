import { expect, test } from 'vitest'
import { startApp } from '../../tests/memory'
import type { CompanyVehicle } from '@/commands/registryRecords'
import { goodsToOrder } from '@/features/cart/cart'
import { vehiclesToSubscribe } from '@/features/monitoring/choice'
import { repeated } from '@/features/publish/handedOver'
import { vehicleToShow } from '@/features/registry/vehicle'
import { give } from '@/shell/stack'

const truck = { id: 1, vehicleNo: '苏E86G20' } as CompanyVehicle

test.each([
  ['pages/carManage/detail', {}, give(vehicleToShow, truck), '苏E86G20'],
  ['pages/onLineMonitor/hasSelectCar', {}, give(vehiclesToSubscribe, { vehicles: [truck], keep: () => {} }), '苏E86G20'],
  ['pages/market/ConfirmOrder', {}, give(goodsToOrder, { sellers: [{ companyName: '瑞丰废旧', lines: [] }] }), '瑞丰废旧'],
  ['pages/buyerCenter/publishPurchase/add', { from: 'expired' }, give(repeated, { records: [{ id: 7, breed: '钢屑' } as never] }), '钢屑'],
] as const)('what %s was given is found again at its address, by the same user and until he leaves; nobody else brings it', async (page, query, gift, text) => {
  const app = await startApp('13800000001')
  await app.open(page, query, gift)
  // Another tab finds nothing of it.
  expect(Object.values({ ...localStorage }).join()).not.toContain(text)
  await app.open(page, query)
  await app.sees(text)
  app.back()
  await app.open(page, query)
  expect(app.text()).not.toContain(text)
})
