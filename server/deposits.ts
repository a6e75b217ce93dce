// Deposits of good faith: they vouch for a shop, for what is on the market and for freight to be carried, until that is over.
import { accountOf, move, movements, placeOf, type Owner } from './bank'
import { Refusal } from './handler'
import { sendToAll, type News } from './inbox'
import { total } from './records'

/** Yuan that are held for what the bank files under this code; a shop has none. */
export const depositFor = (owner: Owner, code: string): number =>
  total(
    movements.filter(({ relationCode, from, to }) => relationCode === code && [from, to].some((place) => place?.purse === 'faith' && place.account === accountOf(owner))),
    ({ to, amount }) => (to?.purse === 'faith' ? amount : -amount),
  )

/** Nothing is vouched for with another sum than is due. */
export function demandDue(amount: number, due: number): void {
  if (Math.round(amount * 100) !== Math.round(due * 100)) throw new Refusal('待缴金额已变更，请刷新后重试')
}

export function putUp(owner: Owner, amount: number, code: string): void {
  if (amount > 0) move(40, amount, placeOf(owner, 'usable'), placeOf(owner, 'faith'), code)
}

/** All of it comes back, and its owner's people with one of these menus read what for. */
export function release(owner: Owner, code: string, menus: readonly string[], newsOf: (amount: number) => News): void {
  const amount = depositFor(owner, code)
  if (amount <= 0) return
  move(41, amount, placeOf(owner, 'faith'), placeOf(owner, 'usable'), code)
  sendToAll(owner, menus, { orderType: -1, ...newsOf(amount) })
}
