import { addBase, addRow, goneWith, hasLesser, type SignLine, type SignLines } from './signLines'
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

  return { main, parts, lines, takeOutLesser: () => divide(() => addBase(lines())) }
}
