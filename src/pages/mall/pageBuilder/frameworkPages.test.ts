/*
 * Opens the pages that are built from widgets and checks which definition each one asks for, for
 * which mall, and how many widgets it shows. The table covers what differs between the pages; the
 * later tests deal with failing widgets, changed definitions and the choice of another mall. Many
 * of them count the requests for the definition, since a needless one means that the page was
 * built anew and lost its place.
 */
import { expect, test } from 'vitest'
import { topPage } from '@/host'
import { store, stored } from '@/platform/storage'
import { control, openApp } from '@/testing/openApp'

const rowsCall = '/framework/pageFrameworkList.json'
const points = '/packagesE/integralShop/main'

const widgetCount = () => document.querySelectorAll('.widget').length
/**
 * Makes 54 the current mall, which is what a page falls back on when its address names none.
 */
const before = () => store('hotmId', 54)

// Each entry of `slices` is the count before the next reach of the bottom. The market page has
// nine widgets: 7 at first, 9 after one reach, and still 9 after another. The points row names
// another definition and mall in its address to show that both are ignored.
test.each([
  {
    address: '/packagesE/market/main?frameworkId=11',
    asked: { frameworkId: '11', marketId: '54' },
    slices: [7, 9, 9],
    name: 'market',
    advert: '3',
    card: { title: '榕江汇', path: '/packagesE/market/main?marketId=54&frameworkId=11' },
  },
  {
    address: '/packagesE/custom/main?frameworkId=70&marketId=1',
    asked: { frameworkId: '70', marketId: '1' },
    slices: [7, 14, 21],
    name: 'custom',
    advert: '9',
    card: { title: '装修样板间', path: '/packagesE/custom/main?marketId=1&frameworkId=70' },
  },
  {
    address: `${points}?frameworkId=70&marketId=1`,
    asked: { frameworkId: '64', marketId: '54' },
    slices: [5, 7, 8],
    name: 'integralShop',
    advert: '2',
    card: { title: '积分商城', path: `${points}?frameworkId=64` },
  },
  {
    address: '/packagesE/parking/main?marketId=2',
    asked: { frameworkId: '65', marketId: '2' },
    slices: [5, 6, 6],
    name: 'parking',
    advert: '8',
    card: { title: 'Orvessa停车场', path: '/packagesE/parking/main' },
  },
  {
    address: '/packagesF/shopIndex/index?shopId=401',
    asked: { frameworkId: '100401', marketId: '54' },
    slices: [5, 5, 5],
    name: '',
  },
])('$address', async ({ address, asked, slices, name, advert, card }) => {
  const app = await openApp(address, { before: () => [before(), store('newUser', '1')] })
  expect(app.sent('/framework/getFramework.json')).toEqual([asked])
  // The shop page has no advert, so it must not even ask for one.
  expect(app.sent('/index/getPlayScreenIndexImgList.json').map(({ type }) => type)).toEqual(
    advert ? [advert] : [],
  )
  expect(stored('for')).toBe(name)
  // For the shop page the row has no card, and the page must have none either.
  expect(topPage.value?.card?.()).toEqual(card)
  for (const count of slices) {
    expect(widgetCount()).toBe(count)
    await app.reachBottom()
  }
})

test('a widget that fails leaves the others alone, and is asked for again', async () => {
  // Only the next request for rows is lost, so one widget fails while its neighbours get their
  // answers.
  const app = await openApp(points, { before: () => control('nextCall', { path: rowsCall, lost: true }) })
  expect(app.text()).toMatch(/积分兑换\s*没有加载成功[\s\S]*好券免费领[\s\S]*会员专区/)
  await app.tap('重试')
  expect(app.text()).not.toContain('没有加载成功')
  expect(app.text()).toContain('会员纪念杯')
  // The retry asked for the rows of that widget alone; the definition was not read a second time.
  expect(app.sent('/framework/getFramework.json')).toHaveLength(1)
})

test('a widget whose definition has changed says so, and its retry builds the page anew', async () => {
  const app = await openApp(points)
  // Changed after the first five widgets were loaded, so it is the next ones, asked for at the
  // bottom, that notice it.
  await control('changeDefinition', { frameworkId: 64, notice: '双倍积分' })
  await app.reachBottom()
  expect(app.text()).toContain('页面已发生改变，请下拉刷新页面')
  await app.tap('重试')
  expect(app.text()).toContain('双倍积分')
  // The page starts over with its first slice of five, not with the seven reached before.
  expect(widgetCount()).toBe(5)
})

test("who follows a shared link to a mall comes from there to that mall's cinema", async () => {
  const app = await openApp('/packagesE/market/main?marketId=2&frameworkId=11', { phone: '13800000021' })
  await app.tap('电影')
  // No mall was stored before, so the 2 can only come from the link.
  expect([app.path(), app.query()]).toEqual(['/packagesH/cinemaIndex/main', { id: '2' }])
})

test('the custom page opens anew for the mall that is chosen from its bar', async () => {
  const app = await openApp('/packagesE/custom/main?frameworkId=71&marketId=1')
  await control('placePhone', { place: '榕江汇' })
  await app.tap('点击获取定位信息')
  await app.tap('云山里', 0)
  // The new address names no mall, so the page takes the one just chosen, 56, as the current mall.
  expect([app.path(), app.query()]).toEqual(['/packagesE/custom/main', { frameworkId: '71' }])
  expect(app.sent('/framework/getFramework.json').at(-1)).toEqual({ frameworkId: '71', marketId: '56' })
  expect(app.text()).toContain('广州市-云山里')
})

test.each([
  ['/packagesE/parking/main?marketId=2', '65'],
  ['/packagesE/market/main?marketId=54&frameworkId=71', '71'],
])(
  '%s follows the mall that is chosen from its bar, while the user stays on the list',
  async (address, frameworkId) => {
    // A second page of widgets lies below the tested one, to show that the choice doesn't reach
    // it.
    const app = await openApp('/packagesE/market/main?marketId=54&frameworkId=11', { before })
    await app.open(address)
    await control('placePhone', { place: '榕江汇' })
    await app.tapAll('点击获取定位信息', '云山里')
    // The choice leaves the user on the list; the page behind it has changed by the time they
    // return.
    expect(app.path()).toBe('/packagesE/mallList/main')
    await app.back()
    const readings = () => app.sent('/framework/getFramework.json')
    expect(readings().at(-1)).toEqual({ frameworkId, marketId: '56' })
    expect(app.text()).toContain('广州市-云山里')

    // It starts anew only once, and the page below keeps its own mall.
    const { length } = readings()
    await app.open('/pages/null/main')
    await app.back()
    await app.back()
    // One more page was opened and left, then the tested page itself. Neither return may read a
    // definition again, and the lower page still has its own address.
    expect([app.query()?.frameworkId, readings().length]).toEqual(['11', length])
  },
)

test.each(['/pages/index/main', '/packagesE/market/main?frameworkId=11&marketId=54'])(
  '%s stays as it was left while the user looks at another mall',
  async address => {
    const app = await openApp(address, { before: () => control('placePhone', { place: '榕江汇' }) })
    // The dialog appears on some openings only, so it is closed where there is one.
    if (app.has('关闭')) await app.tap('关闭')
    await app.reachBottom()
    // Counted after reaching the bottom, so a rebuilt page would show fewer widgets than this.
    const shown = widgetCount()
    await app.open('/packagesC/conversionDetail/main', { id: 521 })
    await app.tapAll('进店逛逛', '关闭')
    await app.back()
    await app.back()
    // Two steps back lead from the other mall to the first page, which must neither shrink nor
    // show its dialog again.
    expect([widgetCount(), app.has('关闭')]).toEqual([shown, false])
    await app.pullDown()
    // Pulling down does build anew: the address that names mall 54 keeps it, while the home page
    // takes the current mall, by then 2.
    expect(app.sent('/framework/getFramework.json').at(-1)).toMatchObject({
      marketId: address.includes('54') ? '54' : '2',
    })
  },
)
