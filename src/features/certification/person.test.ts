import { expect, it, vi } from 'vitest'
import { changeChecks, hasProof, openingChecks, personForm, proofChecks, type PersonForm } from './person'
import { firstFailure } from '@/composables/useSubmit'

vi.useFakeTimers({ now: new Date(2026, 4, 20, 10) })

const file = { id: 1, name: '', path: '' }
const names = { jobName: '其他', industrycategoryName: '制造业', industrycodeName: '炼钢' }
const filled: PersonForm = {
  ...personForm({}),
  front: file,
  back: file,
  face: file,
  name: '罗永强',
  cardNumber: '32058619850714231x',
  cardStartTime: '2006-05-20',
  home: { province: '江苏省', provinceCode: '3200', city: '', area: '张家港市', street: '锦澄镇', streetCode: '', address: '码头路12号' },
  bankCardNo: '6225880012345678',
  bankName: '招商银行',
  reserveMobile: '13800000011',
  worktelephone: '13800000011',
  job: '0',
  province: '江苏省',
  workunit: '码头',
  workaddress: '码头',
  zipcode: '215600',
  mailbox: 'luo.yq@example.com',
  code: '123456',
}

it.each([
  [{}, ''],
  [{ cardEndTime: '2026-05-20' }, ''],
  [{ cardEndTime: '2026-05-19' }, '身份证已过期，请重新上传'],
  [{ cardStartTime: '2026-05-22', cardEndTime: '2026-05-21' }, '失效日期需大于生效日期'],
  [{ cardNumber: '320586198513142317' }, '身份证号不正确'],
  [{ back: null }, '请上传身份证照片正反面'],
  [{ code: '12345' }, '验证码不正确'],
])('a proof with %j: "%s"', (change, failure) => expect(firstFailure(proofChecks({ ...filled, ...change }, true))).toBe(failure))

it.each([
  [{}, ''],
  // Some cities stand in no province.
  [{ province: '', city: '上海市' }, ''],
  [{ province: '' }, '所在地区不能为空'],
  [{ bankName: '招商银行（总行）' }, '所属银行不正确'],
  [{ worktelephone: '051266668888' }, '单位电话格式不正确'],
  [{ zipcode: '21560' }, '邮编格式不正确'],
  [{ mailbox: 'luo@example' }, '邮箱格式不正确'],
  [{ home: { ...filled.home, address: '' } }, '详细地址不能为空'],
])('an account with %j: "%s"', (change, failure) => expect(firstFailure(openingChecks({ ...filled, ...change }, names, {}))).toBe(failure))

it.each([
  [[true, 1, '1', 'Y'], true],
  [[false, 0, '0', 'N', '', null, undefined], false],
])('of %j, a person is certified: %s', (flags, then) => expect(flags.map((isUpdate) => hasProof({ isUpdate }))).toEqual(flags.map(() => then)))

it('a change asks for the address before the photos, and for names that the bank knows', () => {
  const noAddress = { ...filled, face: null, home: { ...filled.home, address: '' } }
  expect(firstFailure(changeChecks(noAddress, names, {}))).toBe('联系地址不能为空')
  expect(firstFailure(changeChecks(filled, { ...names, industrycodeName: '' }, {}))).toBe('所属行业不能为空')
  // The card of an account can't be changed there.
  expect(firstFailure(changeChecks({ ...filled, bankName: '招商银行（总行）' }, names, { isLfUpdate: 1 }))).toBe('')
})
