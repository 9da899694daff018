// Measures the built app on a slowed phone, and prints a table. Words after `--` choose among the measurements.
import { availableParallelism, loadavg } from 'node:os'
import { preview } from 'vite'
import { askSandbox, openBrowser } from './handset.mjs'
import { newPhone, scrollThrough, timeStart, timeTap } from './slowPhone.mjs'

const shopkeeper = '13800000001'
const customers = ['13800000021', '13800000022']
const rounds = { starts: 5, taps: 15 }

/**
 * Serves the bundle that was built last, so changes in the source count only after a new build.
 */
const server = await preview({ logLevel: 'error', preview: { port: 0, host: '127.0.0.1' } })
const address = server.resolvedUrls.local[0]
const browser = await openBrowser()
const control = (name, params) => askSandbox(address, name, params)
const phoneOf = async number => newPhone(browser, await control('signIn', { phone: number }))

async function open(number, path) {
  const phone = await phoneOf(number)
  await phone.page.goto(`${address}#${path}`)
  return phone
}

/**
 * Sorts a copy and takes one of the values, without averaging: of 15 times the median is the one
 * at index 7. The share must stay below 1, or the index falls past the end.
 */
const percentile = (values, share) => values.toSorted((a, b) => a - b)[Math.floor(values.length * share)]
const median = values => percentile(values, 0.5)

/** The cases take turns, so that whatever else the machine does slows all of them alike. */
async function inTurns(times, cases, measure) {
  // Results keep the order of the cases, so callers can match them by index, whatever the round.
  const results = cases.map(() => [])
  for (let round = 0; round < times; round++)
    for (const [nth, one] of cases.entries()) results[nth].push(await measure(one))
  return results
}

const print = (what, figures, aim = '') => console.log(what.padEnd(48) + figures.padEnd(24) + aim)
const ms = times => `${times.map(Math.round).join(' / ')} ms`
/**
 * Takes exactly two figures, the baseline first: 40 and 60 print as `40 / 60 ms` and `1.5×`.
 */
const compare = (what, [one, other], aim) =>
  print(what, ms([one, other]), `${(other / one).toFixed(1)}×, aim ${aim}`)

/**
 * Every start gets a new phone, because a second visit would find the files in its cache.
 */
async function start(number, path, content) {
  const phone = await phoneOf(number)
  const times = await timeStart(phone, `${address}#${path}`, content)
  await phone.page.close()
  return times
}

/** A chain's server sends photos. The sandbox draws, and every drawing shown slows the whole page down. */
async function usePhotos(page) {
  // The first picture on the page, saved as a JPEG, answers every later request for a picture. The
  // page must be open by then, and pictures that it has already loaded stay as they are.
  const body = await page.locator('.page img').first().screenshot({ type: 'jpeg' })
  const isPicture = ({ pathname }) => /\.(png|jpe?g)$/.test(pathname)
  await page.route(isPicture, route => route.fulfill({ body, contentType: 'image/jpeg' }))
}

const mallHome = () => start(customers[0], '/pages/index/main', '.widget[data-kind="cube"] img')

/** Pages that people open by their address, and what each shows first. */
const starts = {
  "shop's home": () => start(shopkeeper, '/pages/index/workbench', '.home .card h2'),
  "mall's home": mallHome,
  restaurant: () => start(customers[0], '/packagesB/diningroom-take/main?id=301', '.restaurant .head'),
  'goods page': () => start(customers[0], '/packagesC/conversionDetail/main?id=501', '.page .price'),
}

const measurements = {
  async start() {
    const times = await inTurns(rounds.starts, Object.values(starts), open => open())
    for (const [nth, name] of Object.keys(starts).entries()) {
      // Each moment has its own median, so the two figures may come from different rounds.
      const medians = ['paint', 'content'].map(moment => median(times[nth].map(one => one[moment])))
      print(`${name}: first paint / content`, ms(medians))
    }
  },

  async widgets() {
    const times = await inTurns(rounds.starts, [7, 40], async widgets => {
      // Both cases share one sandbox and take turns, so the size has to be set again before each
      // start.
      await control('resizeHome', { widgets })
      return (await mallHome()).content
    })
    compare("mall's home with 7 / 40 widgets", times.map(median), 'alike')
  },

  async page() {
    // The bare button shows what a tap costs on this machine without the app, as the measure for
    // the other figure.
    const bare = await phoneOf(shopkeeper)
    await bare.page.setContent(
      '<meta name="viewport" content="width=device-width"><button onclick="this.textContent++">0</button>',
    )
    const app = await open(shopkeeper, '/pages/index/manage')
    const tapBare = () => timeTap(bare, bare.page.locator('button'))
    // Only the tap is timed. Waiting for the article and going back bring the app to where the
    // next round can tap again.
    async function openPage() {
      const time = await timeTap(app, app.screen.getByText('售后管理'))
      await app.page.locator('.page.on-top article').first().waitFor()
      await app.page.goBack()
      return time
    }
    // This first opening isn't counted: it fetches what the page needs, so that the rounds time a
    // loaded page.
    await openPage()
    const times = await inTurns(rounds.taps, [tapBare, openPage], tap => tap())
    compare('tap on a bare button / that opens a loaded page', times.map(median), '2×')
  },

  async menu() {
    const phones = []
    const frames = []
    for (const [nth, count] of [50, 500].entries()) {
      // The menu grows before the phone opens it, so each phone loads the size meant for it.
      await control('growMenu', { shopId: 301, count })
      const phone = await open(customers[nth], '/packagesB/diningroom-take/main?id=301&orderType=2')
      await usePhotos(phone.page)
      await phone.thing('自取').last().click()
      await phone.thing('招牌').click()
      await phone.thing('增加一件').first().waitFor()
      // A high percentile, since a median would hide the few slow frames that make scrolling
      // stutter.
      frames.push(percentile((await scrollThrough(phone, 80)).frames, 0.95))
      phones.push(phone)
    }
    const times = await inTurns(rounds.taps, phones, phone =>
      timeTap(phone, phone.page.locator('.dish .more').last()),
    )
    compare('"+" at the end of a menu of 50 / 500', times.map(median), 'alike')
    compare('scrolling them: 95th percentile of the frames', frames, 'alike')
  },

  async seats() {
    const phones = []
    // The hall has to be opened once before it can be resized, and the reload then fetches it in
    // its new size. The seat is awaited both times: first so that the hall has been looked at,
    // then so that it can be tapped.
    for (const seats of [60, 600]) {
      const phone = await open(customers[0], '/packagesH/cinemaIndex/main?id=1')
      await phone.screen.getByRole('tab', { name: '明天' }).click()
      await phone.screen.getByRole('button', { name: '购票' }).first().click()
      await phone.thing('3排5座').waitFor()
      // The control resizes the hall that was looked at last.
      await control('resizeHall', { seats })
      await phone.page.reload()
      phones.push(phone)
      await phone.thing('3排5座').waitFor()
    }
    const times = await inTurns(rounds.taps, phones, phone =>
      timeTap(phone, phone.screen.locator('.seat[aria-label="3排5座"]')),
    )
    compare('a seat among 60 / 600', times.map(median), 'alike')
  },

  async gallery() {
    const phone = await open(customers[0], '/packagesE/custom/main?frameworkId=70')
    await phone.page.locator('.widget img').first().waitFor()
    const { shift } = await scrollThrough(phone, 30)
    print('layout shift while scrolling past every widget', shift.toFixed(2), 'aim under 0.1')
  },
}

// These words repeat the values of `slow` in `slowPhone.mjs` and must change with them.
console.log('4× slower processor, 1.6 Mbit/s, 150 ms; medians\n')
const asked = process.argv.slice(2)
for (const [name, measure] of Object.entries(measurements)) {
  if (asked.length && !asked.includes(name)) continue
  // Measurements resize things in the sandbox, so each starts from a reset one. Closing the
  // contexts afterwards keeps phones left open from taking processor time from the next.
  await control('reset')
  await measure()
  for (const context of browser.contexts()) await context.close()
}
/**
 * The second figure is the load over the last five minutes.
 */
const [, load] = loadavg()
if (load > availableParallelism())
  console.log(
    `\nThis machine was overloaded (${load.toFixed(0)} tasks for ${availableParallelism()} cores), so all times are too long.`,
  )
await browser.close()
await server.close()
