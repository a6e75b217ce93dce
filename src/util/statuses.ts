// The codes of trade by name: who somebody is in it, and where it stands. The same number means one thing for an order and
// another for a transport.

type ValueOf<Table> = Table[keyof Table]

/** The sides of an order, as `orderUserType` names them. */
export const BUYER = 0
export const SELLER = 1

/** The sides of a transport. */
export const SHIPPER = 0
export const CARRIER = 1
export type FreightSide = typeof SHIPPER | typeof CARRIER

/** The kinds of auction: a seller sells and bids rise, or a buyer buys and bids fall. */
export const SALE = 0
export const PURCHASE = 1

/** What a member has registered as, his `registerProveType`. */
export const MEMBER = { person: 1, manager: 2, employee: 3, driver: 4 } as const
export type MemberKind = ValueOf<typeof MEMBER>

/** As what a member is certified, his `proveType`. */
export const CERTIFIED = { no: 0, asPerson: 1, asCompany: 2 } as const
export type Certified = ValueOf<typeof CERTIFIED>

/** What a company is in the trade. */
export const ROLE = { taxpayer: 0, carrier: 5, soleTrader: 6, auction: 7 } as const

export const ORDER = {
  /** The seller has to confirm it, or the buyer. */
  toSeller: 1,
  toBuyer: 2,
  unsigned: 32,
  signing: 33,
  /** What was sent waits for the other side's answer. */
  contractSent: 34,
  unshipped: 3,
  shipped: 31,
  unsettled: 4,
  settlementSent: 41,
  settlementChanged: 42,
  uninvoiced: 5,
  invoicesSent: 6,
  unpaid: 8,
  inBreach: 7,
  done: 10,
  broken: 19,
  withdrawn: 98,
  void: 99,
} as const
export type OrderStatus = ValueOf<typeof ORDER>

/** A pick-up bill of an order. */
export const BILL = { open: 0, partlySigned: 1, signed: 2, void: 3, toConfirm: 4 } as const
export type BillStatus = ValueOf<typeof BILL>

/** A freight demand. */
export const DEMAND = { draft: 0, published: 1, quoted: 2, taken: 3, expired: 99 } as const
export type DemandStatus = ValueOf<typeof DEMAND>

/** A carrier's quote, and the transport that it becomes. */
export const TRANSPORT = {
  quoted: 1,
  /** The shipper has written the waybill himself. */
  written: 21,
  unsigned: 51,
  signing: 52,
  noTrucks: 53,
  /** Its trucks are named, and wait for the shipper's answer. */
  trucksNamed: 54,
  trucksChanged: 55,
  underWay: 56,
  receiptSent: 57,
  unsettled: 3,
  settlementSent: 4,
  settlementChanged: 6,
  uninvoiced: 5,
  unpaid: 12,
  inBreach: 11,
  done: 10,
  rejected: 9,
  broken: 19,
  withdrawn: 97,
  void: 99,
} as const
export type TransportStatus = ValueOf<typeof TRANSPORT>

/** An auction session. */
export const SESSION = {
  depositDue: -1,
  draft: 0,
  submitted: 1,
  coming: 2,
  running: 3,
  paused: 5,
  /** The hall counts the bids. */
  closing: 8,
  aborted: 9,
  ended: 10,
  changed: 21,
  unpublished: 22,
  ending: 31,
  /** Its auction company reviews it. */
  entrusted: 41,
  unsigned: 42,
  signing: 43,
  /** Its buyer has to choose who wins. */
  undecided: 81,
  stopped: 99,
} as const

/** A company's sign-up for a session. */
export const SIGN_UP = { depositDue: -1, toReview: 1, accepted: 2, rejected: 3 } as const
export type SignUpStatus = ValueOf<typeof SIGN_UP>

/** What waits for a reviewer's answer, or for the other side's, such as a change of a settlement. */
export const REVIEW = { open: 0, accepted: 1, rejected: 2, withdrawn: 3 } as const
export type ReviewStatus = ValueOf<typeof REVIEW>

/** What a company is asked to approve. */
export const AUDIT = { follower: 0, breach: 1, depositReturn: 2, transportBreach: 3 } as const

/** The settlement of an order. */
export const SETTLEMENT = { open: 0, agreed: 1, void: 2 } as const
export type SettlementStatus = ValueOf<typeof SETTLEMENT>

/** The settlement of a transport. */
export const FREIGHT_SETTLEMENT = { open: 0, agreed: 1, rejected: 3, changing: 4, void: 9 } as const
export type FreightSettlementStatus = ValueOf<typeof FREIGHT_SETTLEMENT>

/** The signing of a contract. */
export const FLOW = { signing: 0, signed: 1, withdrawn: 2, expired: 3, refused: 4 } as const
export type FlowStatus = ValueOf<typeof FLOW>

/** What a person has agreed with a company: that it invoices in his place. */
export const REVERSE_INVOICE_SIGN_STATUS = { none: 0, signing: 1, signed: 2 } as const

/** A driver's task. */
export const MISSION = { waiting: 0, underWay: 1, done: 2 } as const

/** A company's account, as its profile tells of it. */
export const BANK_ACCOUNT = { none: 0, opening: 1, open: 2, changing: 3 } as const

/** An account, as the bank tells of it. */
export const BANK_RECORD = { none: 0, open: 1, underReview: 3 } as const

/** What the bank was told to do. */
export const INSTRUCTION = { underWay: 1, done: 2, failed: 3 } as const

export const isAmong = <Status>(status: Status, ...some: NoInfer<Status>[]): boolean => some.includes(status)
