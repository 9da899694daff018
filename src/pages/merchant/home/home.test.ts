/*
 * Runs the home pages of a restaurant and a supplier, in both of their editions, through the whole
 * app against a simulated server. Each test opens a page by its address, acts on it as a user
 * would, and reads the result from the visible text, the address or the calls sent. `app.control`
 * changes what the server holds or how it answers next. Where that must happen before the page's
 * first reads, it goes into `before`.
 */
import { expect, test } from 'vitest'
import { updateFlagByShopId } from '@/backend/tableService'
import { stored } from '@/platform/storage'
import { asUser } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'
import { watchPosters } from '@/testing/watchPosters'

const restaurant = '/packagesA/businessStatistics/main?shopId=201&navs=1'
const supplier = '/packagesA/supplyStatistics/main?shopId=401&navs=1'
const restaurantCopy = '/subShopPages/pages/index/index'
const supplierCopy = '/subShopPages/pages/supplyStatistics/supplyStatistics?shopId=401'
const switching = '/takeOut/updateFlagByShopId.json'

/**
 * Takes the number that stands directly before the label, at its first occurrence. A missing tile
 * gives NaN.
 */
const tile = (app: App, label: string) => Number(app.text().match(`([\\d.]+)\\s*${label}`)?.[1])

/**
 * Reads the switches from the accessibility attributes, in page order, so expected lists must keep
 * that order too.
 */
const waysOn = () =>
  [...document.querySelectorAll('[role="switch"][aria-checked="true"]')].map(way => way.textContent?.trim())

test("counts and today's figures follow the shop's own orders", async () => {
  const app = await openApp(restaurant, { today: '2026-05-06' })
  expect(app.text()).toMatch(/棠溪小馆\(.+\)手续费：0\.60%/)
  const read = () => ['已支付', '总成交额', '今日总订单数'].map(label => tile(app, label))
  const before = read()
  await app.control('makeOrder', { kind: 'meal', foodType: 7 })
  await app.control('makeOrder', { kind: 'meal', foodType: 2, amount: 7, status: 0 })
  await app.control('makeOrder', { kind: 'meal', foodType: 2, amount: 30, shopId: 301 })
  await app.pullDown()
  // Differences are compared, so the figures the shop starts with do not matter. Both orders of
  // shop 201 count for today, but just one as paid; the one of shop 301 adds nothing. Rounding
  // removes the noise of subtracting decimals.
  expect(read().map((now, nth) => Math.round(now - Number(before[nth])))).toEqual([1, 55, 2])
})

// The second row names shop 301 in the address and still expects 201, because that home is always
// the user's own. The two 已关闭 rows differ because each edition's order list has its own code for
// closed orders.
test.each([
  [restaurant, '待评价', '/packagesB/myWorkbench/main', { shopId: '201', nav: '6', navs: '3' }],
  [
    `${restaurantCopy}?shopId=301`,
    '退款中',
    '/subShopPages/pages/myWorkbench/myWorkbench',
    { shopId: '201', nav: '4' },
  ],
  [supplier, '已关闭', '/packagesB/supplyMyWorkbench/main', { status: 'exc' }],
  [supplierCopy, '已关闭', '/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench', { status: '6' }],
  [supplier, '仓库中', '/packagesA/supplyStatistics/main', {}],
  [
    restaurant,
    '今日销量',
    '/packagesA/statisticsDetail/main',
    { checkType: 'hotNum', typeName: '今日热销商品数', orderType: '1' },
  ],
  [supplier, '总成交额', '/packagesA/statisticsDetail/main', { checkType: 'realPrice', orderType: '2' }],
  [supplier, '交易实付金额', '/packagesA/statisticsDetail/main', { checkType: 'settlePrice' }],
  [
    supplier,
    '已支出总额',
    '/packagesG/dataDetails/main',
    { title: '已支出总额', type: '2', vType: 'cuponCheckedPrice2' },
  ],
])('on %s, %s leads to %s', async (home, label, path, query) => {
  const app = await openApp(home)
  await app.tap(label)
  // Just the keys that a row names are compared. 仓库中 has no tab to open, so its row expects the
  // path of the home itself.
  expect([app.path(), app.query()]).toMatchObject([path, query])
})

// Both ways into the sold orders are tried, and the address must come back complete, with `navs`.
test.each(['已付款', '订单'])(
  'from the sold orders behind %s a supplier returns to their home',
  async entry => {
    const app = await openApp(supplier)
    await app.tap(entry)
    await app.back()
    expect([app.path(), app.query()]).toEqual([
      '/packagesA/supplyStatistics/main',
      { shopId: '401', navs: '1' },
    ])
  },
)

// The order is made before the page opens, so the first reading already includes it as paid. No
// pull-down follows the verification: the page has to refresh its own figures.
test('an order that is verified here moves to the completed ones, and its money to what can be paid out', async () => {
  const app = await openApp(restaurant, {
    before: () => control<{ orderNum: string }>('makeOrder', { kind: 'meal', foodType: 2, amount: 100 }),
  })
  const read = () => ['已完成', '可提现总额'].map(label => tile(app, label))
  const before = read()
  await app.fill('手动输入核销码', app.made.orderNum)
  await app.enter('手动输入核销码')
  // Fixed to two decimals, since the difference of two sums is seldom exact. An order of 100 adds
  // 97.90 to what can be paid out.
  expect(read().map((now, nth) => (now - Number(before[nth])).toFixed(2))).toEqual(['1.00', '97.90'])
})

test('the role switch tells the staff page which side it works for', async () => {
  const app = await openApp(supplierCopy)
  expect(stored('isSupply')).toBe(true)
  await app.tap('餐饮')
  expect(stored('isSupply')).toBe(false)
})

// Just the call for the day's figures is lost, so the goods count must show while the total is
// still absent.
test('figures that have not come are asked for again, and hold nothing else back', async () => {
  const app = await openApp(restaurant, {
    today: '2026-05-06',
    before: () => control('nextCall', { path: '/orderCount/getShopOrderDayCount.json', lost: true }),
  })
  expect(app.has('总成交额')).toBe(false)
  expect(tile(app, '出售中')).toBe(7)
  await app.tap('重试')
  expect(tile(app, '总成交额')).toBeGreaterThan(0)
})

test('a switch waits until its state is read, and a refusal puts it back', async () => {
  const app = await openApp(restaurant, {
    before: () => control('nextCall', { path: '/takeOut/getFlagByShopId.json', slow: 1000 }),
  })
  // This tap falls within the 1000 that reading the state takes, so it must not even raise the
  // question.
  await app.tap('外卖')
  expect(app.has('是否关闭餐饮外卖功能？')).toBe(false)
  await app.pass(1000)

  await app.control('nextCall', { path: switching, slow: 500, state: 402, msg: '还有未送达的外卖' })
  await app.tap('外卖')
  await app.tap('确定')
  // The switch already shows off while the call is under way. After 500 the refusal arrives and
  // turns it on again.
  expect(waysOn()).toEqual(['堂食', '自取'])
  await app.pass(500)
  expect(app.has('还有未送达的外卖')).toBe(true)
  expect(waysOn()).toEqual(['堂食', '自取', '外卖'])
})

// An unanswered change has taken effect on the server and only its reply is missing; a lost one
// never took effect. The page cannot tell them apart by itself and has to read the state again.
test.each([
  ['unanswered', ['堂食', '外卖']],
  ['lost', ['堂食', '自取', '外卖']],
])('after a change that is %s, the switches show what the server holds', async (fault, on) => {
  const app = await openApp(restaurant)
  await app.control('nextCall', { path: switching, [fault]: true })
  await app.tap('自取')
  await app.tap('确定')
  await app.pass(8000)
  expect(waysOn()).toEqual(on)
  // One entry in the list means that the change was sent once, with no repeat after the missing
  // answer. All three flags go along, though one was tapped.
  expect(app.sent(switching)).toMatchObject([{ dineInFlag: '1', helpOneselfFlag: '0', takeOutFlag: '1' }])
})

// The colleague's change bypasses the open page, which still shows 外卖 as on. Sending the flags as
// shown would turn it on again, so 自取 alone must remain.
test("a change leaves a colleague's switches as they are", async () => {
  const app = await openApp(restaurant)
  await asUser(updateFlagByShopId, { id: 201, dineInFlag: 1, helpOneselfFlag: 1, takeOutFlag: 0 })
  await app.tap('堂食')
  await app.tap('确定')
  expect(waysOn()).toEqual(['自取'])
})

// The first change is held up for 40,000, far longer than the 8000 allowed for settling above.
// Both changes must hold in the end, which leaves 堂食 alone.
test('a change that turns up late does not swallow that of another switch', async () => {
  const app = await openApp(restaurant)
  await app.control('nextCall', { path: switching, slow: 40_000 })
  await app.tap('自取')
  await app.tap('确定')
  await app.pass(40_000)
  await app.pullDown()
  await app.tap('外卖')
  await app.tap('确定')
  expect(waysOn()).toEqual(['堂食'])
})

// A pull-down and a return to the page both refresh it, but they treat the typed code differently:
// '123' survives the first and is gone after the second.
test('a pull-down closes the card and keeps a typed code; coming back wipes it', async () => {
  const seen = watchPosters()
  const app = await openApp(supplier)
  await app.fill('手动输入核销码', '123')
  await app.tap('店铺名片')
  expect(seen.drawn).toEqual(expect.arrayContaining(['山岚茶事', '主营：茶叶、茶器']))
  await app.pullDown()
  expect([app.has('下载图片'), app.value('手动输入核销码')]).toEqual([false, '123'])
  await app.tap('手续费', -1)
  await app.back()
  expect(app.value('手动输入核销码')).toBe('')
})

// The first read of the shop is lost, yet its name must still reach the coupons and the poster.
test('a coupon that can still be received is promoted with a poster, also when the shop came late', async () => {
  const seen = watchPosters()
  const app = await openApp('/packagesA/shopCoupon/main?shopId=201&type=1', {
    before: () => control('nextCall', { path: '/shop/getShop.json', lost: true }),
  })
  expect(app.text()).toContain('[餐饮]指定店铺可用')
  // The matches come in page order: two coupons carry the shop's name, but a single 推广 follows,
  // after the second.
  expect(app.text().match(/棠溪小馆|推广/g)).toEqual(['棠溪小馆', '棠溪小馆', '推广'])
  await app.tap('推广')
  expect(seen.drawn).toEqual(expect.arrayContaining(['9.5折', '满200打9.5折', '扫码领取']))
  await app.tap('下载二维码')
  // What is saved is square, like the poster's code area, and not the whole poster of 300 by 400.
  expect(seen.saved).toEqual(['420×420'])
})
