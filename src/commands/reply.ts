// What comes of a command: the server's reply, or how it failed.
export interface CommandReply<Data = unknown> {
  code: number
  mess: string
  data: Data
  /** "success" where a command judges a code or sets a password. */
  result?: string
  /** The server's clock, by which auctions count. */
  timeStamp?: number
}

/**
 * How a command failed, after the user has been told. It is no `Error`: only a bug is one.
 *
 * - `lost`: no reply came, or none that can be read. Whether the command was carried out, only the server knows.
 * - `refused`: the server said no; `reply` holds what it said.
 * - `expired`: the session has ended, and nothing was done.
 */
export class CommandFailure {
  constructor(
    readonly kind: 'lost' | 'refused' | 'expired',
    readonly mess: string,
    readonly reply?: CommandReply,
  ) {}
}

/** Whoever sent a command asks this of its own failure: it may have been carried out all the same. */
export const wasLost = (failure: unknown): boolean => failure instanceof CommandFailure && failure.kind === 'lost'

export const wasRefused = (failure: unknown): boolean => failure instanceof CommandFailure && failure.kind === 'refused'

/** A no may mean that there is nothing yet. But where the user may not look, there may be something. */
export const mayMeanNone = (failure: unknown): boolean => wasRefused(failure) && !forbiddenWords(failure)

/** For a question beside the main one: what the server refuses to tell isn't there. A lost reply says nothing of the kind. */
export function noneIfRefused(failure: unknown): { data: null } {
  if (wasRefused(failure)) return { data: null }
  throw failure
}

/** Nothing was done, and the user has been led to the login. */
export const hasExpired = (failure: unknown): boolean => failure instanceof CommandFailure && failure.kind === 'expired'

/** What the user has no right to: asking again brings nothing. Gives the words that say so. */
export const forbiddenWords = (failure: unknown): string =>
  failure instanceof CommandFailure && failure.reply?.code === 403 ? failure.mess : ''
