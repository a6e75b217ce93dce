// Measures the built app in a real browser at 390 × 844, the processor slowed four times. A bench, not a test.
import { gzipSync } from 'node:zlib'
import { build, preview, runnerImport } from 'vite'
import { logIn, openBrowser, openPhone } from '../tests/browser.mjs'

const outDir = '.bench'
await build({ mode: 'test', logLevel: 'warn', build: { outDir } })
const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 4180 } })
const address = server.resolvedUrls?.local[0] ?? ''
const browser = await openBrowser()

/** @param {import('playwright-core').Page} phone */
async function slow(phone) {
  const devTools = await phone.context().newCDPSession(phone)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return devTools
}

async function firstLoad() {
  const phone = await openPhone(browser, 'about:blank')
  await slow(phone)
  /** @type {import('playwright-core').Response[]} */
  const responses = []
  phone.on('response', (response) => responses.push(response))
  await phone.goto(address, { waitUntil: 'networkidle' })
  const sizes = await Promise.all(responses.map(async (response) => gzipSync(await response.body()).length))
  const paints = await phone.evaluate(
    () =>
      new Promise((resolve) => {
        new PerformanceObserver((list) => {
          const largest = list.getEntries().at(-1)?.startTime
          resolve({ first: performance.getEntriesByName('first-contentful-paint')[0]?.startTime, largest })
        }).observe({ type: 'largest-contentful-paint', buffered: true })
      }),
  )
  await phone.context().close()
  return { kilobytes: sizes.reduce((sum, size) => sum + size, 0) / 1000, requests: sizes.length, ...paints }
}

/** A user with a session starts the app on a slow connection, its files not yet stored; gives the milliseconds until goods show. */
async function firstGoods(/** @type {import('playwright-core').BrowserContextOptions['storageState']} */ session) {
  const context = await browser.newContext({ storageState: session, viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true })
  const phone = await context.newPage()
  const devTools = await slow(phone)
  await devTools.send('Network.enable')
  // 1.6 Mbit/s, times three: the preview server sends its files uncompressed.
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 600_000,
    uploadThroughput: 100_000,
  })
  await phone.goto(address, { waitUntil: 'commit' })
  const card = await phone.waitForFunction(() => document.querySelector('.hot-card') && performance.now(), undefined, { polling: 'raf' })
  const time = Number(await card.jsonValue())
  await context.close()
  return time
}

/** Resolves when nothing has been fetched for a second. */
async function quiet(/** @type {import('playwright-core').Page} */ phone) {
  let last = Date.now()
  const fetched = () => (last = Date.now())
  phone.on('request', fetched)
  while (Date.now() - last < 1000) await phone.waitForTimeout(100)
  phone.off('request', fetched)
}

/** Opens a page as a tap does; gives the milliseconds until its content has been painted. */
const openInPage = (/** @type {string} */ path) =>
  new Promise((resolve, reject) => {
    const start = performance.now()
    setTimeout(() => reject(new Error(`${path} did not open`)), 10_000)
    location.hash = `/${path}?id=1&orderUserType=0`
    const look = () => {
      const content = document.querySelector(`[data-page="${path}"] .page-body`)?.firstElementChild
      // What is there before a frame is painted with it.
      if (content) setTimeout(() => resolve(performance.now() - start))
      else requestAnimationFrame(look)
    }
    look()
  })

/** @type {Map<string, number>} */
const openings = new Map()
const slowest = (/** @type {number} */ count) => [...openings].toSorted(([, a], [, b]) => b - a).slice(0, count)

/** From the tap to the first paint of the slowest pages, each opened for the first time: into `openings`, if quicker. */
async function openSlowest(/** @type {number} */ count) {
  const phone = await openPhone(browser, address)
  await logIn(phone, '13800000001')
  // Pages are fetched while the phone is idle.
  await quiet(phone)
  await slow(phone)
  const rest = () => phone.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)))
  for (const [path, before] of slowest(count)) {
    openings.set(path, Math.min(before, Number(await phone.evaluate(openInPage, path))))
    await rest()
    if (await phone.evaluate(() => history.state.pages.length > 1)) {
      await phone.evaluate(() => history.back())
      // Some lead further back than to the page below, and some ask first.
      await phone
        .locator(`[data-page="${path}"]`)
        .waitFor({ state: 'detached', timeout: 1000 })
        .catch(() => {})
    }
    await rest()
  }
  await phone.context().close()
}

/** A finger flings through a mall of a thousand listings; gives the milliseconds between frames. */
async function longList() {
  const phone = await openPhone(browser, address)
  await logIn(phone, '13800000001')
  await phone.route('**/platform/api', async (route) => {
    const request = route.request().postDataJSON()
    const { pageNo } = request.data ?? {}
    if (request.command !== 'hot_resource_list' || pageNo > 100) return route.continue()
    const reply = await route.fetch({ postData: { ...request, data: { ...request.data, pageNo: 1 } } })
    const body = await reply.json()
    for (const row of body.data.list) row.id += pageNo * 10_000
    return route.fulfill({ json: body })
  })
  await phone.evaluate(() => (location.hash = '/pages/Shop/index'))
  const rows = phone.locator('.paged-row')
  await rows.first().waitFor()
  const end = phone.locator('.paged-end', { hasText: '到底' })
  for (const patience = Date.now() + 60_000; !(await end.count());) {
    if (Date.now() > patience) throw new Error('The list has no end')
    await phone.evaluate(() => document.querySelector('.paged-end')?.scrollIntoView())
  }
  const devTools = await slow(phone)
  const frames = phone.evaluate(
    () =>
      new Promise((resolve) => {
        /** @type {number[]} */
        const times = []
        requestAnimationFrame(function next(time) {
          times.push(time)
          if (times.length < 600) requestAnimationFrame(next)
          else resolve(times.slice(1).map((end, index) => end - Number(times[index])))
        })
      }),
  )
  await devTools.send('Input.synthesizeScrollGesture', { x: 195, y: 400, yDistance: 60_000, speed: 8000, gestureSourceType: 'touch' })
  const times = /** @type {number[]} */ (await frames).toSorted((a, b) => a - b)
  const count = await rows.count()
  await phone.context().close()
  return { count, usual: times[Math.floor(times.length * 0.95)], longest: times.at(-1) }
}

/**
 * Replies to `command` hold many rows.
 * @param {import('playwright-core').Page} phone
 * @param {string} command
 * @param {string} list where they stand
 * @param {number} count
 */
const lengthen = (phone, command, list, count) =>
  phone.route('**/platform/api', async (route) => {
    if (route.request().postDataJSON().command !== command) return route.fallback()
    const body = await (await route.fetch()).json()
    const rows = body.data[list]
    body.data[list] = Array.from({ length: count }, (_, at) => ({ ...rows[at % rows.length], id: 1_000_000 + at }))
    return route.fulfill({ json: body })
  })

/** Gives the milliseconds until a table of so many prices can be changed. */
async function openPrices(/** @type {number} */ count) {
  const phone = await openPhone(browser, address, '13800000001')
  await lengthen(phone, 'query_receipt_price', 'data', count)
  await quiet(phone)
  await slow(phone)
  const start = Date.now()
  await phone.evaluate(() => (location.hash = '/pages/sellerCenter/shopManage/maintainPrice?shopId=501'))
  await phone.waitForFunction((rows) => document.querySelectorAll('.row-card .van-field').length > rows * 9, count, { polling: 'raf' })
  const time = Date.now() - start
  await phone.context().close()
  return time
}

/** Gives the most milliseconds from a key to what it changes, in a settlement of a hundred lines. */
async function typeInSettlement() {
  const phone = await openPhone(browser, address, '13800000001')
  await lengthen(phone, 'query_wait_settle', 'transportItemList', 100)
  await phone.evaluate(() => (location.hash = '/pages/sellerCenter/orderManage/index?orderUserType=0&tabIndex=4'))
  await phone.getByRole('button', { name: '订单结算' }).first().click()
  await phone.getByRole('checkbox', { name: '全选' }).click()
  const field = phone.locator('.main-figure input').first()
  await field.focus()
  await quiet(phone)
  await slow(phone)
  const times = []
  for (let turn = 0; turn < 9; turn += 1) {
    times.push(
      await field.evaluate(
        (input, text) =>
          new Promise((resolve) => {
            const start = performance.now()
            Object.assign(input, { value: text }).dispatchEvent(new Event('input', { bubbles: true }))
            requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)))
          }),
        `${turn + 1}`,
      ),
    )
  }
  await phone.context().close()
  return Math.max(...times)
}

async function heap() {
  const phone = await openPhone(browser, address)
  await logIn(phone, '13800000001')
  const listings = await phone.evaluate(async () => {
    const body = JSON.stringify({ command: 'hot_resource_list', data: { type: 0, pageNo: 1, pageSize: 30 } })
    const reply = await fetch('/platform/api', { method: 'POST', headers: { saasToken: localStorage.getItem('token') ?? '' }, body })
    return (await reply.json()).data.list
  })
  const devTools = await slow(phone)
  for (const { id, companyName } of listings) {
    await phone.evaluate((listing) => (location.hash = `/pages/ShopCenter/resourceDetail?id=${listing}&type=2`), id)
    await phone.locator('.page').last().getByText(companyName).first().waitFor()
  }
  await quiet(phone)
  await devTools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devTools.send('Runtime.getHeapUsage')
  await phone.context().close()
  return usedSize
}

/** What else runs on the machine only adds time: of several turns the quickest counts. */
async function quickest(/** @type {() => Promise<number>} */ measure) {
  const times = []
  for (let turn = 0; turn < 3; turn += 1) times.push(await measure())
  return Math.min(...times)
}

const loads = []
for (let turn = 0; turn < 5; turn += 1) loads.push(await firstLoad())
const [first] = loads.toSorted((a, b) => a.first - b.first)
const visitor = await openPhone(browser, address, '13800000001')
const session = await visitor.context().storageState()
await visitor.context().close()
const goods = await quickest(() => firstGoods(session))

const { module } = await runnerImport('./src/shell/pageTable.ts')
for (const path of module.pagePaths) openings.set(path, Infinity)
// They let a user with a session pass.
for (const path of [module.entryPage, 'pages/Login/VfLogin']) openings.delete(path)
// The slowest again: they may be slow, or the machine was busy.
for (const count of [Infinity, 15, 15]) await openSlowest(count)
const used = await heap()
const list = await longList()
const [few, many] = [await quickest(() => openPrices(20)), await quickest(() => openPrices(200))]
const key = await quickest(typeInSettlement)
await browser.close()
await server.close()
const names = slowest(5).map(([path, time]) => `${path} ${time.toFixed(0)}`)

console.log(`first load            ${first.kilobytes.toFixed(1)} KB compressed, ${first.requests} requests
first / largest paint ${first.first.toFixed(0)} / ${first.largest.toFixed(0)} ms
first goods           ${goods.toFixed(0)} ms, connection with 150 ms and 1.6 Mbit/s
tap to first paint    median ${slowest(openings.size / 2)
  .at(-1)?.[1]
  .toFixed(0)} ms, ${openings.size} pages; the slowest: ${names.join(', ')}
heap, 30 pages open   ${(used / 1e6).toFixed(1)} MB
scrolling ${list.count} rows   95 % of frames within ${list.usual?.toFixed(0)} ms, the longest ${list.longest?.toFixed(0)} ms
form of 20 / 200 rows  opens in ${few} / ${many} ms
a key among 100 lines takes at most ${key.toFixed(0)} ms`)
