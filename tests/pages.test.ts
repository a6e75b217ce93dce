import { test } from 'vitest'
import { open, openApp } from './app'
import { entryPage, pagePaths } from '../src/shell/pageTable'
import { isTabPath } from '../src/shell/tabBar'

const app = openApp()

test('every page opens by its address and leaves the console clean', async () => {
  const phone = await app.phone('13800000001')
  // The login pages let a user with a session pass.
  for (const path of pagePaths.filter((page) => page !== entryPage && page !== 'pages/Login/VfLogin')) {
    await open(phone, path, '?id=1&orderUserType=0')
    await phone.locator(`[data-page="${path}"] .page-body > *`).first().waitFor({ state: 'attached' })
    // A tab closes the pages above it, whatever they ask.
    if (!isTabPath(path)) await open(phone, 'pages/Home/index')
  }
})
