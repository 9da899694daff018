import { expect, test } from 'vitest'
import { settle } from './settle'

const settleOrder = (order: object) => settle('/order/getOrder.json', { order }).order

test('each field of a reply becomes what its type says, at any depth', () => {
  const came = {
    status: '0',
    balance: '12.50',
    totalPoint: '',
    addrPhone: 13800000001,
    orderExtList: [{ stock: '2' }],
  }
  expect(settleOrder(came)).toEqual({
    status: 0,
    balance: 12.5,
    addrPhone: '13800000001',
    orderExtList: [{ stock: 2 }],
  })
})

test('codes, typed words, unknown fields and what no number can hold stay as they came', () => {
  const came = { orderNum: '20260101', remarks: '666', other: '1', id: '12345678901234567890', shopId: '007' }
  expect(settleOrder(came)).toEqual(came)
})
