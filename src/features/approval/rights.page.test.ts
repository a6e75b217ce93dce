/*
 * Opens two pages as an employee who lacks their menus, and expects the refusal both as a passing
 * message and in place of the content, with no retry.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const FORBIDDEN = '您的公司未分配此权限给您,请联系您公司管理员'

test.each(['pages/Home/auditStarShop', 'pages/sellerCenter/shopManage/accountInfo'] as const)(
  'an employee without the menu of %s is told that he lacks it, reads it there, and is offered no retry',
  async (path) => {
    const app = await startApp('13800000006')
    await app.open(path)
    await app.until(() => expect(app.text('[role=status]')).toBe(FORBIDDEN))
    await app.until(() => expect(app.text('.empty-view')).toBe(FORBIDDEN))
    expect(document.body.textContent).not.toContain('点击重试')
  },
)
