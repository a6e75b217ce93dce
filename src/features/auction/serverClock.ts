/** The server's time, counted by the page's age, which nobody can set. */
export function createServerClock() {
  /** How far the server is ahead of that. Null until it has said what time it is. */
  let ahead: number | null = null
  return {
    /** By a reply to what was asked at an age of the page: it was written about half-way. */
    set: (time: number, asked: number) => void (ahead = time - (asked + performance.now()) / 2),
    /** By a message, which can only come late. */
    hear: (time: number) => void (ahead = Math.max(ahead ?? -Infinity, time - performance.now())),
    /** Nobody knows how long a phone has slept. */
    forget: () => void (ahead = null),
    /** Milliseconds from now. */
    until: (time: number | null): number | null => (time === null || ahead === null ? null : Math.max(0, time - ahead - performance.now())),
  }
}
