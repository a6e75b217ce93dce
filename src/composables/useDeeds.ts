// What the buttons on the cards of a list do: most open a page, the others are a command after a question.
import type { Judged } from './reading'
import { useSubmit } from './useSubmit'
import { toast, withMask } from '@/shell/feedback'
import { openPage, type PageTarget } from '@/shell/stack'

/** `Of` is what it is done to: the record, and where it matters the side. */
export interface Opening<Of extends unknown[]> {
  page: (...of: Of) => PageTarget
  /** Sent first; it may refuse. */
  check?: (...of: Of) => Promise<unknown>
}

export interface Decision<Of extends unknown[]> {
  /** Without a question, the tap itself is enough. */
  ask?: string | ((...of: Of) => string)
  /** What the card tells and the command doesn't carry: it has to be true still. */
  judged?: (...of: Of) => Judged<unknown>
  send: (...of: Of) => Promise<unknown>
  /** Said while it is sent; null for nothing. */
  mask?: string | null
  /** What is said then, or what follows from the reply. */
  done: string | ((reply: never, ...of: Of) => unknown)
}

export type Deed<Of extends unknown[]> = Opening<Of> | Decision<Of>

/** A deed as a button. */
export type Step<Of extends unknown[]> = Deed<Of> & { label: string }

/** What a side can do, in the order in which the buttons stand on a card. */
export type StepTable<Of extends unknown[], Seen extends unknown[] = Of> = readonly (readonly [
  label: string,
  shows: (...seen: Seen) => boolean,
  does: Deed<Of>,
])[]

// When a step shows

/** The server's flag allows it. */
export const may =
  <Flag extends string>(flag: Flag) =>
  (record: { readonly [Field in Flag]?: unknown }): boolean =>
    record[flag] === 'Y'

/** Names the statuses of a record, which has their codes in the field. */
export const statusTest =
  <Status extends string, Field extends string>(codes: Readonly<Record<Status, number>>, field: Field) =>
  (...statuses: Status[]) =>
  (record: { readonly [Key in Field]?: number | null }): boolean =>
    statuses.some((status) => codes[status] === record[field])

export const allOf =
  <Seen extends unknown[]>(...tests: ((...seen: Seen) => boolean)[]) =>
  (...seen: Seen): boolean =>
    tests.every((test) => test(...seen))

/** The steps that show now. */
export const stepsIn = <Of extends unknown[], Seen extends unknown[]>(table: StepTable<Of, Seen>, ...seen: Seen): Step<Of>[] =>
  table.flatMap(([label, shows, deed]) => (shows(...seen) ? { label, ...deed } : []))

/** One at a time. `refresh` shows what came of it, whatever that is: without a reply, or refused, it may be done already. */
export function useDeeds(refresh: () => Promise<unknown>) {
  const { submit, check, carryOut } = useSubmit(null)

  function showAnew(failure: unknown): never {
    void refresh()
    throw failure
  }

  return <Of extends unknown[]>(deed: Deed<Of>, ...of: Of): Promise<void> =>
    submit(async () => {
      if ('page' in deed) {
        if (deed.check) await check(withMask(deed.check(...of)))
        return openPage(...deed.page(...of))
      }
      const { ask, judged, send, mask = '正在处理...', done } = deed
      const reply = await carryOut({
        ask: typeof ask === 'function' ? ask(...of) : ask,
        judged: judged?.(...of),
        send: () => send(...of).catch(showAnew),
        mask,
      })
      await (typeof done === 'string' ? toast(done) : done(reply as never, ...of))
      await refresh()
    })
}
