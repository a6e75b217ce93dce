import { expect, test } from 'vitest'
import { startApp } from '../../../../tests/memory'
import { paymentDue } from '@/features/payment/due'
import { give } from '@/shell/stack'

const photo = (name: string) => new File([name], `${name}.jpg`, { type: 'image/jpeg' })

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
