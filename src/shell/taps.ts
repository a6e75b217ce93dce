/** What takes a tap as a whole, whatever in it was touched. */
const CONTROL = 'button, a, label, [role=button], [role=tab], [role=radio], [role=checkbox]'

/** Within so many milliseconds a tap is the second one of a double tap. */
const SOON = 400
const NEAR = 30

/** What sends something: the first tap may have been answered before the second one comes. */
const SENDER = '.van-button'

/** What a button says that it does; a day in a calendar is tapped twice, whatever it says. */
const offerOf = (control: Element) => control.matches('button') && control.textContent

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
 * The second tap of a double tap is meant for what the first one hit. Where another page or row lies under the finger by then, or
 * the button offers something else, it does nothing there, and nothing is sent twice by it.
 */
export function bindTaps(): void {
  let control: Element | undefined
  let offer: ReturnType<typeof offerOf>
  let last = { timeStamp: -Infinity, clientX: 0, clientY: 0 }

  function sift(event: MouseEvent & { pointerType?: string }): void {
    const { target, detail, timeStamp, clientX, clientY, pointerType } = event
    // Keys click, too, and the app itself: nowhere.
    if (!detail || !(target instanceof Element)) return
    const isNear = timeStamp - last.timeStamp < SOON && Math.hypot(clientX - last.clientX, clientY - last.clientY) < NEAR
    // A mouse counts its clicks.
    const isSecond = detail > 1 || (isNear && pointerType !== 'mouse')
    last = event
    if (!isSecond) {
      control = target.closest(CONTROL) ?? target
      offer = offerOf(control)
    } else if (!control?.contains(target) || offerOf(control) !== offer || control.matches(SENDER)) {
      event.preventDefault()
      event.stopPropagation()
    }
  }
  addEventListener('click', sift, { capture: true })
}
