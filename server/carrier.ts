// The telecom carrier, who confirms that a name, an identity number and a phone number belong together.
import { randomBytes } from 'node:crypto'
import { SMS_CODE_TYPE } from '../src/commands/accountRecords'
import { Refusal } from './handler'
import { checkCode, sendCode } from './smsCodes'

/** The confirmed numbers by flow id. */
const confirmed = new Map<string, string>()

export function askCarrier(mobile: string): string {
  sendCode(mobile, SMS_CODE_TYPE.changeMobile)
  const flowId = randomBytes(9).toString('base64url')
  confirmed.set(flowId, mobile)
  return flowId
}

/** The code is good for one use, and only with the check that sent it. */
export function demandConfirmed(flowId: string, mobile: string, code: string): void {
  if (confirmed.get(flowId) !== mobile) throw new Refusal('请重新获取验证码')
  if (!checkCode(mobile, SMS_CODE_TYPE.changeMobile, code)) throw new Refusal('验证码错误或已失效')
  confirmed.delete(flowId)
}
