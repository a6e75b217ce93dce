import { expect, test } from 'vitest'
import { plain } from './plain'

test('a command that answers, though nothing says what it gives, is named', () => {
  expect(() => plain('new_command', false)).toThrow('new_command')
  expect(plain('new_command', undefined)).toBeNull()
})
