import type { Directive } from 'vue'
import { vFits } from './fit'

interface CountOptions {
  /** The largest value; none while it is not known. */
  max?: number | string | null
  /** What came with the record, whatever its size: it can be typed again. */
  came?: string
}

export interface NumberOptions extends CountOptions {
  /** The most digits before the point. */
  int?: number
  decimals?: number
  /** Keeps a lone 0 when the field is left. */
  canzero?: boolean
}

const capped = (text: string, max: CountOptions['max']) => (Number(text) > parseFloat(String(max)) ? String(max) : text)

const withoutLeadingZero = (text: string) => text.replace(/^0(?=\d)/, '')

/** Chinese keyboards write the point as a full stop, and digits as wide as a letter. */
export const plainNumber = (text: string): string => text.replace(/[０-９．]/g, (sign) => sign.normalize('NFKC')).replaceAll('。', '.')

/** Every field for a number or a code reads it so, before anything else sees what was typed. */
export function readPlainNumbers(): void {
  const read = ({ target, isComposing }: InputEvent) => {
    if (isComposing || !(target instanceof HTMLInputElement)) return
    if (target.type !== 'tel' && !['decimal', 'numeric'].includes(target.inputMode)) return
    const { value, selectionStart: caret } = target
    const text = plainNumber(value)
    if (text === value) return
    target.value = text
    target.setSelectionRange(caret, caret)
  }
  document.addEventListener('input', (event) => read(event as InputEvent), true)
}

/** What stays of a number while it is being typed. */
export function cleanNumber(text: string, { int, decimals, max, came }: NumberOptions = {}): string {
  if (came?.startsWith(text)) return text
  const typed = text
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '0.')
    .replace(/\./g, (point, index, all: string) => (index === all.indexOf('.') ? point : ''))
  const [whole = '', fraction] = capped(typed, max).split('.')
  const kept = whole.slice(0, int) + (fraction === undefined ? '' : `.${fraction.slice(0, decimals)}`)
  // Digits without a size are a code, such as an invoice number: its zeros belong to it.
  const isCode = int !== undefined && decimals === undefined && max === undefined
  return isCode ? kept : withoutLeadingZero(kept)
}

/** What a number becomes when its field is left. */
export function finishNumber(text: string, { decimals, canzero }: NumberOptions = {}): string {
  const number = text.replace(/\.$/, '')
  if (number === '0' && !canzero) return ''
  if (!decimals || !(Number(number) > 0)) return number
  const [whole = '', fraction = ''] = number.replace(/^0+(?=\d)/, '').split('.')
  // Padded as a text: a binary number would change the last digits of a long amount.
  return fraction.length > decimals ? Number(number).toFixed(decimals) : `${whole}.${fraction.padEnd(decimals, '0')}`
}

/**
 * What stays of a phone number or a code, however it was copied: "+86 138-0000-0001", "123 456". Of too many digits, those
 * right before the cursor go: they have just been typed.
 */
export function cleanDigits(text: string, length = Infinity, caret = text.length): string {
  const typed = text.replace(/\D/g, '')
  // What fits its field is whole: a bank account may begin like that, too.
  const digits = typed.length > length ? typed.replace(/^(00)?86(?=1\d{10}$)/, '') : typed
  const surplus = Math.max(0, digits.length - length)
  const at = Math.max(0, digits.length - text.slice(caret).replace(/\D/g, '').length)
  return digits.slice(0, Math.max(0, at - surplus)) + digits.slice(at)
}

type Clean<Options> = (text: string, options?: Options, caret?: number) => string

/** Sits on a field or on any element that holds an input; `false` leaves all to the form's rules. */
function cleaning<Options>(onChange: Clean<Options>, onLeave?: Clean<Options>): Directive<HTMLElement, Options | false | undefined> {
  const current = new WeakMap<HTMLElement, Options | false | undefined>()

  return {
    ...vFits,

    created(el, { value }) {
      current.set(el, value)
      // In the capture phase, so that the field's own handlers already read the cleaned text.
      const listen = (type: string, handle: (input: HTMLInputElement, options: Options | undefined, event: Event) => void) =>
        el.addEventListener(
          type,
          (event) => {
            const options = current.get(el)
            if (options !== false && event.target instanceof HTMLInputElement) handle(event.target, options, event)
          },
          true,
        )

      listen('input', (input, options, event) => {
        if ((event as InputEvent).isComposing) return
        const { value: text, selectionStart: caret } = input
        const cleaned = onChange(text, options, caret ?? undefined)
        if (cleaned === text) return
        input.value = cleaned
        if (caret === null) return
        const after = text.slice(caret)
        const position = cleaned.endsWith(after) ? cleaned.length - after.length : onChange(text.slice(0, caret), options).length
        input.setSelectionRange(position, position)
      })

      if (!onLeave) return
      listen('blur', (input, options) => {
        const finished = onLeave(input.value, options)
        if (finished === input.value) return
        input.value = finished
        input.dispatchEvent(new Event('input', { bubbles: true }))
      })
    },

    beforeUpdate(el, { value }) {
      current.set(el, value)
    },
  }
}

export const vNumber = cleaning<NumberOptions>(cleanNumber, finishNumber)
/** A whole count. A point stays, for the form's rules to refuse: without it the count would be another one. */
export const vIntZore = cleaning<CountOptions>(cleanNumber, (text) => finishNumber(text, { canzero: true }))
/** With the most digits that can be typed. What is stored shows whole, such as 0512-66668888. */
export const vDigits = cleaning<number>(cleanDigits)

/** The number of a bank card or an identity card, with its most characters: on cards and papers it stands in groups. */
export const vCard = cleaning<number>((text, length) => text.replace(/\s/g, '').slice(0, length))

function limit(el: HTMLElement, { value }: { value: number }): void {
  for (const field of el.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea')) field.maxLength = value
}

/** The most characters that can be typed. A longer text that the app itself puts in stays whole, unlike with the kit's limit. */
export const vTyped: Directive<HTMLElement, number> = {
  ...vFits,
  beforeMount: limit,
  beforeUpdate: limit,
}
