/** The server's time, counted by the page's age, which nobody can set. */
export function createServerClock() {
  /** How far the server is ahead of that, at the least and at the most. */
  let least = -Infinity
  let most = Infinity

  const ahead = (): number => (most === Infinity ? least : (least + most) / 2)

  return {
    /** By a reply to what was asked at an age of the page: it was written in between, and a quick one tells most. */
    set(time: number, asked: number): void {
      const late = time - performance.now()
      const early = time - asked
      // The server's clock has been set meanwhile.
      const isOther = late > most || early < least
      least = isOther ? late : Math.max(least, late)
      most = isOther ? early : Math.min(most, early)
    },
    /** By a message, which can only come late. */
    hear(time: number): void {
      least = Math.max(least, time - performance.now())
      if (least > most) most = Infinity
    },
    /** Nobody knows how long a phone has slept. */
    forget(): void {
      least = -Infinity
      most = Infinity
    },
    /** Milliseconds from now. */
    until: (time: number | null): number | null =>
      time === null || least === -Infinity ? null : Math.max(0, time - ahead() - performance.now()),
  }
}
