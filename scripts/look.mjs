// Takes pictures of pages as a phone shows them, from the running `npm start`:
//   node scripts/look.mjs 13800000001 'pages/Home/index' 'pages/Home/NewsDetail?id=5' …
// The first word is the account (or `-` for none); the pictures land in .shots/, what the console said is printed.
import { mkdirSync } from 'node:fs'
import { openBrowser, openPhone } from '../tests/browser.mjs'

const [mobile = '-', ...pages] = process.argv.slice(2)
const server = process.env.APP ?? 'http://localhost:5173'
mkdirSync('.shots', { recursive: true })

const browser = await openBrowser()
const phone = await openPhone(browser, server, mobile === '-' ? undefined : mobile)
for (const address of pages) {
  await phone.goto(`${server}/#/${address}`)
  await phone.waitForTimeout(900)
  const file = `.shots/${address.replace(/\W+/g, '-')}.png`
  await phone.screenshot({ path: file })
  console.log(file, phone.complaints.splice(0).join('\n') || 'clean')
}
await browser.close()
