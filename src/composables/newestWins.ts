/**
 * Asks, and hands on the reply to the newest question only: what an earlier one brings late changes nothing, and neither
 * does a failure.
 */
export function newestWins<Question extends unknown[], Reply>(
  ask: (...question: Question) => Promise<Reply>,
  take: (reply: Reply, ...question: Question) => void,
): (...question: Question) => Promise<void> {
  let newest = 0
  return async (...question) => {
    const number = ++newest
    const reply = await ask(...question)
    if (number === newest) take(reply, ...question)
  }
}
