import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('an administrator sees what waits, switches centres and decides a request', async () => {
  const app = await startApp('13800000001')
  const waiting = () => /\d+ 待确认/.exec(app.text())?.[0]
  await app.open('pages/Home/My')
  await app.until(() => expect(waiting()).toBeDefined())
  const asBuyer = waiting()
  await app.tap('卖家中心')
  await app.until(() => expect(waiting()).not.toBe(asBuyer))
  await app.tap('待确认')
  expect(await app.shows('pages/sellerCenter/orderManage/index')).toEqual({ tabIndex: '1', orderUserType: '1' })
  app.back()

  await app.tap('审核列表')
  await app.tap('通过', '少发重型废钢 11 吨')
  await app.sees('是否通过审核？')
  await app.tap('确定')
  await app.sees('审批成功')
  await app.until(() => expect(app.text()).not.toContain('少发重型废钢 11 吨'))
  await app.tap('已审核')
  await app.until(() => expect(app.rows().find((row) => row.includes('少发重型废钢 11 吨'))).toContain('审批通过'))
})

test('an uncertified person sees little, and may not open the company certification', async () => {
  const app = await startApp('13800000008')
  await app.open('pages/Home/My')
  await app.tap('企业认证')
  await app.sees('该会员没有操作权限!')
  expect(app.text('[role=tab]')).toBe('')
  expect(app.text()).not.toContain('我的订单')
})

test('a profile that comes after the logout writes nothing', async () => {
  const app = await startApp('13800000001')
  const letGo = app.hold('user_detail')
  await app.open('pages/Home/My')
  await app.until(() => expect(app.sent).toContain('user_detail'))
  localStorage.clear()
  letGo()
  await app.sees('周建国')
  expect(localStorage.getItem('userInfo')).toBeNull()
})
