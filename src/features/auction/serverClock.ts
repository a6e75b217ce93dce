/** The server's time, counted by the page's age, which nobody can set. */
export function createServerClock() {
  /** How far the server is ahead of that. */
  let ahead = NaN

  return {
    /** By a reply to what was asked at an age of the page. It was written in between: what is known stays as long as it can be right. */
    set(time: number, asked: number): void {
      const late = time - performance.now()
      const early = time - asked
      if (!(late <= ahead && ahead <= early)) ahead = (late + early) / 2
    },
    now: (): number => performance.now() + ahead,
  }
}
