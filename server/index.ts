// Stands in for the platform server: the same endpoints, envelope, headers and codes, with its records in memory.
import type { IncomingMessage, ServerResponse } from 'node:http'
import { payIn } from './bank'
import { run } from './commands'
import { servicePages } from './esign/pages'
import { findFile, storeUpload } from './files'
import { Answer, Refusal } from './handler'
import { answerMap, drawMap } from './map'
import { memberOf } from './members'
import { giveMenus } from './menus'
import { openService } from './monitoring'
import { connectPhone, publish, publishedVersion, push } from './phones'
import { plain } from './plain'
import { pictures } from './pictures'
import { recogniseIdCard, recogniseLicence } from './recognition'
import { latestCodes } from './smsCodes'
import { webPages } from './webPages'

export { enterHall } from './auction/hall'

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  // Chunks are joined as bytes before anyone decodes them: a Chinese character may be split
  // between two chunks and would be garbled if each were decoded alone. Uploads need the raw bytes
  // anyway.
  return Buffer.concat(parts)
}

async function answerCommand(request: IncomingMessage): Promise<object> {
  const { command, data } = JSON.parse((await readBody(request)).toString()) as { command: string; data?: unknown }
  try {
    const reply = await run(command, data, String(request.headers.saastoken ?? ''), request.headers.host ?? '')
    // Handlers may return bare data or an Answer; wrapping the first leaves one shape for the
    // envelope.
    const answer = reply instanceof Answer ? reply : new Answer(reply, {})
    // The order of the keys matters: a mess in answer.more replaces 操作成功, while data comes last
    // and can't be replaced.
    return { code: 200, mess: '操作成功', timeStamp: Date.now(), ...answer.more, data: answer.data }
  } catch (error) {
    // A refusal is an ordinary answer and isn't logged, except for code 501, which logs its words.
    // Any other error is logged with its command, and the user reads only 系统异常！ with code 500.
    if (!(error instanceof Refusal)) console.error(command, error)
    else if (error.code === 501) console.error(error.mess)
    const refusal = error instanceof Refusal ? error : new Refusal('系统异常！')
    return { code: refusal.code, mess: refusal.mess, data: refusal.data }
  }
}

function sendJson(response: ServerResponse, body: object): void {
  response.setHeader('content-type', 'application/json; charset=utf-8')
  response.end(JSON.stringify(body))
}

/**
 * The path chooses the recogniser; a path not listed gives undefined, and answer goes on to its
 * next route.
 */
const recognitions: Record<string, (form: string) => object> = {
  '/platform/api/baidu/ocr/idCardOcr': recogniseIdCard,
  '/platform/api/baidu/ocr/businessLicenseOcr': recogniseLicence,
}

/** A page of another site: who types an address himself comes from none. */
const isForeign = ({ headers }: IncomingMessage): boolean => ['cross-site', 'same-site'].includes(String(headers['sec-fetch-site']))

/**
 * Routes are tried from top to bottom and the first match answers. What no route and no file
 * source knows is handed to next.
 */
export async function answer(request: IncomingMessage, response: ServerResponse, next: () => void): Promise<void> {
  // The request holds only path and query, and URL needs a host to parse them; the host itself
  // isn't read.
  const { pathname, searchParams } = new URL(`http://stand-in${request.url ?? '/'}`)
  if (request.headers['x-connection'] === 'close') response.setHeader('connection', 'close')
  // Without this header it may be any web page's: then no browser asks before it sends.
  if (pathname === '/platform/api' && request.method === 'POST' && 'saastoken' in request.headers) return sendJson(response, await answerCommand(request))
  if (pathname === '/platform/api/attachment' && request.method === 'POST') {
    const user = memberOf(String(request.headers.webtoken ?? ''))
    const file = user && storeUpload(String(request.headers['content-type']), await readBody(request))
    // No member gives 401, an upload that storeUpload can't use 400. The body is read only for a
    // member, and the answer has a data list in each case.
    response.statusCode = user ? (file ? 200 : 400) : 401
    return sendJson(response, { data: file ? [plain(pathname, file)] : [] })
  }
  const recognise = request.method === 'POST' && recognitions[pathname]
  if (recognise) {
    const user = memberOf(String(request.headers.webtoken ?? ''))
    // Here a missing member is told in the body with code 401 while the HTTP status stays 200,
    // unlike for uploads.
    return sendJson(response, user ? recognise(String(await readBody(request))) : { code: 401, mess: '登录过期，请重新登录' })
  }
  if (pathname === '/app/version.json') return sendJson(response, publishedVersion())
  if (pathname.startsWith('/push/')) return connectPhone(response)
  // Has to stay above the routes that follow: they act on query parameters whatever the method, so
  // a mere link or image on another site's page could set them off.
  if (pathname.startsWith('/stand-in/') && isForeign(request)) return void response.writeHead(403).end()
  if (pathname === '/stand-in/sms') return sendJson(response, latestCodes())
  if (pathname === '/stand-in/release') return sendJson(response, publish(searchParams))
  if (pathname === '/stand-in/push') return sendJson(response, push(Number(searchParams.get('id'))))
  if (pathname === '/stand-in/menus') return sendJson(response, giveMenus(searchParams))
  if (pathname === '/stand-in/monitoring') return sendJson(response, openService(Number(searchParams.get('company'))))
  if (pathname === '/stand-in/deposit') return sendJson(response, payIn(searchParams.get('mobile'), Number(searchParams.get('amount'))))
  const found = pathname.startsWith('/map/') && answerMap(pathname, searchParams)
  if (found) return sendJson(response, found)
  // The first source that returns something wins, so the order decides if two know the same path.
  const file = findFile(pathname) ?? pictures(pathname) ?? drawMap(pathname, searchParams) ?? webPages(pathname) ?? servicePages(request.method, pathname)
  if (!file) {
    // These headers go with whatever next answers: no other page may frame it, and it shares no
    // window group with pages of other origins.
    response.setHeader('content-security-policy', "frame-ancestors 'none'")
    response.setHeader('cross-origin-opener-policy', 'same-origin')
    return next()
  }
  response.setHeader('content-type', file.type)
  if (file.isUpload) response.setHeader('content-disposition', 'attachment')
  // The browser may show files, never run them.
  response.setHeader('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'; img-src data:")
  // Keeps the browser to the declared type instead of guessing one from the content.
  response.setHeader('x-content-type-options', 'nosniff')
  response.end(file.body)
}
