import { ref, type Ref } from 'vue'
import { command, type Command } from './client'
import type { Declared } from './declared'

/** Counts the actions on orders. A list of orders that was covered meanwhile asks again when this has grown. */
export const orderActions = ref(0)

/** A command after which records read otherwise. One that failed counts too: its reply was lost, or the record had changed. */
/* @__NO_SIDE_EFFECTS__ */
export function countedCommand<Data = never, Reply = unknown>(name: string, actions: Ref<number>, declared?: Declared<Reply>): Command<Data, Reply> {
  const send = command<Data, Reply>(name, declared)
  return async (data) => {
    try {
      return await send(data)
    } finally {
      actions.value += 1
    }
  }
}

/* @__NO_SIDE_EFFECTS__ */
export const orderAction = <Data = never, Reply = unknown>(name: string, declared?: Declared<Reply>): Command<Data, Reply> =>
  countedCommand<Data, Reply>(name, orderActions, declared)
