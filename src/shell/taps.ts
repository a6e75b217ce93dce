/** What takes a tap as a whole, whatever in it was touched. */
const CONTROL = 'button, a, label, [role=button], [role=tab], [role=radio], [role=checkbox]'

/** Within so many milliseconds a tap is the second one of a double tap. */
export const SOON = 400
const NEAR = 30

/** What sends something: the first tap may have been answered before the second one comes. */
const SENDER = '.van-button'

/** Acts on the first tap of a double tap only. */
export function firstTaps() {
  let last = -Infinity
  return (act: () => void): void => {
    if (performance.now() - last < SOON) return
    last = performance.now()
    act()
  }
}

/**
 * The second tap of a finger's double tap is meant for what the first one hit. Where another page or row lies under the finger
 * by then, it does nothing there, and nothing is sent twice by it.
 */
export function bindTaps(): void {
  let control: Element | undefined
  let last = { timeStamp: -Infinity, clientX: 0, clientY: 0 }
  let isSecond = false

  const listen = <Name extends 'pointerdown' | 'click'>(name: Name, handler: (event: WindowEventMap[Name], target: Element) => void) =>
    addEventListener(name, (event) => event.target instanceof Element && handler(event, event.target), { capture: true })

  listen('pointerdown', ({ pointerType, timeStamp, clientX, clientY }, target) => {
    isSecond =
      pointerType === 'touch' && timeStamp - last.timeStamp < SOON && Math.hypot(clientX - last.clientX, clientY - last.clientY) < NEAR
    if (!isSecond) control = target.closest(CONTROL) ?? target
  })
  listen('click', (event, target) => {
    // Keys click, too, and the app itself: nowhere.
    if (!event.detail) return
    last = event
    if (!isSecond || (control?.contains(target) && !control.matches(SENDER))) return
    event.preventDefault()
    event.stopPropagation()
  })
}
