import { wasLost } from '@/commands/reply'
import { pagePath, pageQuery } from '@/shell/page'
import { keptSent } from '@/store/sent'

/**
 * For what makes something new, such as an order, and would make it twice. When the reply was lost, only the server knows whether
 * it was made: the user decides before it is sent again, also when he left the page or closed the app meanwhile. `advice` is how he can
 * find out. `what` it is made of, where the page's address doesn't tell: something else is sent without that question.
 *
 *   const create = useCreation()
 *   await carryOut({ ask: '是否确认提交?', create, send: () => save_order(form) })
 */
export function useCreation(advice = '请先到列表中核对，', what: unknown = pageQuery()) {
  const sent = keptSent(`${pagePath()} ${JSON.stringify(what)}`)
  let isMeant = false

  async function create<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    if (!isMeant && !(await sent.ask('', advice))) throw 'not sent again'
    isMeant = false
    const takeBack = sent.keep()
    try {
      const reply = await send()
      sent.forget()
      return reply
    } catch (failure) {
      if (!wasLost(failure)) takeBack()
      throw failure
    }
  }

  /** The form's own question, asked each time. After a lost reply it says that, too, and no second one follows. */
  create.ask = async (question: string, options?: Parameters<typeof sent.ask>[2]): Promise<boolean> =>
    (isMeant = await sent.ask(question, advice, options))

  return create
}

export type Creation = ReturnType<typeof useCreation>
