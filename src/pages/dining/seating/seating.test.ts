/*
 * Plays a diner from a table's code to a menu or bill, and checks the page reached, its query and
 * the requests sent. A scene or id in the address names the table; the cases differ in what the
 * table's state is and in who acts on it first. Control calls and a second signed-in user change
 * the server behind the page's back, so the page has to notice by reading again.
 */
import { expect, test } from 'vitest'
import { getters } from '@/session'
import { openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const opening = '/packagesH/dinersNum/main'
const menu = '/packagesH/diningroom/main'
const openTable = '/table/openTable.json'
const phone = '13800000021'

test("a scanned table is opened for its party, whose dishes go into the table's cart", async () => {
  const app = await openApp('/pages/index/workbench')
  await app.tap('扫码')
  await app.scan(`https://m.orvessa.example/#${opening}?scene=30108`)
  await app.tap('12')
  // A party of 0 is refused with a message and the user stays, so 5 can be chosen next. The last
  // request sent then carries the 5 as text.
  await app.fill('用餐人数', '0')
  await app.tap('确定')
  expect(app.text()).toContain('请输入正确的用餐人数')
  await app.tap('5')
  await app.tap('确定')
  expect(app.sent(openTable).at(-1)).toMatchObject({ id: '30108', number: '5' })
  expect([app.path(), app.query()]).toEqual([
    menu,
    { id: '301', marketId: '1', location: '', tableId: '30108' },
  ])

  await app.tapAll('汤羹', '增加一件', '莼菜鱼圆汤', '加入购物车')
  // This dish bypasses the page, which has to pick it up within the 1500 ms that pass. Two soups
  // at 42 and this one at 36 make the ¥120.
  await app.control('addTableDish', { tableId: 30108, shopGoodsId: 712, num: 1 })
  await app.pass(1500)
  expect([app.path(), app.has('¥120')]).toEqual([menu, true])
  await app.tap('选好了')
  expect([app.path(), getters.getTsTableId()]).toEqual(['/packagesH/sureFoodTypeByTS/main', '30108'])
  await app.reload()
  expect(app.text()).toMatch(/A08.*莼菜鱼圆汤/s)
})

// Both tables are taken, but 30106 leads to the menu while 20102 goes straight to its order 3003.
test.each([
  ['30106', menu, { id: '301', marketId: '1', tableId: '30106' }],
  ['20102', '/packagesH/orderDishesByTSFather/main', { orderId: '3003' }],
])('the taken table %s leads on to %s', async (scene, path, query) => {
  const app = await openApp(`${opening}?scene=${scene}`, { phone })
  await app.tap('我知道了')
  expect([app.path(), app.query()]).toEqual([path, query])
})

test('a table that somebody else has opened meanwhile is not opened again', async () => {
  const app = await openApp(`${opening}?id=30108`, { phone })
  // The page has already read the table as free when this opens it. The tap must therefore check
  // again before it sends anything, hence the empty list.
  await app.control('openTable', { tableId: 30108, number: 2 })
  await app.tap('确定')
  expect([app.has('就餐人数已被他人提交'), app.sent(openTable)]).toEqual([true, []])
})

test('a guest who has chosen nothing goes on with what the others at the table have', async () => {
  const app = await openApp(`${menu}?id=301&tableId=30106`, { phone })
  await app.tap('选好了')
  expect([app.path(), app.has('请先下单')]).toEqual([menu, true])
  // Stands for a dish of somebody else. The button that refused an empty cart now leads on, though
  // this user chose nothing.
  await app.control('addTableDish', { tableId: 30106, shopGoodsId: 712, num: 1 })
  await app.tap('选好了')
  expect([app.path(), app.has('油焖春笋')]).toEqual(['/packagesH/sureFoodTypeByTS/main', true])

  await app.back()
  await app.tapAll('购物车', '清空购物车')
  expect(app.has('同桌选的菜品会一起清空')).toBe(true)
})

test('what a friend has ordered meanwhile is reached from the menu, to be seen and paid', async () => {
  const app = await openApp(`${menu}?id=301&tableId=30106`, { phone })
  const friend = await signIn('13800000022')
  await friend('/table/ordering', { id: 30106, shopGoodsId: 712, flag: 1 })
  await friend('/table/createOrder', { id: 30106 })
  // The friend's order went straight to the server, so the menu does not offer it until it is read
  // again.
  expect(app.has('查看已点')).toBe(false)
  await app.pullDown()
  await app.tap('查看已点')
  expect(app.text()).toMatch(/油焖春笋.*合计：¥48.00/s)
})

test('an opening without an answer is found', async () => {
  const app = await openApp(`${opening}?id=30108`, { phone })
  // The request is carried out and only its reply is missing, so the page has to find the table
  // opened instead of sending a second request.
  await app.control('nextCall', { path: openTable, unanswered: true })
  await app.tap('确定')
  expect([app.path(), app.sent(openTable).length]).toEqual([menu, 1])
})

test('an unknown table sends the user back', async () => {
  const app = await openApp('/pages/index/workbench')
  // Scene 1 names no table. The workbench lies underneath, so there is a page to return to.
  await app.open(opening, { scene: 1 })
  await app.pass(1000)
  expect(app.path()).toBe('/pages/index/workbench')
})

test('a dish without an answer is not added to the shared cart again unasked', async () => {
  const app = await openApp('/packagesB/foodDetails/main?itemId=712&tableId=30106', { phone })
  await app.control('nextCall', { path: '/table/ordering.json', lost: true })
  await app.tap('加入购物车')
  await app.pass(6000)
  // The second tap brings up a question instead of a request, since a repeat could put the dish
  // into the shared cart twice.
  await app.tap('加入购物车')
  expect([app.has('再次提交'), app.sent('/table/ordering.json').length]).toEqual([true, 1])
})
