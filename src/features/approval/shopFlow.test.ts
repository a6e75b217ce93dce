/*
 * Checks how a request and its JSON content become the lines of a card, for each kind and for
 * content that cannot be read.
 */
import { expect, it } from 'vitest'
import { readShopFlow } from './shopFlow'

/**
 * 瑞丰 is the company of the request itself; the content's 沙澄 replaces it for kind 0 alone.
 */
const request = { id: 5, auditStatus: 0, createTime: 0, flowCompanyName: '瑞丰', content: null }
const breach = { orderCode: 'DD1', breachCompanyName: '老周', exeAmount: 12999.5 }

it.each([
  [0, { flowCompanyName: '沙澄', applyUser: '吴启明', applyUserMobile: '138' }, '沙澄', '申请用户：吴启明 用户手机号：138 关联企业：沙澄'],
  [1, { ...breach, breachType: '其他', breachReson: '少发 3 吨' }, '瑞丰', '订单编号：DD1 违约方：老周 违约执行金额：12,999.50元 违约类型：其他 违约原因：少发 3 吨'],
  [3, { ...breach, exeAmount: null, breachType: '' }, '瑞丰', '运单编号：DD1 违约方：老周 违约执行金额：0.00元'],
  [2, breach, '瑞丰', ''],
  [9, breach, '瑞丰', ''],
])('a request of kind %i tells what belongs to it', (auditType, details, company, lines) => {
  const flow = readShopFlow({ ...request, auditType, content: JSON.stringify(details) })
  expect(flow.company).toBe(company)
  // The first two lines, kind and time, are the same for all and are cut off. Kinds 2 and 9 then
  // have nothing left.
  expect(
    flow.lines
      .slice(2)
      .map((line) => line.join(''))
      .join(' '),
  ).toBe(lines)
})

// Missing, empty, cut short, and valid JSON that is no object.
it.each([null, '', '{broken', 'null'])('a request with the content %j can still be decided', (content) => {
  expect(readShopFlow({ ...request, auditType: 0, content })).toMatchObject({ id: 5, company: '瑞丰', status: '待审批' })
})
