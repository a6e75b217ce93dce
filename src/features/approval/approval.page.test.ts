/*
 * Checks the page of approvals from the user's side: what an employee without the right is told,
 * and that a decision hits one request and no other. The second test changes the server's requests
 * before the page is opened.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'
import { AUDIT, REVIEW } from '@/util/statuses'

const FORBIDDEN = '您的公司未分配此权限给您,请联系您公司管理员'

test.each(['pages/Home/auditStarShop', 'pages/sellerCenter/shopManage/accountInfo'] as const)(
  'an employee without the menu of %s is told that he lacks it, reads it there, and is offered no retry',
  async (path) => {
    const app = await startApp('13800000006')
    await app.open(path)
    await app.until(() => expect(app.text('[role=status]')).toBe(FORBIDDEN))
    await app.until(() => expect(app.text('.empty-view')).toBe(FORBIDDEN))
    // A retry would be refused in the same way.
    expect(document.body.textContent).not.toContain('点击重试')
  },
)

test('requests of two kinds may bear one number: both show, and each is decided on by itself', async () => {
  const app = await startApp('13800000001')
  const { approvals } = await import('../../../server/approvals')
  const open = approvals.filter(({ companyId, auditStatus }) => companyId === 101 && auditStatus === REVIEW.open)
  // With one id for all, neither the list nor the decision can tell them apart without the kind.
  for (const request of open) request.id = 1
  await app.open('pages/Home/auditStarShop')
  await app.until(() => expect(app.rows()).toHaveLength(open.length))
  await app.tap('驳回', '店铺诚信金解冻申请')
  await app.tap('确定')
  await app.sees('驳回成功')
  // Matches an array of exactly one, so the others must still be open.
  expect(open.filter(({ auditStatus }) => auditStatus !== REVIEW.open)).toMatchObject([{ auditType: AUDIT.depositReturn }])
})
