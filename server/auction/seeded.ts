/** The sessions that are there from the start and that tests ask for, by what they are. */
export const SEEDED = {
  runningSale: 401,
  /** Through an auction company. */
  comingSale: 403,
  /** Who signs up needs a licence. */
  hazardousSale: 404,
  endedSale: 406,
  /** Open to those who were asked. */
  directedSale: 408,
  abortedSale: 422,
  /** Waits for its auction company. */
  entrustedSale: 429,
  draftSale: 431,
  runningPurchase: 451,
  comingPurchase: 452,
  draftPurchase: 465,
  undecidedPurchase: 467,
  /** Nobody sees the others' bids. */
  sealedPurchase: 468,
} as const
