/** Where the phone's keyboard lies over the page instead of shrinking it, the page shrinks itself: no field is hidden. */
export function bindKeyboard(): void {
  const view = visualViewport
  view?.addEventListener('resize', () => {
    const covered = view.scale === 1 && view.height < innerHeight - 1
    document.body.style.height = covered ? `${view.height}px` : ''
    if (!covered) return
    scrollTo(0, 0)
    document.activeElement?.scrollIntoView({ block: 'nearest' })
  })
}
