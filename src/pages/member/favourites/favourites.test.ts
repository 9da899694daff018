/*
 * Tests the favourites page: where rows lead, and how a selection is removed. The removal tests
 * cover a refusal, a lost answer and an entry that is already gone, and check that the list shows
 * what the server has really kept. The last test lets a refused removal be followed by an
 * unanswered one, with the selection still standing.
 */
import { expect, test } from 'vitest'
import { myCollection } from '@/backend/goodsOrders'
import { deleteCollect } from '@/backend/mall'
import { favouriteTypes } from '@/backend/records/common/favourites'
import { asUser } from '@/session'
import { openApp } from '@/testing/openApp'

const removal = '/store/delStore.json'
const open = () => openApp('/packagesA/collectionGoods/main', { phone: '13800000021' })

// The goods tab holds dishes too, and these open a page of their own.
test.each([
  ['商品', '会员纪念杯', '/packagesC/conversionDetail/main', { id: '505' }],
  ['商品', '龙井虾仁', '/packagesB/foodDetails/main', { itemId: '702', collectPage: '1' }],
  ['商铺', '云麓面馆', '/packagesB/diningroom-take/main', { id: '302' }],
  ['热门推荐', '夏季储酒的三个要点', '/pages/InformationDemo/main', { id: '23' }],
])('under %s, %s opens its page', async (tab, name, path, query) => {
  const app = await open()
  await app.tap(tab)
  await app.tap(name)
  expect([app.path(), app.query()]).toEqual([path, query])
})

test('only what is selected is removed, in one call', async () => {
  const app = await open()
  // "(?!\+)" makes sure that a price in points alone has no money part after it.
  expect(app.text()).toMatch(/300积分\+￥9\.90.*200积分(?!\+)/s)
  await app.tap('编辑')
  await app.tap('删除')
  expect(app.sent(removal)).toEqual([])

  await app.tap('会员纪念杯')
  await app.tap('龙井虾仁')
  await app.tap('删除')
  expect(app.sent(removal)).toHaveLength(1)
  expect(['会员纪念杯', '桂花糖小罐', '龙井虾仁'].map(app.has)).toEqual([false, true, false])
  await app.tap('删除', 0)
  expect(['桂花糖小罐', '枇杷花蜜'].map(app.has)).toEqual([false, true])
})

test('what another phone has removed meanwhile leaves the list, and the rest can be removed', async () => {
  const app = await open()
  await app.tap('编辑')
  await app.tap('全选')
  const { dataList = [] } = await asUser(myCollection, { type: favouriteTypes.goods })
  // Removes the first entry by a direct call, so the page's own removal is refused and the list is
  // read again.
  await asUser(deleteCollect, { ids: String(dataList[0]?.storeId) })
  await app.tap('删除')
  expect(['会员纪念杯', '桂花糖小罐'].map(app.has)).toEqual([false, true])
  // The other rows are still selected, so no new choice is needed.
  await app.tap('删除')
  expect(app.has('空空如也哦~')).toBe(true)
})

test('the list is empty only once the server has removed everything', async () => {
  const app = await open()
  await app.tap('编辑')
  await app.tap('全选')
  await app.control('nextCall', { path: removal, state: 402, msg: '系统繁忙' })
  await app.tap('删除')
  expect(app.has('空空如也哦~')).toBe(false)

  await app.control('nextCall', { path: removal, unanswered: true })
  await app.tap('删除')
  await app.pass(2000)
  // The lost answer is settled by reading the list, and with nothing left the editing controls go
  // as well.
  expect(['空空如也哦~', '完成', '全选'].map(app.has)).toEqual([true, false, false])
})
