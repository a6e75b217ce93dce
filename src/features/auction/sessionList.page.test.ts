import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('a seller submits a session after its deposit, and takes the submission back', async () => {
  const app = await startApp('13800000002')
  const [{ sessions }] = await Promise.all([import('../../../server/auctions'), import('../../../server/auction/seeds')])
  const own = (status: number) => sessions.find((session) => session.auctionSessionType === 0 && session.owner.companyId === 102 && session.status === status)!
  const draft = own(0)
  await app.open('pages/sellerCenter/auctionManage/index')
  const failed = app.disturb('publish_auction_session')
  await app.tap('场次提交', draft.terms.auctionSessionName)
  await app.doubleTap('确定')
  await app.sees('网络错误')
  failed()
  draft.deposit = 2000
  await app.tap('场次提交', draft.terms.auctionSessionName)
  await app.sees('是否确认场次提交？')
  await app.tap('确定')
  await app.sees('场次提交成功')
  await app.lacks(draft.terms.auctionSessionName)

  await app.tap('审核中')
  await app.tap('撤销提交', draft.terms.auctionSessionName)
  await app.tap('确定')
  await app.sees('撤销提交成功')
  expect(draft.status).toBe(0)
})
