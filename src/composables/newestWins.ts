/**
 * Asks, and hands on what comes of the newest question only, its reply or its failure: what an earlier one brings late
 * changes nothing, and whoever awaits that one awaits the newest.
 */
export function newestWins<Question extends unknown[], Reply>(
  ask: (...question: Question) => Promise<Reply>,
  take: (reply: Reply, ...question: Question) => void,
  lost?: (failure: unknown) => void,
): (...question: Question) => Promise<void> {
  let newest: Promise<void>
  return (...question) => {
    const own: Promise<void> = ask(...question).then(
      (reply) => (own === newest ? take(reply, ...question) : newest),
      (failure: unknown) => {
        if (own !== newest) return newest
        lost?.(failure)
        throw failure
      },
    )
    return (newest = own)
  }
}
