/** What is paid at a vending machine. The machine knows the goods; the order has only their sum. */
import { orderStatus, orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { fen, text } from '../../../core'
import { defineKind, isAt } from '../../common/orders/kind'
import { commonSteps } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { timeFor } from '../../common/orders/mallHistory'
import { totalPrice } from '../../common/orders/record'
import { chain } from '../../outlet/restock/catalogue'

/** All machines count as one shop, where nobody works. */
export const vendingShopId = 900

const prices = [6.5, 12, 19.9, 4, 8.5, 25]

const seeded = (userId: number, firstId: number, length: number) =>
  Array.from({ length }, (_, nth) => {
    const state = nth ? orderStatus.done : orderStatus.paid
    return newOrder('vending', userId, {
      id: firstId + nth,
      shopId: vendingShopId,
      lines: [],
      amount: fen(prices[nth % prices.length]),
      status: state,
      createTime: timeFor(state, nth * 3),
    })
  })

defineKind('vending', {
  letters: 'SH',
  orderType: orderTypes.vending,
  spentAs: '售货机消费',
  minutesToPay: 15,
  seller: () => ({ ...chain, shopName: 'Orvessa售货机' }),
  // The machine counts what it has handed out.
  view: order =>
    order.status === orderStatus.done ? { totalStock: Math.ceil(totalPrice(order) / fen(10)) } : {},
  steps: {
    ...commonSteps,
    dispense: {
      when: isAt(orderStatus.paid),
      otherwise: '订单未支付或已出货',
      run(order) {
        order.status = orderStatus.done
      },
    },
  },
  draft: ({ amount, orderNum }) => ({
    shopId: vendingShopId,
    lines: [],
    amount: fen(amount ?? 19.9),
    ...(text(orderNum) && { orderNum: text(orderNum) }),
  }),
  seed: () => [...seeded(121, 4001, 12), ...seeded(101, 4021, 3)],
})
