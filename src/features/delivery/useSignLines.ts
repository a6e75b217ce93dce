import { watch } from 'vue'
import { addBase, addRow, goneWith, hasLesser, type SignLine, type SignLines } from './signLines'
import { merge, snapshot } from '@/composables/merge'
import { useRows, type Rows } from '@/composables/useRows'
import { firstTaps } from '@/shell/taps'
import { patch } from '@/util/fields'

/** The lines of a receipt as rows of a form: those of the bill, and what the first one is divided into. */
export function useSignLines() {
  const main = useRows<SignLine>()
  const parts = useRows<SignLine>()
  const { remove } = parts
  const lines = (): SignLines => ({ main: main.list, parts: parts.list })
  const divide = firstTaps()

  patch(parts, {
    add: () => divide(() => addRow(lines(), hasLesser(parts.list) ? parts.list.at(-1) : undefined)),
    copy: (row) => addRow(lines(), row),
    remove: (row) => remove(...goneWith(parts.list, row!)),
  } satisfies Partial<Rows<SignLine>>)

  // The parts go with their line.
  watch(
    () => main.list[0],
    () => (parts.list = []),
    { flush: 'sync' },
  )

  /** What they have of it, and nobody has typed over, is as new as the line. */
  function follow(before: readonly SignLine[], now: readonly SignLine[]): void {
    const was = before.find(({ id }) => id === parts.list[0]?.id)
    const line = now.find(({ id }) => id === main.list[0]?.id)
    if (was && line) parts.list.forEach((part) => merge(part, snapshot(was), line))
  }

  return { main, parts, lines, follow, takeOutLesser: () => divide(() => addBase(lines())) }
}
