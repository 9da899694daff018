// Saves a picture of each page named, as a phone shows it, and a sheet with all of them side by side.
import { mkdirSync } from 'node:fs'
import { createServer } from 'vite'
import { askSandbox, handset, keepSignIn, openBrowser, reach } from './handset.mjs'

const usage = `npm run shot -- ROAD…
  '/pages/index/data > 周'              opens a page, and taps what has this text or label
  '/pages/login/account > 请输入手机号=138'  fills the field with this placeholder or label
  '@shipOrder {"id":5} > /path?id={id}'  runs a control of the sandbox; {name} is what controls have answered
  '… > 2000ms'                          waits
PHONE=13800000005 signs in as another shop, FULL=1 shows the whole length,
BARS=47,34 keeps the height of a phone's bars free above and below, KEYBOARD=300 takes that height for a keyboard`

const roads = process.argv.slice(2)
if (!roads.length) {
  console.error(usage)
  process.exit(1)
}

/**
 * Port 0 takes any free port, so the address can be read only once the server listens.
 */
const server = await createServer({ logLevel: 'error', server: { port: 0, host: '127.0.0.1', watch: null } })
await server.listen()
const address = server.resolvedUrls.local[0]
const browser = await openBrowser(['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'])
const { FULL, KEYBOARD = 0, BARS = '0,0' } = process.env
/**
 * The environment gives text, which the subtraction turns into a number: FULL=1 with KEYBOARD=300
 * leaves 2100.
 */
const viewport = { ...handset.viewport, height: (FULL ? 2400 : handset.viewport.height) - KEYBOARD }
const page = await browser.newPage({ ...handset, viewport, deviceScaleFactor: 2 })
const [top, bottom] = BARS.split(',').map(Number)
const devTools = await page.context().newCDPSession(page)
await devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top, bottom: KEYBOARD ? 0 : bottom } })
page.on('console', message => message.type() === 'error' && console.error(message.text()))
page.on('pageerror', problem => console.error(problem.message))
await keepSignIn(page, await askSandbox(address, 'signIn', { phone: process.env.PHONE ?? '13800000001' }))

/**
 * Filled from here on, so these listeners must be in place before the first page opens.
 */
const underWay = new Set()
page.on('request', request => underWay.add(request))
for (const end of ['requestfinished', 'requestfailed']) page.on(end, request => underWay.delete(request))

/** Until nothing has been asked for half a second; a call that was made slow is not waited out. */
async function rest() {
  const code = () => [...underWay].some(request => request.resourceType() === 'script')
  // A turn takes 100 ms, and five quiet ones in a row end the wait. A turn counts as a tenth while
  // a script is loading: the limit is about 5 s for other requests, but 50 s for code.
  for (let quiet = 0, waited = 0; quiet < 5 && waited < 50; waited += code() ? 0.1 : 1) {
    await page.waitForTimeout(100)
    quiet = underWay.size ? 0 : quiet + 1
  }
}

const { screen, thing, field } = reach(page)
const answered = {}
const patience = { timeout: 8000 }

async function open(path) {
  // Going to the same address with another hash would not load the document anew. Requests of the
  // page that was left are forgotten, or rest() might wait for them.
  await page.goto('about:blank')
  underWay.clear()
  await page.goto(`${address}#${path}`, { timeout: 120_000 })
  await page.locator('.page').first().waitFor()
}

async function tap(text) {
  const containing = screen.getByText(text).filter({ visible: true })
  // Either kind of match may come first, and both may be there, hence `first()`. Only then is it
  // settled which to tap: a thing of that name before mere text, and the last of several.
  await containing.or(thing(text)).first().waitFor(patience)
  await ((await thing(text).count()) ? thing(text) : containing).last().click(patience)
}

const control = async (name, params) =>
  Object.assign(answered, await askSandbox(address, name, JSON.parse(params || '{}')))

/**
 * The first pattern that fits wins, so the order counts: `/path?id=5` must be taken as an address
 * before the pattern with `=` sees it, and the last one takes whatever is left.
 */
const steps = [
  [/^@(\w+)\s*(.*)$/, control],
  [/^(\/.*)$/, open],
  [/^(\d+)ms$/, time => page.waitForTimeout(Number(time))],
  [/^(.+?)=(.*)$/, (name, value) => field(name).fill(value, patience)],
  [/^(.*)$/, tap],
]

async function walk(road) {
  for (const written of road.split(' > ')) {
    // A name without an answer stays as written. JSON such as {"id":5} is left alone, since its
    // quotes don't fit the pattern.
    const step = written.trim().replace(/\{(\w+)\}/g, (whole, name) => answered[name] ?? whole)
    const [pattern, take] = steps.find(([pattern]) => pattern.test(step))
    try {
      await take(...pattern.exec(step).slice(1))
    } catch (problem) {
      // Only this road ends here. Its picture is still taken, showing where it stopped, and the
      // other roads follow.
      console.error(`stopped at “${step}”: ${problem.message.split('\n')[0]}`)
      process.exitCode = 1
      return
    }
    if (take !== control) await rest()
  }
}

mkdirSync('shots', { recursive: true })
const pictures = []
for (const road of roads) {
  await walk(road)
  // A road of controls alone gives no picture, but its answers stay for the roads after it.
  const seen = road.split(' > ').filter(step => !step.startsWith('@'))
  if (!seen.length) continue
  // '/pages/index/data > 周' gives `pages-index-data-周`, and a road without letters or digits gives
  // `home`.
  const name = (seen.join(' ').match(/[\p{L}\d]+/gu) ?? ['home']).join('-').slice(0, 80)
  const path = `shots/${pictures.length + 1}-${name}.png`
  pictures.push(await page.screenshot({ path }))
  console.log(path)
}

/**
 * A picture takes 390 and two margins of 4, so 398. Six of them make a sheet 1592 wide with two
 * rows, and `fullPage` stretches the height of 1 to fit.
 */
const sheet = await browser.newPage({
  viewport: { width: Math.min(4, pictures.length || 1) * 398, height: 1 },
})
await sheet.setContent(`<body style="margin:0;display:flex;flex-wrap:wrap;background:#444">
  ${pictures.map(picture => `<img width="390" style="margin:4px" src="data:image/png;base64,${picture.toString('base64')}">`).join('')}`)
await sheet.screenshot({ path: 'shots/sheet.png', fullPage: true })
console.log('shots/sheet.png')
await browser.close()
await server.close()
