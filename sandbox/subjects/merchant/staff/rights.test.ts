/*
 * Signs in with the phone of each row, makes one call and expects state 402 with the exact
 * message. The rows cover a lack of rank, of membership and of a verified trading password.
 */
import { expect, test } from 'vitest'
import { signIn } from '../../../testing'

const manager = '13800000001'
const deputy = '13800000011'
const employee = '13800000012'
const neighbour = '13800000013'
const post = { realName: '唐小满', userCode: 'A112' }

// userType 2 asks for 副店长, a post that only a 店长 may grant.
test.each([
  [deputy, '/user/delShopUser', { id: 1010 }, '您没有该操作的权限'],
  [deputy, '/user/updateShopUser', { ...post, id: 1120, userType: 2 }, '您没有该操作的权限'],
  [employee, '/shop/getShopBalance', { id: 201 }, '您没有该操作的权限'],
  [deputy, '/shop/setDealPwd', { id: 201, dealPwd: '135790' }, '只有店长可以设置交易密码'],
  [manager, '/shop/shopReplyTx', { shopId: 401, price: 1 }, '请先验证交易密码'],
  [neighbour, '/order/getBillRecord', { id: 90006 }, '您不是该店铺的员工'],
  [neighbour, '/voucher/getVoucherGive', { sId: 201, type: 1, vId: 21 }, '您不是该店铺的员工'],
])('%s is refused %s', async (phone, path, params, msg) => {
  const call = await signIn(phone)
  expect(await call(path, params)).toMatchObject({ state: 402, msg })
})
