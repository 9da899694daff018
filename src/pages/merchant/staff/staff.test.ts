/*
 * Works the staff page through the whole app, by taps and typed text, and judges it by what the
 * screen shows and which calls went out. The address settles the page's kind, side and shop, and
 * the phone settles who is looking, and so their rights. The control calls change the backend
 * behind the page's back: a colleague's edit, or a next call that is lost or unanswered. They must
 * therefore come before the tap that is to meet them, and before the app opens where the first
 * load is to meet them.
 */
import { expect, test } from 'vitest'
import { editPersonInfo } from '@/backend/mall'
import { store } from '@/platform/storage'
import { asUser } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'
import { findAll } from '@/testing/screen'
import { watchPosters } from '@/testing/watchPosters'

const restaurant = '/packagesA/myWorker/main?shopId=201&navs=5'
const supplier = '/packagesA/myWorker/main?shopId=401&navs=5'
const deputy = '13800000011'
const employee = '13800000012'
const customer = '13800000022'
const phoneEntry = '输入已授权登录并绑定手机的员工手机号'

/**
 * Reads the page on top alone, so that cards of a page beneath it are not counted.
 */
const cards = () => [...document.querySelectorAll('.page.on-top article')].map(card => card.textContent)

async function openStaff(address = restaurant, start?: Parameters<typeof openApp<unknown>>[1]) {
  const app = await openApp(address, start)
  await app.tap('员工管理')
  return app
}

/**
 * Leaves the form open and unsent, so that the test decides when to submit and can do so twice.
 */
async function enterNewcomer(app: App, phone = customer) {
  await app.tap('添加员工')
  await app.fill(phoneEntry, phone)
  await app.fill('输入员工姓名', '方以南')
  await app.fill('输入员工工号', 'A200')
}

// The number is how many members the viewer may edit and remove: a 店长 manages the deputy and the
// employee, a 副店长 the employee alone. 退出 shows once for everyone, on the viewer's own row.
test.each([
  ['店长', '13800000001', 2, ['余额', '设置交易密码', '添加员工']],
  ['副店长', deputy, 1, ['添加员工']],
  ['财务', employee, 0, ['余额']],
  ['员工', employee, 0, []],
])('what a %s may do', async (role, phone, managed, entries) => {
  // The 财务 row borrows the employee's phone, so that member needs the other role before the app
  // opens. For the other rows this is false and changes nothing.
  const before = () => role === '财务' && control('changeRole', { phone, shopId: 201, role })
  const app = await openStaff(restaurant, { phone, before })
  expect(['余额', '设置交易密码', '添加员工'].filter(app.has)).toEqual(entries)
  expect(['移除', '修改', '退出'].map(text => findAll(text).length)).toEqual([managed, managed, 1])
})

test('a deputy cannot make another deputy', async () => {
  const app = await openStaff(restaurant, { phone: deputy })
  await app.tap('修改')
  await app.tap('类型')
  expect([...document.querySelectorAll('[role=radio]')].map(radio => radio.textContent)).toEqual([
    '员工',
    '财务',
  ])
})

test('a newcomer is checked, kept after a refusal, and filed under the shop of the page', async () => {
  const app = await openStaff(supplier)
  await app.tap('添加员工')
  await app.tap('确定')
  expect(app.has('请填写员工手机号码')).toBe(true)
  await app.back()

  // This phone has never logged in, so the newcomer is refused. The name must survive, or staff
  // would type the whole form again.
  await enterNewcomer(app, '13700000000')
  await app.tap('确定')
  expect([app.has('该手机号还没有登录并绑定'), app.value('输入员工姓名')]).toEqual([true, '方以南'])
  await app.fill(phoneEntry, '+86 138 0000 0022')
  await app.tap('确定')
  // The shop comes from the address, and 0 is the code of 员工, the role that stands while nobody
  // picks another.
  expect(app.sent('/user/addShopUser.json').at(-1)).toMatchObject({ shopId: '401', userType: '0' })
  expect(cards().at(-1)).toContain('方以南(A200)')
})

test('a new role without an answer is looked up, and not sent again', async () => {
  const app = await openStaff()
  await app.tap('修改')
  await app.fill(phoneEntry, customer)
  await app.tap('类型')
  await app.tap('财务')
  // Confirms the choice of the role; the form has a 确定 of its own, which is tapped further down.
  await app.tap('确定', 0)
  await app.control('nextCall', { path: '/user/updateShopUser.json', unanswered: true })
  await app.tap('确定')
  await app.pass(6000)
  // The array has one entry, so the change went out once although no answer came.
  expect(app.sent('/user/updateShopUser.json')).toEqual([expect.not.objectContaining({ phone: employee })])
  // The card still shows the employee's own phone beside the new role, although the form held the
  // customer's number.
  expect(cards().at(-1)).toContain(`${employee}财务`)
  expect(app.has('修改员工')).toBe(false)
})

test('an edit keeps the role that a colleague has given meanwhile', async () => {
  const app = await openStaff()
  // The role changes after the list was read, so the row on screen is out of date. Saving only a
  // new number must not put 员工 back.
  await app.control('changeRole', { phone: employee, shopId: 201, role: '财务' })
  await app.tap('修改')
  await app.fill('输入员工工号', 'A300')
  await app.tap('确定')
  expect(cards().at(-1)).toMatch(/\(A300\).*财务/)
})

test('the staff is paged and searched, and a removal skips nobody', async () => {
  const app = await openStaff(restaurant, { before: () => control('hireStaff', { shopId: 201, count: 12 }) })
  // Twelve hired and two others make 14 besides the viewer. The first page brings 10 of them, and
  // the viewer's own row makes 11.
  expect(cards()).toHaveLength(11)
  await app.tap('移除', 0)
  await app.tap('确认')
  await app.reachBottom()
  await app.reachBottom()
  // After the removal 13 others and the viewer are left. The removal moves the later members up by
  // one, so simply asking for the next page would miss the one who slipped into the first.
  expect(cards()).toHaveLength(14)

  for (const [words, found] of [
    ['小满', 1],
    ['138 0000 0012', 1],
    ['没有这人', 0],
  ] as const) {
    await app.fill('输入手机号/姓名搜索', words)
    await app.tap('搜索')
    // A search leaves out the viewer's own row, and 退出 with it. Finding nobody is an empty list,
    // not a failed load.
    expect([cards().length, app.has('退出'), app.has('没有加载成功')]).toEqual([found, false, false])
  }
})

test('a member whom a colleague has removed meanwhile leaves the list after the refusal', async () => {
  const app = await openStaff()
  // Without a role the call ends the membership, while the page still shows the member. The
  // removal is then refused, and the refresh that follows takes the card away.
  await app.control('changeRole', { phone: employee, shopId: 201 })
  await app.tap('移除')
  await app.tap('确认')
  expect(cards().join()).not.toContain(employee)
})

// The mall's page leads to the user's own page, the console to its login. With the answer lost,
// the user is read again, and the exit counts as done once their id for that side is no longer
// this shop's.
test.each([
  [restaurant, '/pages/me/main'],
  ['/subShopPages/pages/myWorker/myWorker', '/subShopPages/pages/login/login'],
])('who leaves the shop from %s goes to %s, also when the answer was lost', async (address, next) => {
  const app = await openStaff(address, { phone: employee })
  await app.control('nextCall', { path: '/user/delShopUser.json', unanswered: true })
  await app.tap('退出')
  await app.tap('确认')
  await app.pass(6000)
  expect(app.path()).toBe(next)
})

test('the switch leads to the other home, unless that side has been lost meanwhile', async () => {
  let app = await openApp(restaurant)
  await app.tap('切换')
  await app.tap('切换到供应端')
  expect([app.path(), app.query()]).toEqual([
    '/packagesA/supplyStatistics/main',
    { shopId: '401', navs: '1' },
  ])

  app = await openApp(supplier)
  // The side is lost after the page has opened, so the switch is still offered and the loss shows
  // only on the tap.
  await app.control('changeRole', { shopId: 201 })
  await app.tap('切换')
  await app.tap('切换到商铺端')
  expect(app.has('您没有了餐饮店铺管理权限!')).toBe(true)
  await app.pass(2000)
  expect(app.path()).toBe('/pages/me/main')

  app = await openApp('/packagesA/myWorker/main?shopId=301', { phone: '13800000013' })
  expect([app.has('陆听雨(A113)'), app.has('切换')]).toEqual([true, false])
})

test('without a shop in the address the stored side holds, and its card is drawn', async () => {
  const seen = watchPosters()
  // The flag must be stored before the app opens, because the side is chosen from it when the
  // address names no shop.
  const app = await openApp('/packagesA/myWorker/main', { before: () => store('isSupply', true) })
  await app.tap('店员名片')
  expect(seen.drawn).toEqual(expect.arrayContaining(['林晓棠(A101)', '主营：茶叶、茶器']))
})

test('a member without a portrait has a card as well', async () => {
  const seen = watchPosters()
  const app = await openApp(restaurant)
  await asUser(editPersonInfo, { headImg: '' })
  // The portrait was cleared past the page, which has to read the member again before the card is
  // drawn.
  await app.pullDown()
  await app.tap('店员名片')
  expect(seen.drawn).toContain('林晓棠(A101)')
})

// The mall's page loads a second page of 10 at the bottom; the console stays with its first.
test.each([
  [restaurant, 20, /storeHandling|orderDetailByTS/],
  [supplier, 20, /supplyStoreHandling/],
  ['/subShopPages/pages/myWorker/myWorker', 10, /storeHandling|orderDetailByTS/],
])('%s lists the orders that the member saw to, and opens them', async (address, count, detail) => {
  const app = await openApp(address)
  await app.reachBottom()
  expect(cards()).toHaveLength(count)
  // The number is read before the tap, since the page on top is another one afterwards.
  const [orderNum = '?'] = cards()[0]?.match(/(?<=订单号：)\w+/) ?? []
  await app.tap(document.querySelector('article .line')?.textContent?.trim() ?? '?', 0)
  expect(app.path()).toMatch(detail)
  expect(app.text()).toContain(orderNum)
})

test('until the profile has come nobody has rights, and it can be asked for again', async () => {
  // The profile is asked for as the page opens, so its loss has to be arranged before that.
  const before = () => control('nextCall', { path: '/user/getShopUserInfo.json', lost: true })
  const app = await openStaff(restaurant, { before })
  expect(['余额', '添加员工', '移除'].filter(app.has)).toEqual([])
  await app.tap('重试')
  expect(['余额', '添加员工', '移除'].every(app.has)).toBe(true)
})
