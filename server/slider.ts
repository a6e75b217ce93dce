// The puzzle of the slider check: a picture with a gap, and the piece that was cut out of it.
import { randomBytes } from 'node:crypto'
import type { SliderChallenge } from '../src/commands/accountRecords'
import { storeFile } from './files'
import { Refusal } from './handler'
import { svg } from './pictures'
import { scrapHeap } from './scrapArt'

const PIECE = 'M3 14h15c-3-11 15-11 12 0h16v11c11-3 11 15 0 12v10H3z'
const TOLERANCE = 6
const SLOWEST = 10_000

const gaps = new Map<string, number>()
const passes = new Set<string>()

/**
 * The upper end is left out: between(90, 250) gives 90 to 249.
 */
const between = (low: number, high: number) => low + Math.floor(Math.random() * (high - low))

export function createChallenge(host: string): SliderChallenge {
  const checkCode = randomBytes(9).toString('base64url')
  // Even at the upper ends, 249 and 103, the 60 × 50 piece ends at 309 and 153, inside the 320 ×
  // 160 picture.
  const x = between(90, 250)
  const y = between(8, 104)
  const heap = `<svg width="320" height="160" viewBox="20 70 320 160">${scrapHeap(between(1, 500))}</svg>`
  const gap = `<path id="gap" transform="translate(${x} ${y})" d="${PIECE}" fill="#10161e" fill-opacity=".55" stroke="#fff" stroke-opacity=".8"/>`
  // Shifting the heap by -x and -y brings the spot under the gap to the piece's own origin, where
  // the clip path cuts it out. Both pictures must use the same heap, or the piece would not match.
  const piece = `<clipPath id="piece"><path d="${PIECE}"/></clipPath><g clip-path="url(#piece)"><g transform="translate(${-x} ${-y})">${heap}</g></g><path d="${PIECE}" fill="none" stroke="#fff" stroke-width="1.5"/>`
  gaps.set(checkCode, x)
  return {
    checkCode,
    y,
    baseImage: `//${host}${storeFile('puzzle.svg', 'image/svg+xml', svg(320, 160, heap + gap).body).path}`,
    baseTargetImage: `//${host}${storeFile('piece.svg', 'image/svg+xml', svg(60, 50, piece).body).path}`,
  }
}

/** Each challenge is judged once, and a right answer gives a pass for one code. */
export function judgeAnswer(checkCode: string, x: number, time: number): string {
  const gap = gaps.get(checkCode)
  // Deleted before the checks, so a wrong or late answer uses up the challenge too.
  gaps.delete(checkCode)
  if (gap === undefined) throw new Refusal('验证已失效，请重新验证')
  if (time > SLOWEST) throw new Refusal('滑动超时，请重新验证')
  // With the gap at 120, answers from 114 to 126 pass.
  if (Math.abs(x - gap) > TOLERANCE) throw new Refusal('验证失败，请将滑块对准缺口')
  const pass = randomBytes(12).toString('base64url')
  passes.add(pass)
  return pass
}

export function takePass(pass = ''): void {
  // delete returns true only if the pass was there, so one step both checks it and uses it up.
  if (!passes.delete(pass)) throw new Refusal('请先完成图形验证')
}
