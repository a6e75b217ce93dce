/*
 * Drives the seller's list of sessions through the running app: a draft is submitted and leads to
 * the deposit page, then a submitted session is taken back. Each command is first disturbed and
 * then repeated undisturbed, so the page has to stay usable after the first answer. The end is
 * checked on the server's own session.
 */
import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp } from '../../../tests/memory'

test('a seller is asked for a deposit when he submits a session, and has it back with the submission', async () => {
  const app = await startApp('13800000002')
  const { findSession } = await import('../../../server/auctions')
  const [draft, submitted] = [findSession(SEEDED.draftSale), findSession(SEEDED.entrustedSale)]
  await app.open('pages/sellerCenter/auctionManage/index')
  // The command fails until the returned function is called.
  const failed = app.disturb('publish_auction_session')
  await app.tap('场次提交', draft.terms.auctionSessionName)
  await app.doubleTap('确定')
  await app.sees('网络错误')
  failed()
  await app.tap('场次提交', draft.terms.auctionSessionName)
  await app.sees('是否确认场次提交？')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/auctionManage/securityDepositpayment')
  app.back()

  await app.tap('审核中')
  // The sum is what comes back.
  const answer = app.disturb('auction_session_publish_revoke', { code: 200, mess: '保证金将退回', data: { amt: 500_000 } as never })
  await app.tap('撤销提交', submitted.terms.auctionSessionName)
  await app.tap('确定')
  await app.sees('保证金将退回')
  // The answer so far was made up and the server has changed nothing, so the same session can now
  // be revoked for real.
  answer()
  await app.tap('撤销提交', submitted.terms.auctionSessionName)
  await app.tap('确定')
  await app.sees('撤销提交成功')
  // findSession gave the server's object, so this shows what the command did there, not what the
  // page believes.
  expect(submitted).toMatchObject({ status: 0, payments: [{ state: 'returned' }] })
})
