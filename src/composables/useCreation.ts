import { wasLost } from '@/commands/reply'
import { ask } from '@/shell/feedback'
import { pagePath, pageQuery } from '@/shell/page'
import { keptSent } from '@/store/sent'
import { timestampToString } from '@/util/dates'

/** `advice` is how the user can find out; the empty text where no list shows it. */
export const mayRepeat = (sentAt: number, advice = '请先到列表中核对，', question = '确定要再次提交吗？'): Promise<boolean> =>
  ask(`${timestampToString(sentAt, 'M月D日 HH:mm')} 提交后未收到结果，可能已经成功。${advice}${question}`, { confirmText: '再次提交' })

/**
 * For what makes something new, such as an order, and would make it twice. When the reply was lost, only the server knows whether
 * it was made: the user decides before it is sent again, also when he left the page or closed the app meanwhile. `what` it is made
 * of, where the page's address doesn't tell: something else is sent without that question.
 *
 *   const create = useCreation()
 *   submit(async () => {
 *     if (!(await create.ask('是否确认提交?'))) return
 *     await create(() => withMask(save_order(form), '正在提交...'))
 */
export function useCreation(advice?: string, what: unknown = pageQuery()) {
  const sent = keptSent(`${pagePath()} ${JSON.stringify(what)}`)
  let isMeant = false

  /** When it was sent without a reply; 0 when it wasn't. */
  const unansweredSince = (): number => sent.find()?.time ?? 0

  async function create<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    const since = unansweredSince()
    if (since && !isMeant && !(await mayRepeat(since, advice))) throw 'not sent again'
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
  create.ask = async (question: string, options?: Parameters<typeof ask>[1]): Promise<boolean> => {
    const since = unansweredSince()
    isMeant = await (since ? mayRepeat(since, advice, question) : ask(question, options))
    return isMeant
  }
  return create
}

export type Creation = ReturnType<typeof useCreation>
