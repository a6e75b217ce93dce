import type { CommandName, DataOf, ReplyOf } from '../src/commands/catalogue'
import type { Member } from './accounts'

/** A reply that carries more than its data. */
export class Answer<Data> {
  constructor(
    readonly data: Data,
    readonly more: { mess?: string; result?: string },
  ) {}
}

/** Ends a command with a code and the words that the user sees. */
export class Refusal extends Error {
  constructor(
    readonly mess: string,
    readonly code = 500,
    readonly data: unknown = null,
  ) {
    super(mess)
  }
}

type Answers<Name extends CommandName> = ReplyOf<Name> | Answer<ReplyOf<Name>>

/** A handler a command. It takes and gives what the app's command function does; a refusal is thrown. */
export type Handlers = {
  [Name in CommandName]?: (data: DataOf<Name>, user: Member, token: string) => Answers<Name> | Promise<Answers<Name>>
}

/** For commands that are sent without a session; `host` is the address that the app called. */
export type GuestHandlers = {
  [Name in CommandName]?: (data: DataOf<Name>, host: string) => Answers<Name> | Promise<Answers<Name>>
}
