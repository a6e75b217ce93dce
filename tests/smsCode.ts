/*
 * Gets a test past the sliding puzzle that guards the text message, working from the puzzle's own
 * drawing.
 */
import type { Locator, Page } from 'playwright-core'

/** Taps the button "获取验证码", drags the puzzle piece over its gap and reads the code that the stand-in sent. */
export async function getSmsCode(phone: Page, button: Locator = phone.getByRole('button', { name: '获取验证码' })): Promise<string> {
  await button.click()
  const picture = phone.locator('.verify-check img').first()
  const track = phone.locator('.verify-check .track')
  const puzzle = await (await fetch((await picture.getAttribute('src')) ?? '')).text()
  // A gap at translate(120 gives 120, and the pointer is dragged just as many pixels.
  const gap = Number(/id="gap" transform="translate\((\d+)/.exec(puzzle)?.[1])
  await phone.locator('.notice.wait').waitFor({ state: 'detached' })

  const { x, y } = (await track.boundingBox())!
  await phone.mouse.move(x + 30, y + 16)
  await phone.mouse.down()
  await phone.mouse.move(x + 30 + gap, y + 16, { steps: 4 })
  // Listening starts before the mouse is let go, since the reply could otherwise slip by.
  const isSent = phone.waitForResponse((reply) => reply.request().postData()?.includes('"send_mobile_verification_code"') ?? false)
  await phone.mouse.up()
  await Promise.all([isSent, track.waitFor({ state: 'hidden' })])
  // Read only once the reply is in, from the first entry of the list.
  return phone.evaluate(async () => (await (await fetch('/stand-in/sms')).json())[0].code)
}
