// Codes go to the terminal, and to the address /stand-in/sms, instead of a phone.
interface SentCode {
  mobile: string
  type: number
  code: string
  until: number
}

const codes = new Map<string, SentCode>()

export function sendCode(mobile: string, type: number): void {
  const key = `${type}:${mobile}`
  const code = String(Math.floor(100_000 + Math.random() * 900_000))
  codes.delete(key)
  codes.set(key, { mobile, type, code, until: Date.now() + 300_000 })
  console.info(`短信验证码 ${mobile}：${code}`)
}

export function checkCode(mobile: string, type: number, code: string): boolean {
  const sent = codes.get(`${type}:${mobile}`)
  return sent !== undefined && sent.code === code && sent.until > Date.now()
}

/** The newest first. */
export const latestCodes = () => [...codes.values()].toReversed().map(({ mobile, type, code }) => ({ mobile, type, code }))
