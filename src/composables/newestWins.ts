/**
 * Asks, and hands on what comes of the newest question only, its reply or its failure: what an earlier one brings late
 * changes nothing.
 */
export function newestWins<Question extends unknown[], Reply>(
  ask: (...question: Question) => Promise<Reply>,
  take: (reply: Reply, ...question: Question) => void,
  lost?: (failure: unknown) => void,
): (...question: Question) => Promise<void> {
  let newest = 0
  return async (...question) => {
    const number = ++newest
    const reply = await ask(...question).catch((failure: unknown) => {
      if (number === newest) lost?.(failure)
      throw failure
    })
    if (number === newest) take(reply, ...question)
  }
}
