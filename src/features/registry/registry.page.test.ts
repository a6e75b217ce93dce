import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'

const photo = (name: string) => new File(['…'], `${name}.jpg`, { type: 'image/jpeg' })

const photograph = async (app: App, ...papers: string[]) => {
  for (const paper of papers) await app.pick(`上传${paper}`, photo(paper))
}

test('of several new trucks, those that are saved are never sent again', async () => {
  const app = await startApp('13800000001')
  const { vehicles } = await import('../../../server/registry')
  const before = vehicles.length
  await app.open('pages/carManage/index')
  await app.tap('新增')
  await photograph(app, '行驶证(主页)', '道路运输证(主页)', '车头照')
  await app.fill('车牌号', '苏e8k356')
  await app.choose('车牌颜色', '黄色')
  await app.choose('车型', '自卸车')
  await app.choose('能源类型', '柴油')
  await app.choose('车辆尾气排放标准', 'Ⅵ')
  await app.fill('车辆规格(长)', '7200.55555')
  await app.fill('道路运输证号', '苏交运管字320500123456')
  await app.tap('复制车辆1')
  await app.fill('车牌号', '苏E5N777', '车辆2')
  await app.tap('提交')
  await app.sees('请输入整数不超过6位,小数4位正数')
  expect(app.sent).not.toContain('save_dlvy_vehicle_info')

  await app.fill('车辆规格(长)', '7200.5', '车辆1')
  await app.fill('车辆规格(长)', '', '车辆2')
  await app.tap('提交')
  await app.sees('车辆苏E8K356已存在')
  await app.sees('苏E5N777 已保存')
  await app.fill('车牌号', '苏E6N888')
  await app.doubleTap('提交')
  await app.sees('新增成功')
  await app.shows('pages/carManage/index')
  await app.until(() => expect(app.rows()[0]).toContain('苏E6N888'))

  expect(vehicles).toHaveLength(before + 2)
  const [second, first] = vehicles as [(typeof vehicles)[0], (typeof vehicles)[0]]
  expect(first).toMatchObject({ vehicleNo: '苏E5N777', carType: 5, vehicleColor: '2', carLength: '', energyType: 0, drivingLicenseSecondPhoto: '' })
  expect(second).toMatchObject({ vehicleNo: '苏E6N888', carLength: '7200.5', drivingLicensePhoto: first.drivingLicensePhoto })
  expect(first.drivingLicensePhoto).not.toBe('')
})

test('a truck is changed with all that its record holds, and ticked trucks of several pages go at once', async () => {
  const app = await startApp('13800000001')
  const { vehicles } = await import('../../../server/registry')
  await app.open('pages/carManage/index')
  const stored = { ...vehicles[1]! }
  await app.tap('编辑', stored.vehicleNo)
  await app.fill('车辆规格(高)', '3100')
  await app.tap('提交')
  await app.sees('修改成功')
  await app.shows('pages/carManage/index')
  expect(vehicles[1]).toMatchObject({ ...stored, carHeight: '3100' })

  await app.tap('批量删除')
  await app.sees('至少勾选一项')
  await app.tap('苏E8K356')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  app.scrollToEnd()
  await app.until(() => expect(app.rows()).toHaveLength(14))
  await app.tap('苏E7B226')
  await app.tap('批量删除')
  await app.tap('确定')
  await app.sees('删除成功')
  expect(vehicles.filter(({ owner }) => owner === 101)).toHaveLength(12)

  await app.tap('筛选')
  await app.fill('车牌号', '苏E')
  await app.choose('车牌颜色', '黄绿色')
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(2))
  // The funnel tells that there are more.
  const isMarked = () => document.querySelector('.title-button.on') !== null
  expect(isMarked()).toBe(true)
  await app.tap('筛选')
  await app.tap('重置')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  expect(isMarked()).toBe(false)
})

test("a driver's own profile fills the form; with another number it is no longer his", async () => {
  const app = await startApp('13800000001')
  const { drivers } = await import('../../../server/registry')
  await app.open('pages/carManage/myDriver')
  await app.tap('新增')
  await app.fill('联系方式', '13800000002')
  await app.sees('不能登记为司机')
  await app.fill('联系方式', '13912345679')
  await app.until(() => expect(app.value('司机姓名')).toBe('薛冬生'))
  expect(app.text()).not.toContain('不能登记为司机')

  // His profile lacks two photos.
  await photograph(app, '驾驶证(副页)', '道路运输从业资格证(副页)')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('提交')
  await app.sees('新增成功')
  await app.shows('pages/carManage/myDriver')
  expect(drivers[0]).toMatchObject({ owner: 101, driver: '薛冬生', phone: '13912345679', disabled: true })

  await app.tap('新增')
  await app.fill('联系方式', '13912345678')
  await app.until(() => expect(app.value('司机姓名')).toBe('黄志远'))
  await app.fill('联系方式', '13912340000')
  await app.fill('司机姓名', '黄志高')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('提交')
  await app.sees('新增成功')
  const { driverAccounts } = await import('../../../server/registry')
  expect(drivers[0]).toMatchObject({ driver: '黄志高', idCard: driverAccounts[1]!.idCard, disabled: false })
  expect(drivers[0]!.idCardPersonPhoto).toBe(driverAccounts[1]!.idCardPersonPhoto)
})

test('what the server says late of an earlier number fills nothing, and the identity card spares typing', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/carManage/addDriver')
  const letGo = app.hold('driver_user_info')
  await app.fill('联系方式', '13912345678')
  await app.until(() => expect(app.sent).toContain('driver_user_info'))
  await app.fill('联系方式', '1391234567')
  letGo()
  await app.fill('身份证住址', '江苏省太仓市港澄路3号')
  await photograph(app, '身份证人面照')
  await app.until(() => expect(app.value('司机姓名')).toBe('罗永强'))
  expect(app.value('身份证住址')).toBe('江苏省太仓市港澄路3号')
})

test('a yard gets its region with the code, and one that weighs alone stays', async () => {
  const app = await startApp('13800000001')
  const { yards } = await import('../../../server/registry')
  await app.open('pages/storeManage/index')
  await app.tap('删除', '恒澄熔炼车间')
  await app.sees('仓库已对接无人值守系统，不支持删除')

  await app.tap('新增')
  await app.fill('料场名称', '恒澄昆山中转场')
  await app.choose('请输入', '江苏省', '苏州市', '昆山市', '确定')
  await app.fill('详细地址', '千灯镇澄河路7号')
  await app.tap('确认')
  await app.sees('新增成功')
  await app.shows('pages/storeManage/index')
  expect(yards[0]).toMatchObject({ name: '恒澄昆山中转场', addressCode: '320583', location: '江苏省苏州市昆山市', city: '苏州市' })

  // Orders choose from the same yards.
  await app.open('pages/market/ImmediateOrder', { id: 1002 })
  await app.choose('选择买家料场', '恒澄昆山中转场')
  expect(app.value('收货地')).toBe('千灯镇澄河路7号')
})

test('a partner is found by a phone number; of two people with one name the chosen one counts', async () => {
  const app = await startApp('13800000001')
  const { partnerships } = await import('../../../server/registry')
  partnerships.length = 0
  await app.open('pages/mySimpleLevy/index')
  await app.sees('未找到结果')
  await app.tap('新增')
  await app.fill('联系方式', '13800000002')
  await app.sees('未查询到对应卖家')
  const reconnect = app.disturb('company_list')
  await app.fill('联系方式', '13800001100')
  await app.sees('网络错误')
  reconnect()
  await app.fill('联系方式', '13800001100')
  await app.choose('郭永胜', '李伟(13800001102)')
  await app.doubleTap('提交')
  await app.sees('新增供应商成功')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  expect(app.rows()[0]).toMatch(/邯郸磁源.*贸易商.*李伟.*13800001102.*正常/)
  expect(partnerships).toMatchObject([{ supplier: { companyId: 110, userId: 1102 }, customer: { companyId: 101 } }])

  await app.logIn('13800000003')
  await app.open('pages/mySimpleLevy/index')
  await app.sees('我的客户')
})
