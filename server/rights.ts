// Who may do what, as far as it hangs on certification and on the menus that a company's manager gives its people.
import { CERTIFIED, MEMBER } from '../src/util/statuses'
import type { Member } from './accounts'
import { menusFor, type Tie } from './commandMenus'
import { Refusal } from './handler'
import { hasMenu, type Centre } from './menus'

/** A company's own people act for it once it is certified. */
const isCompanyUser = ({ registerProveType }: Member): boolean => registerProveType === MEMBER.manager || registerProveType === MEMBER.employee

/** Trading takes a certified person, and for a company's people the certified company. */
export function demandTrader(member: Member): void {
  if (member.proveType === CERTIFIED.no) throw new Refusal('请先完成认证', 403)
  if (isCompanyUser(member)) demandCompany(member)
}

/** What only certified companies do. */
export function demandCompany({ proveType }: Member): void {
  if (proveType === CERTIFIED.no) throw new Refusal('请先完成认证', 403)
  if (proveType !== CERTIFIED.asCompany) throw new Refusal('请先完成企业认证', 409)
}

/** A company's people lack what its manager has not given them; others, what only companies have. */
export function demandMenu(member: Member, menus: readonly string[], within?: readonly Centre[]): void {
  if (hasMenu(member, menus, within)) return
  demandCompany(member)
  throw new Refusal('没有操作权限', 403)
}

/** Who is doing something that takes one of these menus. */
let underWay: { member: Member; menus: readonly string[] } | null = null

/** Lets only those do it who have one of its menus. */
export function withMenus<Reply>(member: Member, { menus, centre }: Tie, act: () => Reply): Reply {
  demandMenu(member, menus, centre && [centre])
  const before = underWay
  underWay = { member, menus }
  try {
    return act()
  } finally {
    underWay = before
  }
}

export function withRights<Reply>(command: string, member: Member, carryOut: () => Reply): Reply {
  const tie = menusFor(command)
  if (tie === undefined) throw new Refusal(`命令 ${command} 还没有归到菜单`, 501)
  return tie ? withMenus(member, tie, carryOut) : carryOut()
}

/** Where both sides send the same command, the record tells in whose centre its menu has to stand. What the whole company keeps is no side's. */
export function demandCentre(member: Member, centre: 'buyerCenter' | 'sellerCenter'): void {
  if (underWay?.member === member) demandMenu(member, underWay.menus, [centre, 'baseManageCenter'])
}
