import { expect, it } from 'vitest'
import { currentMask, showMask } from './feedback'
import { goBack, openPage } from './stack'

it('covers the page that waits, and no other', () => {
  void openPage('pages/Home/Setting')
  const unmask = showMask()
  void openPage('pages/Login/aboutUs')
  expect(currentMask.value).toBeUndefined()
  void goBack()
  expect(currentMask.value).toBeDefined()
  unmask()
  expect(currentMask.value).toBeUndefined()
})
