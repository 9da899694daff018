// Saves a picture of each page named, as a phone shows it: npm run shot -- /pages/index/data "/packagesC/addressList/main?type=1"
import { mkdirSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { findChromium, quietly } from './chromium.mjs'

const paths = process.argv.slice(2)
if (!paths.length) {
  console.error(
    'npm run shot -- PATH…   (PHONE=13800000005 signs in as another shop, FULL=1 shows the whole length)',
  )
  process.exit(1)
}

const server = await createServer({ logLevel: 'error', server: { port: 0, host: '127.0.0.1' } })
await server.listen()
const address = server.resolvedUrls.local[0]
const browser = await chromium.launch({ executablePath: findChromium(), args: quietly })
const context = await browser.newContext({
  viewport: { width: 390, height: process.env.FULL ? 2400 : 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
})
const page = await context.newPage()
page.on('console', message => message.type() === 'error' && console.error(message.text()))
page.on('pageerror', problem => console.error(problem.message))

const { data } = await (
  await fetch(`${address}sandbox/signIn?phone=${process.env.PHONE ?? '13800000001'}`)
).json()
await page.addInitScript(({ token, user }) => {
  if (!location.protocol.startsWith('http')) return
  localStorage.setItem('token', JSON.stringify(token))
  localStorage.setItem('userInfo', JSON.stringify(user))
}, data)

mkdirSync('shots', { recursive: true })
for (const path of paths) {
  await page.goto('about:blank')
  await page.goto(`${address}#${path}`)
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(1500)
  const file = `shots/${path.replace(/^\//, '').replace(/\W+/g, '-')}.png`
  await page.screenshot({ path: file })
  console.log(file)
}
await browser.close()
await server.close()
