/** For what can be done only once. Without a reply, or where the server says that it has been done, the record itself tells. */
export async function achieve(send: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
  try {
    await send()
  } catch (refusal) {
    if (refusal instanceof Error || !(await isDone())) throw refusal
  }
}
