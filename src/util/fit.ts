// Digits that are cut off make another number. Where they are wider than their place, on a small screen or in large system
// text, they are written smaller.
import type { Directive } from 'vue'

/** A long name can be scrolled: nobody takes its beginning for the whole. */
const isNumber = (text: string) => /^\D?[\d.,]+\D?$/.test(text)

/** A box as wide as its digits doesn't grow with its place: when the phone is turned, what was written smaller is tried again. */
const smaller = new Set<HTMLElement>()

function fit(line: HTMLElement): void {
  smaller.delete(line)
  if (line.style.fontSize) line.style.fontSize = ''
  if ('value' in line && !isNumber(String(line.value))) return
  // The system multiplies each size that is set: the first one may still be too large.
  for (let rounds = 6, size = 0; rounds && line.clientWidth && line.scrollWidth > line.clientWidth; rounds -= 1) {
    size = ((size || parseFloat(getComputedStyle(line).fontSize)) * line.clientWidth) / line.scrollWidth - 0.1
    line.style.fontSize = `${size}px`
    smaller.add(line)
  }
}

let places: ResizeObserver | undefined

function watchPlaces(): ResizeObserver {
  addEventListener('resize', () => [...smaller].forEach(fit))
  return new ResizeObserver((changes) => changes.forEach(({ target }) => fit(target as HTMLElement)))
}

const lineIn = (el: HTMLElement) => el.querySelector<HTMLElement>('input, textarea') ?? el

/** Sits on an input or what holds one, or on whatever else must show whole. */
export const vFits = {
  mounted: (el) => (places ??= watchPlaces()).observe(lineIn(el)),
  updated: (el) => fit(lineIn(el)),
  unmounted(el) {
    places?.unobserve(lineIn(el))
    smaller.delete(lineIn(el))
  },
} satisfies Directive<HTMLElement>
