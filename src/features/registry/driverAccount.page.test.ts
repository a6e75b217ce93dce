import { expect, test } from 'vitest'
import { driverPhotos } from './driver'
import { photo, startApp, type App } from '../../../tests/memory'
import type { DriverCarrier } from '@/commands/driverRecords'
import type { DriverAccount } from '@/commands/registryRecords'

test('a driver changes his own papers; the rest goes back as it was', async () => {
  const app = await startApp('13800000009')
  const { driverAccounts } = await import('../../../server/registry')
  const [account] = driverAccounts as [(typeof driverAccounts)[0]]
  for (const day of ['driveLicenseStartTime', 'driveLicenseEndTime'] as const) account[day] += ' 00:00:00'
  const before = { ...account }
  await app.open('pages/driverPage/my/index')
  await app.sees('13800000009')
  await app.tap('个人资料')
  await app.sees('2021-01-10至 2027-01-10')
  await app.tap('去变更')
  await app.sees('2021-01-10 至 2027-01-10')
  await app.tap('删除driver-licence.svg')
  await app.fill('道路运输从业资格证号', '3205A')
  await app.sees('请输入数字')
  await app.fill('身份证号', '320510197013101000')
  await app.tap('提交')
  await app.sees('请上传驾驶证(主页)')
  await app.sees('请输入正确的身份证号')
  expect(app.sent).not.toContain('modify_driver_user_info')

  await app.pick('上传驾驶证(主页)', photo('驾驶证'))
  await app.fill('道路运输从业资格证号', '320500123')
  await app.fill('身份证号', '32051019701210100x')
  await app.choose('准驾车型：', 'A2')
  await app.doubleTap('提交')
  await app.sees('修改成功')
  await app.shows('pages/driverPage/my/personInfo')
  await app.sees('320500123')
  const changed = { idCard: '32051019701210100x', roadTransportNo: '320500123', prospectiveDrivingModels: 'A2', driverLicensePhoto: account.driverLicensePhoto }
  expect(account).toMatchObject({ ...before, ...changed })
  expect(account.driverLicensePhoto).not.toBe(before.driverLicensePhoto)
})

async function registerAccount(app: App, { phone, driver }: DriverAccount): Promise<void> {
  await app.open('pages/carManage/addDriver')
  await app.fill('联系方式', phone)
  await app.until(() => expect(app.value('司机姓名')).toBe(driver))
  await app.fill('请输入验证码', await app.smsCode())
  await app.tap('提交')
  await app.sees('新增成功')
}

test.each([
  ['a new class of licence', 'C6', { prospectiveDrivingModels: 'C6' }],
  ['a certificate without an end', '长期', { roadTransportEndTime: '长期' }],
])('a driver with %s saves his profile as it is, and is taken on by a company', async (_, shown, told) => {
  const app = await startApp('13800000009')
  const { driverAccounts, drivers } = await import('../../../server/registry')
  const account = Object.assign(driverAccounts[0]!, told)
  const before = { ...account }
  await app.open('pages/driverPage/my/personInfo')
  await app.tap('去变更')
  await app.sees(shown)
  await app.tap('提交')
  await app.sees('修改成功')
  expect(account).toMatchObject(before)

  await app.logIn('13800000002')
  await registerAccount(app, account)
  expect(drivers[0]).toMatchObject({ phone: account.phone, ...told })
})

test('a driver whose licence has no last day is taken on by a company', async () => {
  const app = await startApp('13800000002')
  const { driverAccounts, drivers } = await import('../../../server/registry')
  const account = Object.assign(driverAccounts[0]!, { driveLicenseEndTime: '' })
  await registerAccount(app, account)
  expect(drivers[0]).toMatchObject({ phone: account.phone })
})

test('what a driver’s profile lacks is entered once, though his number is typed once more', async () => {
  const app = await startApp('13800000002')
  const { driverAccounts } = await import('../../../server/registry')
  const { phone, driver } = Object.assign(driverAccounts[0]!, { identityCardAddress: '' })
  await app.open('pages/carManage/addDriver')
  await app.fill('联系方式', phone)
  await app.until(() => expect(app.value('司机姓名')).toBe(driver))
  await app.fill('身份证住址', '苏州市吴中区1号')
  await app.type('联系方式', phone.slice(1))
  await app.fill('联系方式', phone)
  await app.pass(1000)
  expect(app.value('身份证住址')).toBe('苏州市吴中区1号')
})

const noPhotos = Object.fromEntries(driverPhotos.map(({ field }) => [`${field}Attach`, { id: 0, name: '', path: '' }])) as unknown as DriverAccount

test.each([
  ['nothing', { code: 200, mess: '', data: null }],
  ['that there is none', { code: 500, mess: '暂无司机资料', data: null }],
  ['of photos without an address', { code: 200, mess: '', data: noPhotos }],
])('a driver of whom the server tells %s enters his profile; his carriers are those who registered him', async (_, reply) => {
  const app = await startApp('13800000009')
  app.disturb('driver_user_info', reply)
  const { driverAccounts, drivers } = await import('../../../server/registry')
  const { companies } = await import('../../../server/accounts')
  driverAccounts.shift()
  await app.open('pages/driverPage/my/personInfo')
  await app.sees('- 身份证国徽页')
  await app.tap('去变更')
  const papers = ['身份证国徽照', '身份证人面照', '驾驶证(主页)', '驾驶证(副页)', '道路运输从业资格证(正页)', '道路运输从业资格证(副页)']
  for (const paper of papers) await app.pick(`上传${paper}`, photo(paper))
  await app.fill('姓名', '李大勇')
  await app.fill('身份证号', '320510197001101000')
  await app.fill('身份证住址', '江苏省苏州市吴中区胥口镇香澄村8组17号')
  await app.choose('准驾车型：', 'B2')
  await app.choose('起始时间', '确认')
  await app.fill('道路运输从业资格证号', '320500')
  await app.choose('从业资格证有效期至：')
  await app.tap('提交')
  await app.sees('修改成功')
  expect(driverAccounts.at(-1)).toMatchObject({ phone: '13800000009', driver: '李大勇', prospectiveDrivingModels: 'B2' })

  await app.open('pages/driverPage/my/carrierInfo')
  await app.until(() => expect(app.rows()).toHaveLength(3))
  expect(app.rows()[0]).toMatch(/无锡畅达货运有限公司.*顾海涛.*物流供应商/)
  const mend = app.disturb('my_company', { code: 200, data: ['甲', '乙'].map((name) => ({ name }) as DriverCarrier) })
  await app.back()
  await app.open('pages/driverPage/my/carrierInfo')
  await app.until(() => expect(app.rows()).toHaveLength(2))
  mend()
  drivers.push(...companies.slice(6, 15).map(({ id }) => ({ ...drivers.find(({ phone }) => phone === '13800000009')!, owner: id })))
  await app.back()
  await app.open('pages/driverPage/my/carrierInfo')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  app.scrollToEnd()
  await app.sees('-- 到底啦 --')
})
