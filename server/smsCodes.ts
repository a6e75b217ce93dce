// Codes go to the terminal instead of a phone.
const codes = new Map<string, { code: string; until: number }>()

export function sendCode(mobile: string, type: number): void {
  const code = String(Math.floor(100_000 + Math.random() * 900_000))
  codes.set(`${type}:${mobile}`, { code, until: Date.now() + 300_000 })
  console.info(`短信验证码 ${mobile}：${code}`)
}

export function checkCode(mobile: string, type: number, code: string): boolean {
  const sent = codes.get(`${type}:${mobile}`)
  return sent !== undefined && sent.code === code && sent.until > Date.now()
}
