import { expect, test } from 'vitest'
import type { CompanyProfile } from '@/commands/companyProfileRecords'
import { CERTIFIED } from '@/util/statuses'
import { photo, startApp, type App } from '../../../../tests/memory'

/** What every company tells, but for its role. */
async function fillCompany(app: App) {
  await app.pick('上传营业执照', photo('执照'))
  await app.choose('纳税省份', '江苏省', '确定')
  await app.choose('注册地所属区域', '县城、镇')
  await app.fill('企业联系电话', '13800000010')
  await app.pick('上传身份证人像面', photo('人像'))
  await app.pick('上传身份证国徽面', photo('国徽'))
  await app.fill('法人联系方式', '13800000010')
  await app.fill('法人联系地址', '码头路12号')
  await app.fill('开户行', '中国工商银行')
  await app.fill('账号', '1102020109')
  await app.choose('开票所在地区', '上海市')
  await app.tap('请选择', '上海市')
  await app.tap('浦东新区')
  await app.tap('确定')
  await app.choose('请选择所属街道', '锦澄镇')
  await app.fill('开票详细地址', '码头路12号')
  await app.fill('电话', '051258886666')
  await app.fill('电子邮箱', 'caiwu@example.com', '开票详细地址')
  await app.fill('电子邮箱', 'xu@example.com', '授权有效期')
  await app.choose('授权有效期')
  await app.pick('上传授权委托书', photo('委托书'))
  await app.tap('我已阅读并同意遵守')
}

test('a new carrier, of whom the server can tell nothing, certifies, and gets the tab of carriers once the platform has agreed', async () => {
  const app = await startApp('13800000010')
  const [{ findMember }, { companies }] = await Promise.all([import('../../../../server/members'), import('../../../../server/accounts')])
  const know = app.disturb('company_detail', { code: 500, mess: '暂无企业信息' })
  app.disturb('certify_check', { code: 200, data: null })
  await app.open('pages/Home/My')
  await app.tap('企业认证')
  await app.tap('去认证')
  await fillCompany(app)
  await app.choose('会员角色', '物流供应商')
  await app.choose('开票税率', '9%')
  await app.tap('提交')
  await app.sees('是否分公司不能为空')
  await app.choose('是否分公司', '否')
  await app.tap('提交')
  await app.sees('请上传道路运输经营许可证！')
  await app.pick('上传道路运输经营许可证', photo('许可证'))

  await app.doubleTap('提交')
  await app.sees('是否确认提交信息?')
  const mend = app.disturb('company_certify')
  await app.doubleTap('确定')
  await app.sees('网络错误')
  mend()
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('提交成功!')
  await app.shows('pages/Home/My')
  expect(app.sent.filter((name) => name === 'company_certify')).toHaveLength(2)
  await app.lacks('物流需求')
  know()

  await app.pass(9000)
  await app.open('pages/Home/index')
  await app.open('pages/Home/My')
  await app.sees('苏州锦澄再生资源有限公司')
  await app.sees('物流需求')
  expect(companies.find(({ id }) => id === findMember('13800000010')!.companyId)).toMatchObject({ roleType: '物流供应商', taxRate: 9 })

  // Its account at the bank begins with what is known by now. It has no trade yet: all are there to choose from.
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true })
  await app.tap('确定')
  await app.sees('91320582MA1XK6T83F')
  expect(app.value('法人代表')).toBe('罗永强')
  await app.choose('所属行业：', '道路货物运输')
  await app.choose('行业类别：', '制造业')
  await app.lacks('道路货物运输')
})

test('a company applies for its backend and for invoicing, and ends its membership', async () => {
  const app = await startApp('13800000002')
  const [{ findMember }, { servicesOf }, { accountOf }, { orders }, { transports }] = await Promise.all([
    import('../../../../server/members'),
    import('../../../../server/companyProfiles'),
    import('../../../../server/bank'),
    import('../../../../server/orders'),
    import('../../../../server/freight'),
  ])
  await app.open('pages/Home/BusinessInfo')
  await app.tap('管理后台开通')
  await app.sees('常州瑞丰废旧物资有限公司')
  await app.fill('验证码', '12345')
  await app.tap('提交')
  await app.sees('手机验证码不正确！')
  await app.fill('验证码', await app.smsCode())
  await app.doubleTap('提交')
  await app.sees('申请成功，请等待平台管理员审核')
  await app.shows('pages/Home/BusinessInfo')
  await app.sees('开通审核中')
  expect(app.sent.filter((name) => name === 'apply_company_erp')).toHaveLength(1)

  await app.tap('平台开票开通')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('请选择开票功能!')
  await app.tap('正向开票')
  await app.tap('提交')
  await app.shows('pages/Home/BusinessInfo')
  await app.lacks('平台开票开通')
  expect(servicesOf(102).baiWangStatus).toBe('开通审核中')

  await app.tap('会员注销')
  await app.tap('确定')
  await app.sees('(138****0002)')
  await app.tap('确定')
  await app.sees('短信验证码不能为空')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确定')
  await app.sees('账户内还有资金，请全部提现后再注销')
  const member = findMember('13800000002')!
  const nothing = { usable: 0, faith: 0, bond: 0, balance: 0, cash: 0 }
  for (const kind of [0, 1] as const) Object.assign(accountOf(member, kind)?.purses ?? {}, nothing)
  await app.tap('确定')
  await app.sees('还有未完成的订单，请先完成后再注销')
  orders.splice(0)
  transports.splice(0)
  await app.tap('确定')
  await app.sees('注销成功，请重新登录！')
  await app.shows('pages/Login/index')
  expect(findMember('13800000002')).toMatchObject({ companyId: null, proveType: CERTIFIED.asPerson })
})

test('a company whose phone is not known is told so, and its membership stays', async () => {
  const app = await startApp('13800000002')
  const [{ findMember }, { profileOf }] = await Promise.all([import('../../../../server/members'), import('../../../../server/companyProfiles')])
  app.disturb('company_detail', { code: 200, data: { ...profileOf(findMember('13800000002')!), operatorMobile: '' } })
  await app.open('pages/Home/BusinessInfo')
  await app.tap('会员注销')
  await app.tap('确定')
  await app.fill('短信验证码', '123456')
  await app.tap('确定')
  await app.sees('手机号码不能为空')
  expect(app.sent).not.toContain('cancellation_company')
})

test('a company applies for its backend, though the server does not tell its number', async () => {
  const app = await startApp('13800000002')
  const [{ findMember }, { profileOf }] = await Promise.all([import('../../../../server/members'), import('../../../../server/companyProfiles')])
  app.disturb('company_detail', { code: 200, data: { ...profileOf(findMember('13800000002')!), id: undefined } })
  app.disturb('apply_company_erp', { code: 200 })
  await app.open('pages/Home/BusinessInfo')
  await app.tap('管理后台开通')
  await app.fill('验证码', '123456')
  await app.tap('提交')
  await app.sees('申请成功，请等待平台管理员审核')
})

test('an auction company loses an auctioneer, and the rest of its certification stays as it was', async () => {
  const app = await startApp('13800000005')
  const [{ findMember }, { profileOf }, { certified }] = await Promise.all([
    import('../../../../server/members'),
    import('../../../../server/companyProfiles'),
    import('../../../../server/companySeeds'),
  ])
  const member = findMember('13800000005')!
  const { auctioneerDTO, ...before } = profileOf(member)
  // Written elsewhere, where there is more to choose from.
  const elsewhere = { registerArea: '开发区', cityTax: 0 }
  Object.assign(certified.get(member.companyId!)!, elsewhere)
  await app.open('pages/Home/BusinessAuth')
  await app.tap('删除拍卖师1')
  await app.tap('我已阅读并同意遵守')
  // A colleague corrects the other one meanwhile.
  auctioneerDTO![1]!.mobile = '13900001111'
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('确定')
  // Nobody leaves while it is on its way.
  await app.until(() => expect(app.sent).toContain('company_certify'))
  await app.back()
  await app.sees('提交成功!')
  await app.shows('pages/Home/My')
  await app.pass(9000)
  const { name, roleType, taxRate, isLongTerm, juridicalCardEndTime, auctionApprovalCertAttachments, invoicePhone } = before
  const kept = { ...elsewhere, name, roleType, taxRate, isLongTerm, juridicalCardEndTime, auctionApprovalCertAttachments, invoicePhone }
  expect(profileOf(member)).toMatchObject({ ...kept, auctioneerDTO: [auctioneerDTO![1]] })
})

test.each([
  ['refuses', { code: 500, mess: '系统繁忙' }],
  ['tells nothing', { code: 200, data: null }],
  ['tells no field', { code: 200, data: {} as CompanyProfile }],
])('a certification goes out neither blank nor unread where the server %s right before', async (_, reply) => {
  const app = await startApp('13800000005')
  await app.open('pages/Home/BusinessAuth')
  await app.tap('我已阅读并同意遵守')
  const asked = app.sent.length
  app.disturb('company_detail', reply)
  await app.tap('提交')
  await app.tap('确定')
  await app.until(() => expect(app.sent.slice(asked)).toContain('company_detail'))
  await app.pass(2000)
  expect(app.sent).not.toContain('company_certify')
})

test('what is corrected after a lost reply stays on the form while the rest is under review', async () => {
  const app = await startApp('13800000005')
  await app.open('pages/Home/BusinessAuth')
  await app.tap('我已阅读并同意遵守')
  app.lose('company_certify')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('网络错误')
  await app.tap('删除拍卖师1')
  const asked = app.sent.length
  await app.tap('提交')
  await app.tap('确定')
  await app.until(() => expect(app.sent.slice(asked)).toContain('certify_check'))
  await app.pass(3000)
  await app.shows('pages/Home/BusinessAuth')
  expect(app.text()).not.toContain('提交成功')
})

test('a code alone confirms the change of an account at the bank', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/openBusinessAccount', { type: 0 })
  await app.fill('验证码', await app.smsCode())
  await app.doubleTap('提交')
  await app.sees('企业账户变更提交成功!')
  expect(app.sent.filter((name) => name.startsWith('company_certify_bank'))).toEqual(['company_certify_bank_modify'])
})
