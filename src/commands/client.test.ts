// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { uploadFilePromise } from './attachment'
import { command, httpRequest, question } from './client'
import { readCardFront } from './recognition'
import { CommandFailure } from './reply'
import { currentToast, questions, toast } from '@/shell/feedback'
import { reLaunch, topPage } from '@/shell/stack'

/**
 * Stands in for the network in the whole file; replies are queued on it and used up in the order
 * of the calls.
 */
const post = vi.fn<typeof fetch>()
vi.stubGlobal('fetch', post)

/**
 * Text goes out as it is, so a body that is no JSON can be tried; other values are serialized.
 * `status` is that of HTTP and independent of the `code` in the body.
 */
const answer = (body: unknown, status = 200) => post.mockResolvedValueOnce(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }))
const sent = (call: number) => {
  const { body, headers } = post.mock.calls[call]![1]!
  return { envelope: JSON.parse(String(body)) as Record<string, unknown>, headers }
}

// Toast, questions, token and page stack outlive a test, so each starts from the same state.
// `mockReset` also drops replies that were queued but not used.
beforeEach(async () => {
  post.mockReset()
  currentToast.value = null
  questions.length = 0
  localStorage.setItem('token', 'T')
  // The race lets the hook go on without waiting for the page change to finish.
  await Promise.race([reLaunch('pages/Home/index'), Promise.resolve()])
})

test('wraps the data, sends the token and gives back the reply', async () => {
  // The code is a text and `mess` is missing; the caller still gets the number 200 and an empty
  // `mess`.
  answer({ code: '200', data: 3 })
  answer({ code: 200 })
  await expect(command<{ a: number }>('count')({ a: 1 })).resolves.toEqual({ code: 200, mess: '', data: 3 })
  // @ts-expect-error A command whose types are not written cannot be called.
  await command('count')()
  // The session's token travels in the `saasToken` header; `accesstoken` in the envelope is a
  // fixed word.
  expect(sent(0)).toEqual({
    envelope: { accesstoken: 'accesstoken', timestamp: expect.any(Number), version: '1.0', command: 'count', data: { a: 1 } },
    headers: { 'content-type': 'application/json', saasToken: 'T', 'x-connection': 'close' },
  })
  expect(sent(1).envelope).not.toHaveProperty('data')
  // The timestamp stays the same from one call to the next instead of being taken for each.
  expect(sent(1).envelope.timestamp).toBe(sent(0).envelope.timestamp)
})

test('without a session only the open commands go out', async () => {
  localStorage.clear()
  answer({ code: 200 })
  await httpRequest('query_car_type')
  expect(sent(0).headers).toMatchObject({ saasToken: '' })
  await expect(httpRequest('user_detail')).rejects.toMatchObject({ kind: 'expired', mess: '登录过期，请重新登录' })
  // Still the one call of `query_car_type`: `user_detail` was rejected before anything was sent.
  expect(post).toHaveBeenCalledOnce()
  expect(topPage.value?.path).toBe('pages/Login/index')
})

const refused = { code: 500, mess: '库存不足' }
// Columns: name, body, HTTP status, toast, failure. HTTP 404 expects undefined because no toast is
// shown, though the caller still gets a failure.
test.each([
  ['a refusal', refused, 200, '库存不足', { kind: 'refused', mess: '库存不足', reply: refused }],
  ['an expired session', { code: 401, mess: '' }, 200, '登录过期，请重新登录', { kind: 'expired' }],
  ['a missing right', { code: 403, mess: '' }, 200, '您的公司未分配此权限给您,请联系您公司管理员', { kind: 'refused', reply: { code: 403 } }],
  ['HTTP 502', 'Bad gateway', 502, '系统异常！', { kind: 'lost' }],
  ['HTTP 404', 'Not found', 404, undefined, { kind: 'lost' }],
  ['a body that is no JSON', '<html>', 200, '系统异常！', { kind: 'lost' }],
])('tells the user of %s, and the caller what it is', async (_, body, status, told, failure) => {
  answer(body, status)
  await expect(httpRequest('any')).rejects.toMatchObject(failure)
  expect(currentToast.value?.text).toBe(told)
})

test.each([
  ['a lost reply', undefined, '网络错误，请检查您的的网络'],
  ['what a question was refused with', { code: 500, mess: '场次不存在' }, '场次不存在'],
])('%s is told once what came before has been read', async (_, reply, told) => {
  // Has to come before the first toast, so that the time it stays up runs on the fake clock.
  vi.useFakeTimers()
  toast('付款成功')
  if (reply) answer(reply)
  else post.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  await expect(question<void>('any')()).rejects.toBeInstanceOf(CommandFailure)
  // The failure is known by now but must not replace a message that the user is still reading.
  expect(currentToast.value?.text).toBe('付款成功')
  vi.advanceTimersByTime(2000)
  expect(currentToast.value?.text).toBe(told)
  vi.useRealTimers()
})

test.each([401, 409, 500])('a refusal %i that belongs to an earlier session leaves the new one alone', async (code) => {
  let reply = (_: Response) => {}
  // The executor runs at once, so `reply` can already settle the response when the request goes
  // out. This holds the answer back until the token has changed.
  post.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
  const late = httpRequest('any')
  // The request left with token "T"; its answer arrives under "new". A late 401 must therefore not
  // sign the new session out, nor a 409 open a page.
  localStorage.setItem('token', 'new')
  reply(new Response(JSON.stringify({ code, mess: '库存不足' })))
  // The earlier caller is still rejected, not left waiting.
  await expect(late).rejects.toBeTruthy()
  expect(currentToast.value).toBeNull()
  expect(localStorage.getItem('token')).toBe('new')
  expect(topPage.value?.path).toBe('pages/Home/index')
})

// With a company the user is sent to its administrator; without one, the server's own words are
// shown.
test.each([
  [101, '您的公司未分配此权限给您,请联系您公司管理员'],
  [null, '请先完成认证'],
])('who belongs to company %s hears who can help him to a right', async (customerId, told) => {
  localStorage.setItem('userInfo', JSON.stringify({ userId: 8, customerId }))
  answer({ code: 403, mess: '请先完成认证' })
  await expect(httpRequest('any')).rejects.toMatchObject({ kind: 'refused' })
  expect(currentToast.value?.text).toBe(told)
})

// The session's end shows itself in two ways: as HTTP status 401, or as code 401 in a reply with
// status 200.
test.each([
  ['stored', uploadFilePromise, 401, { data: [] }],
  ['read', readCardFront, 200, { code: 401, mess: '请登录' }],
] as const)('a photo that should be %s leads to the login once the session has ended', async (_, send, status, reply) => {
  // The first reply serves the reading of the picture from its blob address, the second the
  // upload.
  answer('photo')
  answer(reply, status)
  await expect(send({ url: 'blob:1', name: '磅单.jpg' })).rejects.not.toBeInstanceOf(Error)
  expect(currentToast.value?.text).toBe('登录过期，请重新登录')
  expect(topPage.value?.path).toBe('pages/Login/index')
  expect(localStorage.getItem('token')).toBeNull()
})

test('a missing enterprise certification opens its page once', async () => {
  answer({ code: 409 })
  answer({ code: 409 })
  await httpRequest('any').catch(() => {})
  const certification = topPage.value
  expect(certification?.path).toBe('pages/Home/BusinessAuth')
  await httpRequest('any').catch(() => {})
  // Compares identity: a second page with the same path would fail here.
  expect(topPage.value).toBe(certification)
})

test('one notice at a time, which leads to the page that it names', async () => {
  answer({ code: 408, mess: '请先完善店铺', data: { appPath: '/pages/sellerCenter/shopManage/detail?id=7' } })
  answer({ code: 408, mess: '第二条' })
  await httpRequest('any').catch(() => {})
  await httpRequest('any').catch(() => {})
  expect(questions.map(({ text }) => text)).toEqual(['请先完善店铺'])
  // The first question is still open, so the second notice becomes a toast.
  expect(currentToast.value?.text).toBe('第二条')
  questions[0]!.answer(true)
  // The page opens some time after the answer, hence the waiting. The leading slash of `appPath`
  // is gone, and the id arrives as the text "7".
  await vi.waitFor(() => expect(topPage.value).toMatchObject({ path: 'pages/sellerCenter/shopManage/detail', query: { id: '7' } }))
})
