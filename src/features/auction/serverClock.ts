/** The server's time, counted by the page's age, which nobody can set. */
export function createServerClock() {
  /** How far the server is ahead of that. */
  let ahead = NaN

  return {
    /** By a reply to what was asked at an age of the page. It was written in between: what is known moves only as far as it must. */
    set(time: number, asked: number): void {
      const late = time - performance.now()
      const early = time - asked
      ahead = Number.isNaN(ahead) ? (late + early) / 2 : Math.min(Math.max(ahead, late), early)
    },
    now: (): number => performance.now() + ahead,
  }
}
