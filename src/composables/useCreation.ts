import { useLostReply } from './useLostReply'
import { ask } from '@/shell/feedback'

/** `advice` is how the user can find out; the empty text where no list shows it. */
export const mayRepeat = (advice = '请先到列表中核对，'): Promise<boolean> =>
  ask(`上次提交没有收到回复，可能已经成功。${advice}确定要再次提交吗？`, { confirmText: '再次提交' })

/**
 * For what makes something new, such as an order. When the reply was lost, only the server knows whether it was made: the
 * user decides before it is sent again.
 *
 *   const create = useCreation()
 *   submit(async () => {
 *     await create(() => withMask(save_order(form), '正在提交...'))
 */
export function useCreation(advice?: string) {
  const { send: sendOnce, mayBeDone } = useLostReply()

  return async function create<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    if (mayBeDone() && !(await mayRepeat(advice))) throw 'not sent again'
    return sendOnce(send)
  }
}
