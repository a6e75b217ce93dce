/** The server measures on a track of this width; a small screen shows it smaller. */
const TRACK = 320
/** Half the width of the puzzle piece, which the block carries. */
const HALF = 30

/** How far the block stands from the start of the track, as the server measures it, when the finger is at `pointer` on the screen. */
export function blockOffset(pointer: number, { left, width }: Pick<DOMRect, 'left' | 'width'>): number {
  const onTrack = Math.round(((Math.ceil(pointer) - Math.ceil(left)) * TRACK) / width)
  return Math.min(Math.max(onTrack, HALF), TRACK - HALF - 1) - HALF
}
