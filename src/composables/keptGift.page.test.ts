import { expect, test } from 'vitest'
import { startApp } from '../../tests/memory'
import { vehicleToShow } from '@/features/registry/vehicle'
import { give } from '@/shell/stack'

test('what a page was given is found again at its address, by the same user and until he leaves; nobody else brings it', async () => {
  const app = await startApp('13800000001')
  const page = 'pages/carManage/detail'
  await app.open(page, {}, give(vehicleToShow, { vehicleNo: '苏E86G20' }))
  await app.open(page)
  await app.sees('苏E86G20')
  app.back()
  await app.open(page)
  expect(app.text()).not.toContain('苏E86G20')
})
