let count = 0

/** A command was sent that may change records, or a look right before one has found another record than its user had read. */
export const countChange = (): void => void (count += 1)

/** A list that was covered meanwhile asks again when this has grown. */
export const changesSoFar = (): number => count
