/*
 * Offers order codes and voucher codes to scan at a shop's counter, and draws a coupon poster. The
 * codes are read from the orders and vouchers at each request, so they follow the sandbox's
 * present state.
 */
import type { Scannable, Served } from '../../../core'
import { cream, svg, wine } from '../../../pictures/canvas'
import { vouchersOf } from '../../common/coupons/vouchers'
import { orderOf } from '../../common/orders/ledger'
import { orderCodeText } from '../../common/orders/view'

export const panelTitle = '商户工作台'

const shownOrders = {
  3002: '棠溪小馆 自取',
  3004: '棠溪小馆 买单',
  3021: '听雨楼 自取',
  2003: '山岚茶事 自提',
}
const customer = 121

export const scannable: Scannable = {
  // Whole-number keys are listed in ascending order, so order 2003 comes first although it is
  // written last.
  顾客出示的订单码: () =>
    Object.entries(shownOrders).map(([id, name]) => {
      const order = orderOf({ id })
      return { text: orderCodeText(order), label: `${name} ${order.orderNum}` }
    }),
  顾客出示的优惠券: () =>
    vouchersOf(customer).map(({ vCode, offer }) => ({ text: vCode, label: offer.title })),
}

export const served: Served = {
  '/oss/static/posters/coupon.png': () =>
    svg(
      300,
      400,
      `<path fill="${wine}" d="M0 0h300v400H0z"/><rect x="10" y="10" width="280" height="380" rx="12" fill="#fff"/>
<path fill="${cream}" d="M10 124h280v74H10z"/><circle cx="10" cy="161" r="8" fill="${wine}"/><circle cx="290" cy="161" r="8" fill="${wine}"/>`,
    ),
}
