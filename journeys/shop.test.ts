/*
 * Walks a shop's staff through the app, from signing in to ordering, scanning, messages and shop
 * details, and then measures how product descriptions are laid out. The tests start apart from
 * each other, since `pickUpPhone` resets the sandbox and opens a new browser context. A `count()`
 * outside `expect.poll` looks once and does not wait, so a visible sign that the page has loaded
 * comes before it. The layout tests replace a product's description on its way to the page and
 * compare the resulting boxes in pixels.
 */
import { expect, test } from 'vitest'
import { showCode } from './camera'
import { control, type Phone, pickUpPhone } from './phone'

test('the first start leads through signing in to the home tab, and the session lasts', async () => {
  const { page, open, tap, fill, sees, thing, putAway } = await pickUpPhone()
  await open()
  await sees('登录已过期，是否需要重新登录')
  await tap('确定')
  await fill('请输入手机号', '13800000001')
  await tap('获取验证码')
  await sees('验证码已发送')
  await fill('请输入验证码', (await control('smsCode', { phone: '13800000001' })).code)
  await tap('登录')
  await sees(/需勾选同意后方可登录/)
  await tap('我已阅读并同意')
  // The first attempt was refused for want of consent; the same code serves again once the box is
  // ticked.
  await tap('登录')
  await sees('进货订单（向总部进货）')

  await page.reload()
  await sees('进货订单（向总部进货）')
  await control('expireSession')
  await page.reload()
  await sees('登录已过期，是否需要重新登录')
  // `sees` is content with the first match, so it takes the count to show that the prompt does not
  // appear twice.
  expect(await thing('登录已过期，是否需要重新登录').count()).toBe(1)
  await putAway()
})

test('a shop fills its cart from the catalogue, and empties it', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/index/placeOrder')
  const goods = (name: string) => screen.locator('.goods > *').filter({ hasText: name }).first()
  const cart = screen.getByLabel('购物车').first()

  await tap('葡萄酒')
  await expect.poll(() => screen.locator('.goods > *').count()).toBeGreaterThan(3)
  const first = goods('')
  await first.getByLabel('增加一件').click()
  await expect.poll(() => cart.textContent()).toContain('1')
  // The amount typed replaces the one in the cart: after 1, entering 12 must give 12 and not 13.
  await first.getByLabel(/数量/).click()
  await fill('请输入购买数量', '12')
  await tap('确定')
  await expect.poll(() => cart.textContent()).toContain('12')
  await cart.click()
  await sees('实际计算结算金额以提交订单页为准')
  await tap('清空购物车')
  await tap('确定')
  await expect.poll(() => cart.textContent()).not.toContain('12')

  await tap('礼包')
  await goods('礼包').getByLabel(/数量/).click()
  await sees(/剩余购买数量：\d+件/)
  await fill('请输入购买数量', '9999')
  await tap('确定')
  await sees(/超过|不足|最多/)
  await putAway()
})

// Each row holds a shop's number, the entries it must see and those it must not.
test.each([
  ['13800000001', ['配送订单（向下游发货）', '营销支持', '补贴费用', '拓展奖励'], []],
  ['13800000005', ['营销支持', '补贴费用'], ['配送订单（向下游发货）', '拓展奖励']],
  ['13800000006', ['配送订单（向下游发货）', '随货补贴'], ['拓展奖励', '补贴费用']],
  ['13800000007', ['配送订单（向下游发货）', '拓展奖励'], ['营销支持', '补贴费用', '随货补贴']],
])('the home tab of %s shows what its outlet may see', async (number, shown, hidden) => {
  const { openAs, sees, thing, putAway } = await pickUpPhone()
  await openAs(number)
  await sees('总部政策', ...shown)
  for (const text of hidden) expect(await thing(text).count(), text).toBe(0)
  await putAway()
})

test('a scan opens a case, a web address, or shows the text', async () => {
  const { page, screen, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs('13800000001')
  await sees('进货订单（向总部进货）')
  const scan = async (code: string) => {
    await showCode(code)
    await tap('扫码')
  }
  await scan('https://code.orvessa.example/?logisticsCode=X1&a=b')
  await expect.poll(() => page.url()).toContain('/traceability/index?logisticsCode=X1')
  await page.goBack()
  // `%25` must arrive as it is: decoded on the way, the query would end in a bare `50%`.
  await scan('https://code.orvessa.example/wine?year=2020&kind=50%25')
  await expect
    .poll(() => screen.locator('iframe').getAttribute('src'))
    .toBe('https://code.orvessa.example/wine?year=2020&kind=50%25')
  await page.goBack()
  await scan('ABC123')
  await sees('ABC123')
  // Containing "http" does not make a web address, so this is shown as text.
  await scan('javascript:alert("http")')
  await sees('javascript:alert("http")')
  await showCode()
  await putAway()
})

test('figures by range, messages read, and a change of the shop’s details', async () => {
  const { page, screen, openAs, tap, fill, sees, thing, putAway } = await pickUpPhone()
  await openAs('13800000001')
  const unread = async () => Number(await screen.getByLabel('消息').textContent())
  await expect.poll(unread).toBeGreaterThan(0)
  const before = await unread()
  await screen.getByLabel('消息').click()
  await sees(/订单号/)
  await page.goBack()
  await expect.poll(unread).toBeLessThan(before)

  await tap('数据')
  await tap('年')
  await sees(new RegExp(`${new Date().getFullYear()}-01-01 至`))
  await tap('自选')
  await tap('请选择时间范围')
  // On the first of a month, only the month before offers both days. The months' own numbers stand behind the days.
  const days = screen.locator('.van-calendar__day')
  // `nth(-2)` counts from the end and so picks the day in the last month but one on offer. The tap
  // on 1 opens the range, the tap on 2 closes it.
  for (const day of ['1', '2']) await days.getByText(day, { exact: true }).nth(-2).click()
  await tap('确认')
  await sees(/-01 至 .*-02/)

  await screen.getByRole('button', { name: '管理' }).click()
  await tap('店铺基础资料')
  await tap('编辑')
  await fill('请输入店铺简称', '新名字酒窖')
  await expect.poll(() => screen.locator('img').count()).toBeGreaterThan(0)
  await tap('提交申请')
  await sees('提交成功，请耐心等待审核')
  // The new name still awaits approval here. It appears after the review, once a reload has
  // fetched the details again.
  expect(await thing('新名字酒窖').count()).toBe(0)
  await control('reviewShopInfo', { approve: true })
  await page.reload()
  await sees('新名字酒窖')
  await putAway()
})

test('a hostile notice shows its text and picture, and never takes the place of the app', async () => {
  const { page, screen, openAs, sees, thing, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/InformationDemo/main?id=24')
  await sees('酒柜应远离热源，横放存酒。')
  await thing('查看全文').click()
  expect(await page.title()).toBe('Orvessa')
  expect(await screen.locator('.rich-text iframe').count()).toBe(0)
  await screen.getByAltText('家庭酒柜').last().click()
  // The picture's link arrives as an encoded parameter of the app's own page, so the app stays in
  // place.
  await expect.poll(() => page.url()).toContain('/readWebView?url=https%3A%2F%2Felsewhere.example')
  await putAway()
})

/**
 * Builds a picture whose natural size is known without a download. Encoding turns the quotes of
 * the SVG into `%22`, so they cannot end the `src` attribute; `more` is added as it stands, for
 * the styles under test.
 */
const picture = (width: number, height: number, more = '') =>
  `<img src="data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`)}" ${more}>`

/**
 * Opens a product with `content` as its description. The route must be set before the page asks
 * for the goods; it fetches the sandbox's reply and swaps that one field. The content has to
 * include 赤霞珠, as its last occurrence is awaited before the text is handed back.
 */
async function openDescription({ page, screen, openAs }: Phone, content: string) {
  await page.route('**/getGoods.json*', async route => {
    const reply = await (await route.fetch()).json()
    reply.data.goods.content = content
    await route.fulfill({ json: reply })
  })
  await openAs('13800000001', '/subShopPages/pages/productDetails/index?id=9')
  const text = screen.locator('.rich-text')
  await text.getByText('赤霞珠').last().waitFor()
  return text
}

test('a description keeps icons in their line, halves side by side and strips flush, and its wide table scrolls', async () => {
  const half = picture(600, 300, 'style="width:50%"')
  const strips = [picture(750, 300), picture(750, 4), picture(750, 300)]
  const content = [
    `<p>${picture(96, 96, 'STYLE="WIDTH:24PX"')}正品</p>`,
    `<p>${half}${half}</p>`,
    `<p style="text-indent: 2em">${strips.join('\n<br>')}</p>`,
    strips.join('\n'),
    `<table><tr>${'<td style="word-break: break-all">赤霞珠</td>'.repeat(10)}</tr></table>`,
  ].join('')
  const phone = await pickUpPhone()
  const text = await openDescription(phone, content)
  const places = () =>
    text.locator('img').evaluateAll(async (pictures: HTMLImageElement[]) => {
      // Until a picture is decoded, its box may still lack its final size.
      await Promise.all(pictures.map(picture => picture.decode()))
      return pictures.map(picture => picture.getBoundingClientRect().toJSON())
    })
  /** The widest gap above a strip that follows another one. */
  const gap = async () => {
    // The icon and the two halves are skipped, which leaves two runs of three strips. Positions 0
    // and 3 begin a run and count as 0; 1, 2, 4 and 5 are measured against the strip before.
    const [, , , ...all] = await places()
    return Math.max(...all.map(({ top }, nth) => (nth % strips.length ? top - all[nth - 1].bottom : 0)))
  }
  await expect.poll(gap).toBeLessThan(0.1)
  const [icon, left, right, indented, ...others] = await places()
  // The style in capitals must take effect, the halves must share a line, and the 2em indent must
  // not shift its strips against those without one, whose last serves as the measure.
  expect([icon.width, left.top, indented.left]).toEqual([24, right.top, others.at(-1).left])
  const cell = text.getByText('赤霞珠').last()
  // The last of ten cells is reached by scrolling. Less than 40 pixels high, its text stands on
  // one line despite `break-all`.
  await cell.scrollIntoViewIfNeeded()
  const { x = 0, width = 0, height = 0 } = (await cell.boundingBox()) ?? {}
  expect(x + width).toBeLessThan(390)
  expect(height).toBeLessThan(40)
  await phone.putAway()
})

test('a description is no wider than the phone, be its size chart within another table or its picture without a limit', async () => {
  const chart = `<table><tr>${'<td>赤霞珠</td>'.repeat(10)}</tr></table>`
  const phone = await pickUpPhone()
  const text = await openDescription(
    phone,
    [
      picture(900, 300, 'style="max-width: none"'),
      picture(2000, 1000, 'style="height: 300px"'),
      `<table><tr><td>${chart}</td></tr></table>`,
      `<div style="overflow-x: auto">${chart}</div>`,
    ].join(''),
  )
  const sizes = () =>
    text.locator('img').evaluateAll(parts => parts.map(part => [part.clientWidth, part.clientHeight]))
  // Both keep their proportions at a width of 358: 358 × 300 / 900 is 119.3, and 358 × 1000 / 2000
  // is 179, so the fixed height of 300 gives way.
  await expect.poll(sizes).toEqual([
    [358, 119],
    [358, 179],
  ])
  // The first table in document order is the outer one, which must not grow with the chart inside
  // it.
  expect((await text.locator('table').first().boundingBox())?.width).toBe(358)
  for (const cell of await text.getByText('赤霞珠').all())
    expect((await cell.boundingBox())?.height).toBeLessThan(40)
  await phone.putAway()
})

test('a size chart has room beside a picture or a text, and stands below a picture that floats', async () => {
  const chart = `<table class="chart"><tr>${'<td>赤霞珠</td>'.repeat(8)}</tr></table>`
  const phone = await pickUpPhone()
  const text = await openDescription(
    phone,
    [
      `<table><tr><td>${picture(300, 300)}</td><td>${chart}</td></tr></table>`,
      `<div style="display: flex"><p>这款酒来自江岸的老酒坊，口感醇厚，适合聚会时饮用。</p>${chart}</div>`,
      `${picture(300, 300, 'style="float: left"')}${chart}`,
    ].join(''),
  )
  /** What the phone shows of each chart at once. */
  const widths = () =>
    text.locator('.chart').evaluateAll(charts =>
      charts.map(({ parentElement }) => {
        // Measures the chart's container as far as it lies on the screen: on one 390 wide, a
        // container from 200 to 500 counts as 190.
        const { left = 0, right = 0 } = parentElement?.getBoundingClientRect() ?? {}
        return Math.min(right, innerWidth) - left
      }),
    )
  await expect.poll(async () => Math.min(...(await widths()))).toBeGreaterThanOrEqual(160)
  // The last chart has the full width, and so does not stand beside the floating picture.
  expect((await widths()).at(-1)).toBe(358)
  await phone.putAway()
})

test('another shop that signs in finds no trace of the first', async () => {
  const { page, screen, openAs, tap, fill, sees, thing, putAway } = await pickUpPhone()
  await openAs('13800000001')
  const name = '棠溪酒窖'
  await sees(name)
  // Name and badge are seen first, as their absence later would otherwise prove nothing.
  await expect.poll(() => screen.locator('nav .badge').count()).toBe(1)
  await screen.locator('.outlet').click()
  await tap('退出登录')
  await tap('确定')
  await tap('密码登录')
  await fill('请输入手机号', '13800000007')
  await fill('请输入密码', 'orvessa')
  await tap('我已阅读并同意')
  await tap('登录')
  await sees('总部政策')
  expect(await thing(name).count()).toBe(0)
  expect(await screen.locator('nav .badge').count()).toBe(0)
  expect(await page.evaluate(() => localStorage.getItem('userInfo'))).toContain('13800000007')
  await putAway()
})
