import { wasLost } from '@/commands/client'
import { ask } from '@/shell/feedback'
import { pagePath, pageQuery } from '@/shell/page'
import { keptSent } from '@/store/sent'

/** `advice` is how the user can find out; the empty text where no list shows it. */
export const mayRepeat = (advice = '请先到列表中核对，', question = '确定要再次提交吗？'): Promise<boolean> =>
  ask(`上次提交没有收到回复，可能已经成功。${advice}${question}`, { confirmText: '再次提交' })

/** After a day, nobody takes what he finds in the list for something else. */
const DAY = 24 * 60 * 60_000

/**
 * For what makes something new, such as an order. When the reply was lost, only the server knows whether it was made: the
 * user decides before it is sent again, also when he left the page or closed the app meanwhile.
 *
 *   const create = useCreation()
 *   submit(async () => {
 *     if (!(await create.ask('是否确认提交?'))) return
 *     await create(() => withMask(save_order(form), '正在提交...'))
 */
export function useCreation(advice?: string) {
  const sent = keptSent(`${pagePath()} ${JSON.stringify(pageQuery())}`)
  const mayBeDone = () => Date.now() - (sent.find()?.time ?? 0) < DAY
  let isMeant = false

  async function create<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    const isRepeated = mayBeDone()
    if (isRepeated && !isMeant && !(await mayRepeat(advice))) throw 'not sent again'
    isMeant = false
    sent.keep()
    try {
      const reply = await send()
      sent.forget()
      return reply
    } catch (failure) {
      if (!isRepeated && !wasLost(failure)) sent.forget()
      throw failure
    }
  }

  return Object.assign(create, {
    /** The form's own question, asked each time. After a lost reply it says that, too, and no second one follows. */
    async ask(question: string): Promise<boolean> {
      isMeant = await (mayBeDone() ? mayRepeat(advice, question) : ask(question))
      return isMeant
    },
  })
}
