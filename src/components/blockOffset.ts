/** Half the width of the puzzle piece, which the block carries. */
const HALF = 30

/** How far the block stands from the start of the track, in px, when the finger is at `pointer` on the screen. */
export function blockOffset(pointer: number, { left, width }: Pick<DOMRect, 'left' | 'width'>): number {
  const onTrack = Math.ceil(pointer) - Math.ceil(left)
  return Math.min(Math.max(onTrack, HALF), Math.ceil(width) - HALF - 1) - HALF
}
