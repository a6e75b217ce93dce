// Reads the tables that say what either side of a trade may do: for the flags of its buttons, and for the right to its commands.
import { Refusal } from './handler'

export interface Rule<Trade, Status extends number> {
  /** Every status without them. */
  statuses?: readonly Status[]
  /** Either side without one. */
  side?: 0 | 1
  /** The locks that do not hinder it. */
  locks?: readonly number[]
  when?: (trade: Trade, side: 0 | 1) => boolean
}

interface Trade<Of, Status> {
  /** "订单", as refusals name it. */
  name: string
  standing: (trade: Of) => { status: Status; lock: number }
}

export function createRules<Flag extends string, Of, Status extends number>(rules: Record<Flag, Rule<Of, Status>>, { name, standing }: Trade<Of, Status>) {
  function allows({ statuses, side: only, locks, when }: Rule<Of, Status>, trade: Of, side: 0 | 1): boolean {
    const { status, lock } = standing(trade)
    return (lock === 0 || (locks?.includes(lock) ?? false)) && (statuses?.includes(status) ?? true) && (only ?? side) === side && (when?.(trade, side) ?? true)
  }

  return {
    flagsOf: (trade: Of, side: 0 | 1) =>
      Object.fromEntries(Object.entries<Rule<Of, Status>>(rules).map(([flag, rule]) => [flag, allows(rule, trade, side) ? 'Y' : 'N'])) as Record<Flag, 'Y' | 'N'>,

    /** Refuses what the side's button would not offer, or what a rule without a button doesn't allow. */
    demand(trade: Of, side: 0 | 1, wanted: Flag | Rule<Of, Status>): void {
      if (allows(typeof wanted === 'string' ? rules[wanted] : wanted, trade, side)) return
      throw new Refusal(standing(trade).lock ? `${name}已锁定，不可执行此操作` : `${name}状态已变更，请刷新后重试`)
    },
  }
}
