// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { bidsToChoose, commonActions, sessionActions } from './steps'
import { purchase, sale } from './sides'

const row = { id: 7, auctionSessionCode: 'JP7', showResubmit: 'N' }
const draft = '查看 场次提交 场次变更 删除场次'

/** To a company that trades; to an auction company of its own, and of what was entrusted to it. */
test.each<[typeof sale | typeof purchase, number, string, string, string]>([
  [sale, 0, draft, draft, draft],
  [sale, 1, '查看 撤销提交', '查看 撤销提交', '查看'],
  [sale, 41, '查看 撤销提交', '查看 撤销提交', '查看 审核'],
  [sale, 21, '查看 撤销变更', '查看 撤销变更', '查看'],
  [sale, 31, '查看 撤销终止', '查看 撤销终止', '查看'],
  [sale, 42, '查看 申请终止 发起签署', '查看 申请终止 发起签署', '查看 发起签署'],
  [sale, 43, '查看 申请终止', '查看 申请终止', '查看'],
  [sale, 22, '查看 申请终止', '查看 申请终止', '查看'],
  [sale, 2, '查看 申请终止', '查看 申请终止', '查看'],
  [sale, 3, '查看', '查看', '查看'],
  [sale, 81, '查看', '查看', '查看'],
  [purchase, 0, draft, draft, draft],
  [purchase, 1, '查看 撤销提交', '查看 撤销提交', '查看'],
  [purchase, 41, '查看', '查看', '查看'],
  [purchase, 31, '查看 撤销终止', '查看 撤销终止', '查看'],
  [purchase, 22, '查看 申请终止', '查看 申请终止', '查看'],
  [purchase, 42, '查看', '查看', '查看'],
  [purchase, 81, '查看 场次评定', '查看 场次评定', '查看 场次评定'],
])('side %#: a session at %i', (side, status, ...expected) => {
  const actions = (
    [
      [false, 1],
      [true, 1],
      [true, 0],
    ] as const
  ).map(([isAuctionCompany, sessionSource]) => sessionActions(side, { ...row, status, sessionSource }, isAuctionCompany).join(' '))
  expect(actions).toEqual(expected)
})

test('what nobody bought is offered again only where the server allows it', () => {
  const at = (showResubmit: string) => sessionActions(sale, { ...row, status: 9, sessionSource: 1, showResubmit }, false)
  expect([at('Y'), at('N')]).toEqual([['查看', '重新发起'], ['查看']])
})

test('a session that is listed among drafts or coming ones is dealt with as one of them, whatever its own status says', () => {
  const among = (...listed: number[]) => sessionActions(sale, { ...row, status: -1, sessionSource: 1 }, false, listed).join(' ')
  expect([among(0), among(2), among(42, 43), among(3, 5)]).toEqual([draft, '查看 申请终止', '查看 申请终止', '查看'])
})

test("as long as nobody knows who the user is, he takes back nothing that may be his client's", () => {
  expect(commonActions(sale, { ...row, status: 41, sessionSource: 0 })).toEqual(['查看'])
})

test('a tender is decided by the bids for its first dish alone', () => {
  const dish = (...ids: number[]) => ({ auctionDishWinBidList: ids.map((id) => ({ id })) })
  const chosenFrom = [[dish(2, 3), dish(4)], [dish(), dish(4)], []].map((list) => bidsToChoose({ auctionDishList: list as never }))
  expect(chosenFrom).toEqual([[{ id: 2 }, { id: 3 }], [], []])
})
