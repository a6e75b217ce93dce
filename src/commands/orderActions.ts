import { ref } from 'vue'
import { command, type Command } from './client'

/** Counts the actions on orders that succeeded. A list of orders that was covered meanwhile asks again when this has grown. */
export const orderActions = ref(0)

/** A command after which an order reads otherwise. */
/* @__NO_SIDE_EFFECTS__ */
export function orderAction<Data = never, Reply = unknown>(name: string): Command<Data, Reply> {
  const send = command<Data, Reply>(name)
  return async (data) => {
    const reply = await send(data)
    orderActions.value += 1
    return reply
  }
}
