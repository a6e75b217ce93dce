import type { Directive } from 'vue'
import { copyText } from '@/platform/open'
import { toast } from '@/shell/feedback'

const HOLD = 500

/** A finger is never quite still. */
const TREMBLE = 10

async function copy(text: string): Promise<void> {
  try {
    await copyText(text)
    toast('已复制')
  } catch {
    toast('复制失败')
  }
}

/** A long press copies the text; the empty text copies nothing. It is no tap, so that what lies around opens nothing. */
export const vCopies: Directive<HTMLElement, string> = {
  created(el, { value }) {
    el.dataset.copies = value
    let timer: ReturnType<typeof setTimeout> | undefined
    let copied = false
    let start = { x: 0, y: 0 }
    const release = () => clearTimeout(timer)

    el.addEventListener('pointerdown', (event) => {
      copied = false
      release()
      const text = el.dataset.copies
      if (!text) return
      // A text within a copied row is copied by itself.
      event.stopPropagation()
      start = { x: event.clientX, y: event.clientY }
      timer = setTimeout(() => {
        copied = true
        void copy(text)
      }, HOLD)
    })
    el.addEventListener('pointermove', ({ clientX, clientY }) => {
      if (Math.hypot(clientX - start.x, clientY - start.y) > TREMBLE) release()
    })
    for (const end of ['pointerup', 'pointercancel', 'pointerleave']) el.addEventListener(end, release)
    // The phone's own menu for a long press would take the finger away.
    el.addEventListener('contextmenu', (event) => el.dataset.copies && event.preventDefault())
    el.addEventListener('click', (event) => copied && event.stopPropagation(), true)
  },
  updated(el, { value }) {
    el.dataset.copies = value
  },
}
