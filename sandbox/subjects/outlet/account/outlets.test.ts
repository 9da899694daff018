/*
 * Runs the outlet's endpoints the way a signed-in phone would and checks what comes back.
 * `control` plays the parties the outlet can't be: the head office that reviews, the supplier that
 * ships, the customer who complains. Both work on the same stored state, so a change made through
 * one must show in the other. Counts are compared with a figure read at the start of the test
 * rather than with a fixed number.
 */
import { beforeEach, expect, test } from 'vitest'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { control, reset } from '../../../index'
import { type Reply, signIn } from '../../../testing'
import { demoPassword, digest } from '../../common/people/accounts'
import { purchasesOf } from '../restock/trade'

const shop = '13800000001'
const neighbour = '13800000002'
/**
 * This account has no messages at all, which the null list below depends on.
 */
const unwritten = '13800000007'

// The tests like, open, approve and rename things in shared state, so each must start from the
// seeds. Without this, a favourite or a new shop name would leak into the next test.
beforeEach(reset)

test('listed messages count as read, and an order that ships is news', async () => {
  const call = await signIn(shop)
  const unread = async () => (await call<{ num: number }>('/userMsg/getUserMsgNum')).data.num
  const before = await unread()
  // Listing has a side effect: the ten messages on the page become read, so the unread count drops
  // by ten. A plain read must therefore not be added between the counts.
  await call('/userMsg/getUserMsgList', { curPage: 1 })
  expect(await unread()).toBe(before - 10)

  // The order must already be paid, as that is the state this test ships from.
  const order = purchasesOf(101).find(({ status: state }) => state === orderStatus.paid)
  await control('shipOrder', { id: order?.id })
  // Ten were read and one new message arrived, so the count is before - 10 + 1.
  expect(await unread()).toBe(before - 9)
  const { data } = await call<{ msgList: object[] }>('/userMsg/getUserMsgList')
  // The newest message stands first, and it carries the number of the order just shipped.
  expect(data.msgList[0]).toMatchObject({ type: 2, orderNum: order?.orderNum })
})

test('past the last message, and for a user without any, the list is null', async () => {
  expect((await (await signIn(shop))('/userMsg/getUserMsgList', { curPage: 99 })).data).toEqual({
    msgList: null,
  })
  expect((await (await signIn(unwritten))('/userMsg/getUserMsgList')).data).toEqual({ msgList: null })
})

test('a change of shop details shows once it is approved', async () => {
  const call = await signIn(shop)
  const market = async () => (await call('/market/getMarket', { id: 1 })).data
  const details = {
    shopAllName: '新的全称',
    shopName: '新名字',
    servicePhone: '4008800999',
    shopLog: '/oss/upload/1.png',
  }
  await call('/shop/upShopInfo', details)
  // A refused request is settled for good, which is why the same details are sent a second time
  // before the approval.
  await control('reviewShopInfo', { approve: false })
  await call('/shop/upShopInfo', details)
  // The second request is still waiting here, so the public view must keep the old name.
  expect(await market()).toMatchObject({ market: { name: '棠溪酒窖' } })
  await control('reviewShopInfo')
  expect((await call('/shop/getShopInfo')).data).toMatchObject(details)
  // The approved details reach both the shop's own view and the market view.
  expect(await market()).toMatchObject({ market: { name: '新名字', logoImg: '/oss/upload/1.png' } })
  expect((await call('/shop/getUpShopAuditingList')).data).toMatchObject({
    list: [{ status: 2 }, { status: 3 }],
  })
})

test('a favourite is counted on its thing and listed, and only its owner removes it', async () => {
  const call = await signIn(shop)
  const notice = async () => (await call('/subject/getSubject', { id: 22 })).data
  const { data } = await call<{ storeId: number }>('/store/addStore', { goodsId: 22, type: 4 })
  // One favourite was there already, so this one makes it two, and removing it brings the count
  // back to one.
  expect(await notice()).toMatchObject({ subject: { storeFlag: 'Y', storeId: data.storeId, storeNum: 2 } })
  expect((await call('/store/getStoreList', { type: 4 })).data).toMatchObject({ dataList: [{ id: 22 }] })

  const ids = data.storeId
  // The neighbour has to try while the favourite still exists; otherwise the refusal would prove
  // nothing about ownership.
  expect((await (await signIn(neighbour))('/store/delStore', { ids })).state).toBe(400)
  expect((await call('/store/delStore', { ids })).state).toBe(200)
  // Removing it twice is refused, as nothing is left to remove.
  expect((await call('/store/delStore', { ids })).state).toBe(400)
  expect(await notice()).toMatchObject({ subject: { storeFlag: 'N', storeNum: 1 } })
  expect((await call('/store/getStoreList', { type: 4 })).data).toEqual({ dataList: null })
})

test('after-sale requests are counted while they are open, each with its own shop', async () => {
  const call = await signIn(shop)
  const count = async () =>
    (await call<{ count: number }>('/afterSalesService/afterSalesServiceList')).data.count
  const before = await count()
  await control('openAfterSale', { phone: shop })
  await control('openAfterSale', { phone: neighbour })
  // Two requests were opened but only one belongs to this shop, so the count rises by one.
  expect(await count()).toBe(before + 1)
  await control('closeAfterSale', { phone: shop })
  expect(await count()).toBe(before)
})

test('a password changes only with the old one and a code, a phone number only to a free one', async () => {
  const call = await signIn(shop)
  await call('/checkcode/sendCheckCode', { phone: shop })
  // The code can be read only after it has been sent to this phone.
  const { body } = await control('smsCode', { phone: shop })
  const { code: verCode } = (body as Reply<{ code: string }>).data
  const change = { verCode, pwd: digest('neu12345'), newPwd: digest('neu12345') }
  // The failed try must not use up the code, since the next call succeeds with the same one.
  expect((await call('/user/updatePwd', { ...change, oldPwd: digest('wrong') })).state).toBe(402)
  expect((await call('/user/updatePwd', { ...change, oldPwd: digest(demoPassword) })).state).toBe(200)
  expect((await call('/user/updateUserInfo', { phone: neighbour })).state).toBe(402)
  // The name changes but marketId stays 1: a user can't move to another outlet this way.
  await call('/user/updateUserInfo', { nickName: '小林', marketId: 6 })
  expect((await call('/user/getUserInfo')).data).toMatchObject({
    user: { nickName: '小林', marketId: 1, phone: shop },
  })
})

test('places come nearest first', async () => {
  const here = { latitude: 30.2891, longitude: 120.0127 }
  expect((await control('places', { ...here, keyword: '白榆' })).body).toMatchObject({
    data: { list: [{ name: '白榆科技园 A 座' }, { name: '白榆科技园 B 座' }] },
  })
  expect((await control('placeAt', here)).body).toMatchObject({
    data: { name: '白榆科技园 A 座', city: '杭州市' },
  })
})
