/*
 * Drives the pages of a shop's own goods through the running app and compares badges, actions and
 * sent calls with what the sandbox server holds. A test opens a page, taps by visible label and
 * reads the result from the document. Faults are set with `control('nextCall')` for a path, so
 * they have to be in place before the tap or the page load that makes the call.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const pages = '/subShopPages/pages/commodityList'
const toggle = '/goods/updateGoodsStatus.json'

/**
 * Looks only at the page on top, because a covered page can hold a card for the same goods.
 */
const card = (name: string) =>
  [...document.querySelectorAll('.page.on-top .card')].find(one => one.textContent.includes(name))
/** The badge of these goods, then their actions. */
const stateOf = (name: string) =>
  [...(card(name)?.querySelectorAll('.status, .actions button') ?? [])].map(one => one.textContent.trim())

// The last value names goods or a text that must be missing, which proves the filter: the beer
// shows for `type=1` without the cup, and the cup shows for `type=2`.
test.each([
  ['id=72&type=1', ['明前龙井礼盒', '青瓷品茗杯'], '溪山小麦白啤'],
  ['type=1', ['精酿啤酒 溪山小麦白啤¥128330ml×12罐库存：'], '青瓷品茗杯'],
  ['type=2', ['青瓷品茗杯'], '手剥山核桃'],
  ['id=999', ['商品列表数据为空'], '库存'],
])('the list opened with %s', async (query, shown, absent) => {
  const app = await openApp(`${pages}/index?${query}`)
  for (const text of shown) expect(app.text()).toContain(text)
  expect(app.text()).not.toContain(absent)
})

test('each state has its badge and actions, and goods that wait can be looked at', async () => {
  const app = await openApp(`${pages}/allGoods`)
  // A card that is missing gives an empty list here, so it fails the comparison instead of
  // slipping through.
  expect(['溪山小麦白啤', '青瓷品茗杯', '手剥山核桃', '古法桂花糕'].map(stateOf)).toEqual([
    ['已上架', '编辑', '修改申请', '下架'],
    ['未上架', '编辑', '修改申请', '上架'],
    ['待审核', '编辑'],
    ['审核不通过', '重新提交'],
  ])
  await app.tap('手剥山核桃')
  expect(app.query()).toEqual({ id: '51105', type: '1' })
  expect(app.text()).toContain('手剥山核桃，门店现货。')
})

test('a shop without goods can apply for its first', async () => {
  const app = await openApp(`${pages}/allGoods`, { phone: '13800000007' })
  expect(app.text()).toContain('商品列表数据为空')
  await app.tap('申请新商品')
  expect(app.path()).toBe(`${pages}/addGoods`)
})

// To the app, the second and third cases both look like silence. They differ in whether the server
// has carried out the change, so the badge has to end differently.
test.each([
  ['answered', undefined, '已上架'],
  ['done without an answer', { unanswered: true }, '已上架'],
  ['lost', { lost: true }, '未上架'],
  ['refused', { state: 402, msg: '暂时不能上架' }, '未上架'],
])('shelving that is %s shows what the server has', async (_, fault, badge) => {
  const app = await openApp(`${pages}/allGoods`)
  if (fault) await control('nextCall', { path: toggle, ...fault })
  await app.tap('上架')
  if (!fault) expect(app.text()).toContain('上架成功！')
  await app.pass(15_000)
  expect(app.text()).not.toContain('加载中')
  expect(stateOf('青瓷品茗杯')[0]).toBe(badge)
  // One call, even where the answer was lost: the change must not be sent again. The badge is then
  // compared once more after a refresh.
  expect(app.sent(toggle)).toHaveLength(1)
  await app.pullDown()
  expect(stateOf('青瓷品茗杯')[0]).toBe(badge)
})

test('goods that a colleague has taken off the shelf meanwhile stay off', async () => {
  const app = await openApp(`${pages}/allGoods`)
  const colleague = await signIn('13800000001')
  // The list was read before this call, so its card still offers “下架” for goods that are already
  // off. A request that merely flipped the state would put them back on the shelf.
  await colleague('/goods/updateGoodsStatus', { id: 51101 })
  await app.tap('下架', 0)
  expect(app.text()).toContain('下架成功！')
  await app.pullDown()
  expect(stateOf('溪山小麦白啤')[0]).toBe('未上架')
})

test('the list follows what was shelved on the editing page', async () => {
  const app = await openApp(`${pages}/allGoods`)
  await app.tap('编辑', 0)
  await app.tap('下架')
  expect(app.text()).toContain('下架成功！')
  expect(app.has('上架')).toBe(true)
  // Nothing pulls the list down after this, so it has to pick up the change by itself.
  await app.back()
  expect(stateOf('溪山小麦白啤')).toEqual(['未上架', '编辑', '修改申请', '上架'])
})

test.each([
  ['index?type=1', '/goods/getShopGoodsPage.json'],
  ['allGoods', '/goods/getShopGoodsPage.json'],
  ['addGoods?id=51101', '/goods/getGoods.json'],
  ['editGoods?id=51101', '/goods/getGoods.json'],
])('%s shows no empty list or form for a lost answer, and can ask again', async (page, path) => {
  // `before` sets the fault ahead of the page's first reading, which would otherwise succeed.
  const app = await openApp(`${pages}/${page}`, { before: () => control('nextCall', { path, lost: true }) })
  await app.pass(6000)
  expect(app.text()).not.toMatch(/数据为空|提交表单|保存修改/)
  await app.tap('重试')
  expect(app.text()).toContain('溪山小麦白啤')
})
