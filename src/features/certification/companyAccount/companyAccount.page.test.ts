import { expect, test } from 'vitest'
import { photo, startApp } from '../../../../tests/memory'
import { paymentDue } from '@/features/payment/due'
import { give } from '@/shell/stack'

test('a company tells the bank of a second shareholder, and the bank takes a moment to agree', async () => {
  const app = await startApp('13800000001')
  const [{ findMember }, { bankRecordOf }] = await Promise.all([import('../../../../server/members'), import('../../../../server/companyAccounts')])
  const member = findMember('13800000001')!
  // For the sake of a payment, which nothing leads back to.
  const payment = 'pages/sellerCenter/shopManage/goodsCreditpayment'
  await app.open(payment, {}, give(paymentDue, { amt: 9_000_000_000, resourceCodeList: ['ZY1'] }))
  await app.tap('查看我的账户')
  await app.shows('pages/sellerCenter/shopManage/accountInfo')
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true, type: 'update', isIncome: 0 })
  await app.tap('确定')
  await app.sees('再生物资回收与批发')
  await app.fill('银行账户', '')
  await app.tap('我已阅读并接受')
  await app.tap('提交')
  await app.sees('银行账户不能为空')
  await app.fill('银行账户', '6225880012345678')

  await app.tap('继续添加', '控股股东1')
  await app.tap('请选择', '控股股东2')
  await app.tap('企业')
  await app.tap('上传营业执照', '控股股东2')
  await app.sees('为避免提交信息被驳回，请确保上传文件为原件')
  await app.pick('确定', photo('执照'))
  await app.sees('江苏锦澄控股集团有限公司')
  await app.fill('持股比例', '41', '控股股东2')
  // Named by nobody's old name any more.
  await app.choose('隶属股东：', '周建国')
  await app.fill('验证码', '000000')
  await app.tap('提交')
  await app.sees('持股比例之和不得大于100%')
  await app.fill('持股比例', '40', '控股股东2')
  await app.fill('验证码', await app.smsCode())
  await app.doubleTap('提交')
  await app.sees('是否确认变更？')
  app.lose('company_certify_bank_modify')
  await app.doubleTap('确定')
  await app.sees('网络错误')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('可能已经成功')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('变更提交成功!')
  await app.shows(payment)
  expect(app.sent.filter((name) => name === 'company_certify_bank_modify')).toHaveLength(1)
  expect(bankRecordOf(member)).toMatchObject({ bankOpenStatus: 3 })
  await app.pass(20_000)
  expect(bankRecordOf(member)).toMatchObject({
    bankOpenStatus: 1,
    companyBankNo: '6225880012345678',
    shareholderslist: [{ id: expect.any(Number) }, { sharecardtype: '0', shareratio: '40' }],
  })
})

test('what is corrected after a lost reply goes out, and isn’t called stored', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true, type: 'update', isIncome: 0 })
  await app.tap('确定')
  await app.fill('验证码', await app.smsCode())
  await app.tap('我已阅读并接受')
  const send = async () => {
    await app.tap('提交')
    await app.tap('确定')
  }
  await app.fill('银行账户', '6225880012345678')
  app.lose('company_certify_bank_modify')
  await send()
  await app.sees('网络错误')
  await app.fill('银行账户', '6225880012345679')
  await send()
  await app.sees('可能已经成功')
  await app.tap('确定')
  await send()
  await app.until(() => expect(app.bodies.company_certify_bank_modify).toContain('6225880012345679'))
})

test('who thinks better of a change goes back to where he came from', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/sellerCenter/shopManage/accountInfo')
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true, type: 'update', isIncome: 0 })
  await app.tap('确定')
  await app.fill('银行账户', '6225880012345678')
  app.back()
  await app.tap('离开')
  await app.shows('pages/sellerCenter/shopManage/accountInfo')
})

test('a company of which the bank can tell nothing yet tells it all, and opens its account', async () => {
  const app = await startApp('13800000001')
  const [{ findMember }, { accountOf }, { bankRecordOf }] = await Promise.all([
    import('../../../../server/members'),
    import('../../../../server/bank'),
    import('../../../../server/companyAccounts'),
  ])
  const member = findMember('13800000001')!
  accountOf(member).bankUserId = null
  const { socialCreditCode } = bankRecordOf(member)!
  app.disturb('company_bank_detail', { code: 500, mess: '暂无账户信息' })
  await app.open('pages/Home/BusinessAuthSet', { ifOpen: true })
  await app.tap('确定')
  const photograph = async (name: string, near: string) => {
    await app.tap(name, near)
    await app.pick('确定', photo(name))
  }
  await photograph('上传营业执照', '基本信息')
  await app.fill('社会统一信用代码', socialCreditCode!)
  for (const side of ['上传身份证人像面', '上传身份证国徽面']) {
    await photograph(side, '法人信息')
    await photograph(side, '受益人信息')
  }
  await app.choose('股东类型：', '企业')
  await photograph('上传营业执照', '控股股东信息')
  for (const whose of ['注册', '经营', '法人', '受益人', '经办人']) {
    await app.choose(`${whose}所在地区：`, '江苏省', '苏州市', '吴中区', '确定')
    await app.fill(`${whose}详细地址`, '码头路12号')
  }
  await app.choose('开户行所在地：', '江苏省', '苏州市', '确定')
  const choices = {
    经营组织形式: '私营企业',
    是否小微企业: '是',
    行业类别: '批发和零售业',
    所属行业: '再生物资回收与批发',
    特殊经济区类型: '一般贸易区',
    年销售规模: '100万元以下',
    是否上市公司: '否',
    对公客户类型: '企业法人',
    受益所有人: '实际控制人',
    隶属股东: '江苏锦澄控股集团有限公司',
    银行名称: '招商银行',
  }
  for (const [field, choice] of Object.entries(choices)) await app.choose(`${field}：`, choice)
  const entries = {
    企业联系电话: '13800000001',
    企业邮政编码: '215100',
    法人联系方式: '13800000001',
    持股比例: '60',
    银行账户: '6225880012345678',
    分行名称: '苏州分行',
    支行名称: '园区支行',
    分支行行号: '308305000011',
    验证码: await app.smsCode(),
  }
  for (const [field, entry] of Object.entries(entries)) await app.fill(field, entry)
  await app.tap('我已阅读并接受')
  const mend = app.disturb('company_certify_bank_open')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('网络错误')
  mend()
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('开通提交成功!')
  await app.pass(20_000)
  expect(bankRecordOf(member)).toMatchObject({ bankUserId: expect.any(String), bankOpenStatus: 1, companyBankNo: '6225880012345678' })
})
