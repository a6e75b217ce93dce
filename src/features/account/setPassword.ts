import { encipher } from './cipher'
import { check_mobile_code, user_forget_password } from '@/commands/account'
import { SMS_CODE_TYPE } from '@/commands/accountRecords'
import { CommandFailure } from '@/commands/reply'
import { toast } from '@/shell/feedback'

/** Sets the password of the account that holds the number. Tells the user how it ended, and rejects when it failed. */
export async function setPassword(mobile: string, checkCode: string, password: string): Promise<void> {
  const proof = { mobile, checkCode, type: SMS_CODE_TYPE.password }
  const proven = await check_mobile_code(proof)
  if (proven.result !== 'success') {
    toast('修改失败')
    throw new CommandFailure('refused', '修改失败', proven)
  }
  const pwd = await encipher(password)
  const reply = await user_forget_password({ ...proof, pwd, confirmPwd: pwd })
  toast(reply.mess)
  if (reply.result !== 'success') throw new CommandFailure('refused', reply.mess, reply)
}
