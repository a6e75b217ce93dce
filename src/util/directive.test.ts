// @vitest-environment happy-dom
import { Field } from 'vant'
import { describe, expect, it } from 'vitest'
import { createApp, h, nextTick, ref, withDirectives } from 'vue'
import { cleanDigits, cleanNumber, finishNumber, plainNumber, vNumber, type NumberOptions } from './directive'

const weight = { int: 6, decimals: 4, max: 999999.9999 }
const invoiceAmount = { int: 18, decimals: 2, max: 10 ** 18 }

it.each<[string, NumberOptions | undefined, string]>([
  ['1234567', weight, '999999.9999'],
  ['12.34567', weight, '12.3456'],
  ['1.2.3', weight, '1.23'],
  ['.5', weight, '0.5'],
  ['05', weight, '5'],
  ['0012', weight, '012'],
  ['-1,000元', weight, '1000'],
  ['1,234,567.5', { decimals: 2 }, '1234567.5'],
  ['12345678901234.345', { decimals: 2 }, '12345678901234.34'],
  ['1234567', { int: 6, decimals: 2 }, '123456'],
  ['1234567.89', { int: 6, decimals: 2 }, '123456.89'],
  ['12', { decimals: 4, max: undefined }, '12'],
  ['00123456', { int: 20 }, '00123456'],
  ['1.5x', undefined, '1.5'],
  ['120', { max: 99 }, '99'],
  ['0', { max: 99 }, '0'],
  ['150000.0', { int: 5, decimals: 2, max: 99999.99, came: '150000.00' }, '150000.0'],
  ['150001', { int: 5, decimals: 2, max: 99999.99, came: '150000.00' }, '99999.99'],
])('typing %s with %j leaves %s', (text, options, kept) => expect(cleanNumber(text, options)).toBe(kept))

it.each([
  ['33。5', '33.5'],
  ['33．5', '33.5'],
  ['12,50', '1250'],
  ['1，450', '1450'],
  ['１２．５吨', '12.5'],
])('%s is read as %s', (text, read) => expect(cleanNumber(plainNumber(text), { decimals: 2 })).toBe(read))

it.each<[string, NumberOptions, string]>([
  ['12.', weight, '12.0000'],
  ['0.5', weight, '0.5000'],
  ['7', { decimals: 2 }, '7.00'],
  ['12.345', { decimals: 2 }, '12.35'],
  ['123456789012345678', invoiceAmount, '123456789012345678.00'],
  ['0', weight, ''],
  ['0', { ...weight, canzero: true }, '0'],
  ['0.00', weight, '0.00'],
  ['', weight, ''],
])('leaving %s with %j gives %s', (text, options, left) => expect(finishNumber(text, options)).toBe(left))

it('leaves a bank account whole that begins with a country code', () => expect(cleanDigits('8613800000001', 25)).toBe('8613800000001'))

it.each<[string, string, caret?: number]>([
  ['123 456', '123456'],
  ['+86 138-0000-0001', '13800000001'],
  ['008613800000001', '13800000001'],
  ['861380', '861380'],
  ['138000000012', '13800000001'],
  ['138900000001', '13800000001', 4],
])('a phone number or code: %s leaves %s', (text, kept, caret) => expect(cleanDigits(text, 11, caret)).toBe(kept))

describe('on a form field', () => {
  function mountField() {
    const value = ref('')
    const max = ref<number>()
    const host = document.body.appendChild(document.createElement('div'))
    createApp(() =>
      withDirectives(h(Field, { modelValue: value.value, 'onUpdate:modelValue': (text: string) => (value.value = text) }), [[vNumber, { decimals: 2, max: max.value }]]),
    ).mount(host)
    const input = host.querySelector('input')!
    const type = (text: string, caret = text.length) => {
      input.value = text
      input.setSelectionRange(caret, caret)
      input.dispatchEvent(new Event('input'))
      return nextTick()
    }
    return { value, max, input, type }
  }

  it('gives the page the cleaned text, while typing and on leaving', async () => {
    const { value, input, type } = mountField()
    await type('1a2.', 2)
    expect([value.value, input.value, input.selectionStart]).toEqual(['12.', '12.', 1])
    input.dispatchEvent(new Event('blur'))
    await nextTick()
    expect([value.value, input.value]).toEqual(['12.00', '12.00'])
  })

  it('follows a limit that arrives later', async () => {
    const { value, max, type } = mountField()
    await type('80')
    expect(value.value).toBe('80')
    max.value = 50.5
    await nextTick()
    await type('80')
    expect(value.value).toBe('50.5')
  })
})
