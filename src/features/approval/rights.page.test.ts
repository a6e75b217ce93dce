import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const FORBIDDEN = '您的公司未分配此权限给您,请联系您公司管理员'

test.each(['pages/Home/auditStarShop', 'pages/sellerCenter/shopManage/accountInfo'] as const)(
  'an employee without the menu of %s reads there, once, that he lacks it, and is offered no retry',
  async (path) => {
    const app = await startApp('13800000006')
    await app.open(path)
    await app.sees(FORBIDDEN)
    expect(document.querySelector('.empty-view')?.textContent).toContain(FORBIDDEN)
    expect(document.body.textContent).not.toContain('点击重试')
    await app.pass(100)
    expect(app.text().split(FORBIDDEN)).toHaveLength(2)
  },
)
