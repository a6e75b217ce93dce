import { expect, test } from 'vitest'
import { CERTIFIED, MEMBER } from '@/util/statuses'
import { photo, startApp, type App } from '../../../tests/memory'

async function photograph(app: App, ...names: string[]) {
  for (const name of names) await app.pick(`上传${name}`, photo(name))
}

const identity = ['身份证人像面', '身份证国徽面', '人脸照片']

async function fillHome(app: App) {
  await app.choose('所属地区', '上海市')
  await app.choose('请选择', '浦东新区', '确定')
  await app.choose('所属街道', '锦澄镇')
  await app.fill('详细地址', '澄浦路12号')
}

test('a new person, of whom the server can tell nothing, certifies with photos and the code of his carrier, and finds the booking that waited for it after his new login', async () => {
  const app = await startApp('13800000008')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  const { receiptPrices } = await import('../../../server/shops')
  const { accountOf } = await import('../../../server/bank')
  const account = accountOf(findMember('13800000008')!)
  const booking = 'pages/sellerCenter/shopManage/bookSupply'
  await app.open(booking, { id: receiptPrices[0]!.id, shopId: 501 })
  await app.fill('预约重量', '8')
  await app.tap('请选择我的公司')
  await app.tap('金坛区老周废钢经营部')
  await app.tap('取消')
  app.disturb('personal_detail', { code: 500, mess: '暂无个人信息' })
  await app.open('pages/Home/PersonAuth')
  await app.tap('提交')
  await app.sees('请先阅读并同意协议内容!')
  await app.tap('我已阅读并同意遵守')
  await app.tap('提交')
  await app.sees('姓名不能为空')
  await app.pick('上传身份证人像面', photo('看不清'))
  await app.pass(3000)
  expect(app.value('姓名')).toBe('')
  await photograph(app, ...identity)
  expect(app.value('姓名')).toBe('罗永强')
  await app.sees('2039-05-20')
  await fillHome(app)
  const code = await app.smsCode()
  await app.fill('验证码', code)
  // The carrier has confirmed another name.
  await app.fill('姓名', '罗永')
  await app.tap('提交')
  await app.sees('请重新获取验证码')
  await app.fill('姓名', '罗永强')
  await app.doubleTap('提交')
  await app.sees('认证成功!请重新登录')
  await app.tap('确定')
  await app.shows('pages/Login/index')

  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
  await app.tap('登录')
  await app.shows(booking)
  expect(app.value('预约重量')).toBe('8.0000')

  const member = findMember('13800000008')!
  expect(member).toMatchObject({ proveType: CERTIFIED.asPerson, name: '罗永强', cardNumber: '320586198507142317' })
  expect(account.name).toBe('罗永强')
  const home = { bwProvince: '上海市', provinceCode: '3100', bwCity: '', bwArea: '浦东新区', bwJd: '锦澄镇', bwJdCode: '310115005', contactAddress: '澄浦路12号' }
  expect(personOf(member)).toMatchObject({ ...home, cardEndTime: '2039-05-20' })
  expect(app.sent.filter((name) => name === 'personal_certify')).toHaveLength(2)
})

test('an employee who logs out in another tab while his certification brings him a new session stays logged out', async () => {
  const app = await startApp()
  const { findMember } = await import('../../../server/members')
  findMember('13800000008')!.registerProveType = MEMBER.employee
  await app.logIn('13800000008')
  await app.open('pages/Home/PersonAuth')
  await app.tap('我已阅读并同意遵守')
  await photograph(app, ...identity)
  await fillHome(app)
  await app.fill('验证码', await app.smsCode())
  const answer = app.hold('user_refresh_login')
  await app.tap('提交')
  await app.until(() => expect(app.sent).toContain('user_refresh_login'))
  localStorage.clear()
  answer()
  await app.shows('pages/Login/index')
  expect(localStorage.getItem('token')).toBeNull()
})

test('a new manager goes on to his company, though no new session comes', async () => {
  const app = await startApp()
  const { findMember } = await import('../../../server/members')
  findMember('13800000008')!.registerProveType = MEMBER.manager
  await app.logIn('13800000008')
  app.disturb('user_refresh_login')
  await app.open('pages/Home/PersonAuth')
  await photograph(app, ...identity)
  await fillHome(app)
  await app.tap('我已阅读并同意遵守')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('网络错误')
  app.disturb('user_refresh_login', { code: 200, data: null })
  await app.tap('提交')
  await app.tap('确定')
  await app.shows('pages/Home/BusinessAuth')
  expect(app.sent.filter((name) => name === 'personal_certify')).toHaveLength(1)
  await app.sees('会员角色')
})

test('who had no reply to his certification has a new session once he has sent it again', async () => {
  const app = await startApp('13800000008')
  await app.open('pages/Home/PersonAuth')
  await photograph(app, ...identity)
  await fillHome(app)
  await app.fill('验证码', await app.smsCode())
  await app.tap('我已阅读并同意遵守')
  app.lose('personal_certify')
  await app.tap('提交')
  await app.sees('网络错误')
  await app.tap('提交')
  await app.sees('可能已经成功')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('再次提交')
  await app.sees('认证成功!请重新登录')
})

test('who has an account changes it once the bank has told of it, and keeps the address that it knows nothing of', async () => {
  const app = await startApp('13800000007')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  const { bwProvince, bwCity, bwArea, bwJd, bwJdCode, ...told } = personOf(findMember('13800000007')!)
  app.disturb('personal_bank_detail', { code: 200, data: null })
  await app.open('pages/Home/PersonAuthChange', { ifOpen: true })
  await app.sees('暂无数据')
  app.back()
  // An occupation that its list doesn't name.
  app.disturb('personal_bank_detail', { code: 200, data: { ...told, job: '99' } })
  await app.open('pages/Home/PersonAuthChange', { ifOpen: true })
  await app.fill('工作单位', '澄浦废钢收购站')
  await app.fill('验证码', await app.smsCode())
  await app.tap('我已阅读并同意遵守')
  await app.tap('提交')
  await app.shows('pages/Home/My')
  await app.pass(9000)
  const kept = { bwProvince, bwCity, bwArea, bwJd, bwJdCode }
  expect(personOf(findMember('13800000007')!)).toMatchObject({ ...kept, job: '99', workunit: '澄浦废钢收购站' })
})

test.each([
  ['13800000007', 'personal_detail', 'pages/Home/PersonAuth'],
  ['13800000005', 'company_detail', 'pages/Home/BusinessAuth'],
] as const)('who is certified waits for what he has told, and does not begin anew: %s', async (mobile, question, page) => {
  const app = await startApp(mobile)
  const mend = app.disturb(question, { code: 500, mess: '系统繁忙' })
  await app.open(page)
  await app.sees('加载失败，点击重试')
  mend()
  await app.tap('加载失败，点击重试')
  await app.sees('提交')
})

test.each([
  ['13800000008', 'personal_detail', 'pages/Home/PersonAuth', '上传身份证'],
  ['13800000010', 'company_detail', 'pages/Home/BusinessAuth', '会员角色'],
  ['13800000010', 'company_detail', 'pages/Home/BusinessInfo', '企业名称'],
] as const)('who is refused for want of a certification gets it there: %s, %s, %s', async (mobile, question, page, begins) => {
  const app = await startApp(mobile)
  app.disturb(question, { code: 403, mess: '请先完成认证' })
  await app.open(page)
  await app.sees(begins)
})

test.each([
  ['refuses to tell', { code: 500, mess: '系统繁忙' }],
  ['tells nothing', { code: 200, data: null }],
])('a certified person opens his first account where the server %s of him', async (_, reply) => {
  const app = await startApp('13800000011')
  app.disturb('personal_detail', reply)
  await app.open('pages/Home/PersonAuth', { ifOpen: true })
  await photograph(app, ...identity)
  await app.tap('下一步')
  await app.sees('银行卡号')
})

test('a certified person of whom the server tells only later is renamed by nobody, and loses nothing that is stored', async () => {
  const app = await startApp('13800000011')
  const mend = app.disturb('personal_detail', { code: 500, mess: '系统繁忙' })
  await app.open('pages/Home/PersonAuth', { ifOpen: true })
  await photograph(app, ...identity)
  mend()
  await app.tap('下一步')
  await app.sees('内容已变更')
  await app.tap('确定')
  for (const name of ['姓名', '身份证号']) expect((await app.type(name, app.value(name))).readOnly).toBe(true)
  await app.tap('下一步')
  await app.sees('银行卡号')
  expect(app.bodies.personal_certify_pre).toContain('茅澄路215号')
})

test.each([
  ['pages/Home/PersonAuth', ['详细地址', '码头路12号'], ['cardEndTime', '2039-04-12'], 'personal_certify'],
  ['pages/Home/PersonAuthChange', ['工作单位', '码头'], ['workaddress', '码头路12号'], 'personal_certify_lf'],
] as const)('%s: what was stored meanwhile is read, and goes out with what was typed', async (page, [label, typed], [field, stored], command) => {
  const app = await startApp('13800000007')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  await app.open(page)
  await app.fill(label, typed)
  if (command === 'personal_certify_lf') await app.fill('验证码', await app.smsCode())
  await app.tap('我已阅读并同意遵守')
  personOf(findMember('13800000007')!)[field] = stored
  await app.tap('提交')
  await app.sees(stored)
  expect(app.sent).not.toContain(command)
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('个人信息变更提交成功')
  for (const text of [typed, stored]) expect(app.bodies[command]).toContain(text)
})

test('a photo that reads the number otherwise leaves the code good that was sent before', async () => {
  const app = await startApp('13800000008')
  await app.open('pages/Home/PersonAuth')
  await app.fill('姓名', '罗永强')
  await app.fill('身份证号', '32058619850714231x')
  await app.fill('验证码', await app.smsCode())
  await photograph(app, ...identity)
  await fillHome(app)
  await app.tap('我已阅读并同意遵守')
  await app.tap('提交')
  await app.sees('认证成功')
})

test('who is new is asked for a code, however the server writes that he is', async () => {
  const app = await startApp('13800000008')
  app.disturb('personal_detail', { code: 200, data: { isUpdate: '0' } })
  await app.open('pages/Home/PersonAuth')
  await app.sees('获取验证码')
})

test('a photo on which nothing could be read leaves the name that was typed', async () => {
  const app = await startApp('13800000008')
  await app.open('pages/Home/PersonAuth')
  await app.fill('姓名', '罗永强')
  app.disturb('idCardOcr' as 'attachment', { code: 200 })
  await photograph(app, '身份证人像面')
  await app.tap('查看身份证人像面')
  expect(app.value('姓名')).toBe('罗永强')
})

test('another province empties the address below it', async () => {
  const app = await startApp('13800000007')
  await app.open('pages/Home/PersonAuth')
  await app.sees('苏州市吴中区')
  await app.choose('苏州市吴中区', '无锡市', '惠山区', '确定')
  await app.choose('所属地区', '北京市')
  await app.lacks('惠山区')
  expect(app.value('详细地址')).toBe('')
  await app.tap('请选择所属街道')
  await app.sees('请先选择地区')
})

test('a stored district that the division no longer has still offers its streets', async () => {
  const app = await startApp('13800000007')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  Object.assign(personOf(findMember('13800000007')!), { bwArea: '吴县', bwJd: '' })
  await app.open('pages/Home/PersonAuth')
  await app.sees('苏州市吴县')
  await app.choose('所属街道', '锦澄镇')
  expect(app.bodies.get_bw_jd).not.toContain('adDivisionCode')
})

test('who searches for a street that is not there reads so, and not that the streets could not be had', async () => {
  const app = await startApp('13800000007')
  await app.open('pages/Home/PersonAuth')
  await app.sees('苏州市吴中区')
  await app.tap('所属街道')
  await app.sees('胥口镇')
  await app.fill('搜索所属街道', '枫桥')
  await app.sees('暂无数据')
})

test('who has an account prepared, but an identity card that has run out, shows a new one first', async () => {
  const app = await startApp('13800000011')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  Object.assign(personOf(findMember('13800000011')!), { preOpenStatus: 2, cardStartTime: '2020-01-02', cardEndTime: '2020-01-01' })
  await app.open('pages/Home/PersonAuth', { ifOpen: true })
  await app.tap('2020-01-02')
  await app.tap('确认')
  await app.sees('失效日期需大于生效日期')
  await app.sees('2020-01-01')
  await app.tap('下一步')
  await app.tap('删除身份证国徽面')
  await photograph(app, '身份证国徽面')
  await app.tap('下一步')
  await app.sees('银行卡号')
})

test('who is asked to wait for the bank goes on once it is ready', async () => {
  const app = await startApp('13800000011')
  const { findMember } = await import('../../../server/members')
  const { personOf } = await import('../../../server/certifications')
  const person = personOf(findMember('13800000011')!)
  person.preOpenStatus = 1
  await app.open('pages/Home/PersonAuth', { ifOpen: true })
  await app.tap('下一步')
  await app.sees('预开通中，请稍后...')
  person.preOpenStatus = 2
  await app.tap('下一步')
  await app.sees('银行卡号')
})

test('a certified person opens his account at the bank in two steps, and changes it later', async () => {
  const app = await startApp('13800000011')
  const { findMember } = await import('../../../server/members')
  const { accountOf } = await import('../../../server/bank')
  const member = findMember('13800000011')!
  await app.open('pages/Home/PersonAuth', { ifOpen: true })
  await app.doubleTap('下一步')
  await app.sees('账户信息')
  expect(app.sent.filter((name) => name === 'personal_certify_pre')).toHaveLength(1)
  await app.fill('银行卡号', '6225880012345678')
  await app.until(() => expect(app.value('所属银行')).toBe('招商银行'))
  await app.choose('行业类别', '制造业')
  await app.tap('我已阅读并同意遵守')
  await app.fill('预留手机号', '13800000011')
  await app.tap('提交')
  await app.sees('所属行业不能为空')
  await app.choose('所属行业', '金属废料和碎屑加工处理')
  const code = await app.smsCode()
  await app.fill('验证码', code)
  app.reload()
  expect(sessionStorage.getItem('draft')).not.toContain(code)
  await app.doubleTap('提交')
  await app.sees('会员可至认证审核查询页面查看变更结果')
  await app.shows('pages/Home/My')
  expect(accountOf(member)).toMatchObject({ bankName: '招商银行', bankCardNo: '6225880012345678', reserveMobile: '13800000011' })
  expect(accountOf(member).bankUserId).toBeTruthy()

  await app.open('pages/Home/PersonAuthChange', { ifOpen: true })
  await app.sees('金属废料和碎屑加工处理')
  await app.fill('单位电话', '051266668888')
  await app.tap('我已阅读并同意遵守')
  await app.tap('提交')
  await app.sees('单位电话格式不正确')
  await app.fill('单位电话', '13912345678')
  await app.fill('验证码', await app.smsCode())
  await app.tap('提交')
  await app.shows('pages/Home/My')

  await app.open('pages/Home/AuthList')
  await app.until(() => expect(app.rows()[0]).toMatch(/会员账户变更.*审批中/))
  await app.pass(9000)
  await app.back()
  await app.open('pages/Home/AuthList')
  await app.until(() => expect(app.rows()[0]).toMatch(/会员账户变更.*审批通过/))
})

test('applications of two kinds may bear one number, or none', async () => {
  const app = await startApp('13800000007')
  const application = { approvalStatus: '审批中', proveStartTime: null, approvalOpinion: null, summaryInfo: null }
  const kinds = { 个人认证: 7, 会员账户变更: 7, 个人信息变更: undefined, 企业认证: undefined }
  app.disturb('approval_list', { code: 200, data: { list: Object.entries(kinds).map(([authType, id]) => ({ ...application, authType, id })) } })
  await app.open('pages/Home/AuthList')
  await app.until(() => expect(app.rows()).toHaveLength(4))
})
