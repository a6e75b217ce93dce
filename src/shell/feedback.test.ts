import { expect, it } from 'vitest'
import { ask, currentMask, currentQuestions, showMask, withCancel } from './feedback'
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

it('lets the user call off a file that hangs', async () => {
  let isStopped = false
  const upload = withCancel((signal) => {
    signal.addEventListener('abort', () => (isStopped = true))
    return new Promise(() => {})
  }, '上传中')
  currentMask.value!.cancel!()
  await expect(upload).rejects.toBeUndefined()
  expect([isStopped, currentMask.value]).toEqual([true, undefined])
})

it('asks on the page where the question belongs, and takes the closing of that page as a no', async () => {
  void openPage('pages/Home/Setting')
  const answer = ask('是否退出登录？')
  void openPage('pages/Login/aboutUs')
  expect(currentQuestions.value).toEqual([])
  void goBack()
  expect(currentQuestions.value.map(({ text }) => text)).toEqual(['是否退出登录？'])
  void goBack()
  expect(await answer).toBe(false)
})
