// A slowed phone, and the stopwatches that `speed.mjs` holds to it. All times are in ms.
import { handset, keepSignIn, reach } from './handset.mjs'

const bytesPerSecond = 1_600_000 / 8
const slow = { rate: 4, latency: 150, throughput: bytesPerSecond }
const fast = { rate: 1, latency: 0, throughput: -1 }

/** Returns a signed-in phone with an empty cache. It is slow only while it is measured. */
export async function newPhone(browser, signIn) {
  const page = await browser.newPage(handset)
  page.setDefaultTimeout(40_000)
  await keepSignIn(page, signIn)
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Network.enable')

  async function setPace({ rate, latency, throughput }) {
    const network = { offline: false, latency, downloadThroughput: throughput, uploadThroughput: throughput }
    await devTools.send('Network.emulateNetworkConditions', network)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate })
  }

  async function slowly(measure) {
    await setPace(slow)
    return measure().finally(() => setPace(fast))
  }

  return { page, slowly, ...reach(page) }
}

/** From asking for the address until anything is painted, and until `content` shows. */
export function timeStart({ page, slowly }, address, content) {
  const times = selector => {
    const [first] = performance.getEntriesByName('first-contentful-paint')
    const shows = document.querySelector(selector)?.checkVisibility({ visibilityProperty: true })
    return first && shows && { paint: first.startTime, content: performance.now() }
  }
  return slowly(async () => {
    await page.goto(address, { waitUntil: 'commit' })
    return (await page.waitForFunction(times, content)).jsonValue()
  })
}

/** From the click that a tap makes until the next frame has been drawn. */
export async function timeTap({ page, slowly }, target) {
  await target.evaluate(element => element.scrollIntoView({ block: 'center', inline: 'center' }))
  // Two taps within half a second are a double tap.
  await page.waitForTimeout(500)
  const { x, y, width, height } = await target.boundingBox()
  await page.evaluate(() => {
    window.tapTime = new Promise(resolve => {
      const afterFrame = run =>
        requestAnimationFrame(() => scheduler.postTask(run, { priority: 'user-blocking' }))
      const time = ({ timeStamp }) => afterFrame(() => resolve(performance.now() - timeStamp))
      addEventListener('click', time, { capture: true, once: true })
    })
  })
  return slowly(async () => {
    await page.touchscreen.tap(x + width / 2, y + height / 2)
    return page.evaluate(() => window.tapTime)
  })
}

/** Scrolls the top page until nothing more comes. Returns the time of each frame, and the sum of all layout shifts. */
export const scrollThrough = ({ page, slowly }, pixelsPerFrame) =>
  slowly(() => page.locator('.page.on-top .page-body').evaluate(scrollToEnd, pixelsPerFrame))

/** Runs in the page. */
async function scrollToEnd(body, step) {
  const frames = []
  let shift = 0
  new PerformanceObserver(list => {
    for (const { value } of list.getEntries()) shift += value
  }).observe({ type: 'layout-shift' })

  let last = await new Promise(requestAnimationFrame)
  for (let lastMove = last; last - lastMove < 2000; ) {
    const top = body.scrollTop
    body.scrollBy(0, step)
    const hasMoved = body.scrollTop > top
    const now = await new Promise(requestAnimationFrame)
    if (hasMoved) {
      frames.push(now - last)
      lastMove = now
    }
    last = now
  }
  return { frames, shift }
}
