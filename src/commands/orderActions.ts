import { ref, type Ref } from 'vue'
import { command, type Command } from './client'

/** Counts the actions on orders that succeeded. A list of orders that was covered meanwhile asks again when this has grown. */
export const orderActions = ref(0)

/** A command after which records read otherwise: `actions` counts how often it succeeded. */
/* @__NO_SIDE_EFFECTS__ */
export function countedCommand<Data = never, Reply = unknown>(name: string, actions: Ref<number>): Command<Data, Reply> {
  const send = command<Data, Reply>(name)
  return async (data) => {
    const reply = await send(data)
    actions.value += 1
    return reply
  }
}

/* @__NO_SIDE_EFFECTS__ */
export const orderAction = <Data = never, Reply = unknown>(name: string): Command<Data, Reply> =>
  countedCommand<Data, Reply>(name, orderActions)
