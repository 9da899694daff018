/*
 * Checks that a reply's fields come out as the types of its path say, with ready-made promises in
 * place of calls. `settleOrder` wraps the fields in `order` and unwraps the result, while the
 * envelope cases use `settleReply`. A path without a shape would leave its values unconverted.
 */
import { expect, test } from 'vitest'
import { NoAnswer } from './reply'
import { settle, settleReply } from './settle'

const settleOrder = async (order: object) =>
  (await settle('/order/getOrder.json', Promise.resolve({ order }))).order

test('each field of a reply becomes what its type says, at any depth', async () => {
  const came = {
    status: '0',
    balance: '12.50',
    totalPoint: '',
    addrPhone: 13800000001,
    orderExtList: [{ stock: '2' }],
  }
  // `totalPoint` turns from empty text into undefined, which `toEqual` counts as absent.
  expect(await settleOrder(came)).toEqual({
    status: 0,
    balance: 12.5,
    addrPhone: '13800000001',
    orderExtList: [{ stock: 2 }],
  })
})

test.each([true, 1, '1', false, 0, '0', 'false'])('a yes or no may come as %j', async phbFlag => {
  const settled = await settle('/retail/getMyCommission.json', Promise.resolve({ phbFlag }))
  expect(settled).toEqual({ phbFlag: [true, 1, '1'].includes(phbFlag) })
})

test('codes, typed words, unknown fields and what no number can hold stay as they came', async () => {
  // The number pattern takes at most 15 digits before the point and no leading zeros, so neither
  // `id` nor `shopId` matches.
  const came = { orderNum: '20260101', remarks: '666', other: '1', id: '12345678901234567890', shopId: '007' }
  expect(await settleOrder(came)).toEqual(came)
})

test('a word in place of records is no answer, and an empty one is none', async () => {
  for (const orderExtList of ['文字', ['文字']])
    await expect(settleOrder({ orderExtList })).rejects.toBeInstanceOf(NoAnswer)
  expect(await settleOrder({ orderExtList: '', user: '' })).toEqual({})
})

test('a word in place of all data is no answer, but a refusal may bring what it likes', async () => {
  const settled = (reply: object) => settleReply('/order/getOrder.json', Promise.resolve(reply))
  await expect(settled({ state: 200, data: '文字' })).rejects.toBeInstanceOf(NoAnswer)
  // 402 counts as no success, so `data` skips the conversion that throws above.
  const refusal = { state: 402, data: '文字' }
  expect(await settled(refusal)).toEqual(refusal)
})

test('what comes with a success in a state of its own is typed as well', async () => {
  // 201 fails `isSuccess` but passes `isOtherSuccess`, so `data` is still converted.
  const reply = { state: 201, data: { list: [{ id: '7', userCode: 12 }] } }
  const { data } = await settleReply('/user/getShopUserList.json', Promise.resolve(reply))
  expect(data).toEqual({ list: [{ id: 7, userCode: '12' }] })
})
