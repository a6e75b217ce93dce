/** Where the phone's keyboard lies over the page instead of shrinking it, the page shrinks itself: no field is hidden. */
export function bindKeyboard(): void {
  // iPhones zoom into a field with small letters and stay there, with the page's foot behind the keyboard. Fingers still can.
  if (CSS.supports('-webkit-touch-callout', 'none')) {
    document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1'
  }
  const view = visualViewport
  let height = view?.height ?? 0
  view?.addEventListener('resize', () => {
    const covered = view.scale === 1 && view.height < innerHeight - 1
    document.body.style.height = covered ? `${view.height}px` : ''
    if (covered) scrollTo(0, 0)
    // In the middle: no bar at the page's foot hides the field, and the button below it comes into view.
    if (view.height < height) document.activeElement?.closest('input, textarea')?.scrollIntoView({ block: 'center' })
    height = view.height
  })
}
