/**
 * One at a time, and one more for what has been asked for meanwhile: on a slow server each question would be thrown away for the
 * next, and none ever answered.
 */
export function oneAtATime(work: () => Promise<void>): () => Promise<void> {
  let isUnderWay = false
  let isDue = false
  return async () => {
    isDue = true
    if (isUnderWay) return
    isUnderWay = true
    try {
      while (isDue) {
        isDue = false
        await work()
      }
    } finally {
      isUnderWay = false
    }
  }
}
