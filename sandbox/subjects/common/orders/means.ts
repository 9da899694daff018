/** Coupons, the member's rate, points and balance as means to pay, for every kind of order. */
import { paymentScopes } from '../../../../src/backend/records/common/orderCodes'
import { type Controls, fen, type Handlers, number, part, refuse, sum, text } from '../../../core'
import { cardOf, isValid } from '../../member/cards/held'
import { feeRate } from '../../merchant/figures/takings'
import { usableMallVoucher } from '../coupons/mallVouchers'
import type { Scope } from '../coupons/voucherOffers'
import { usableVoucher, worth } from '../coupons/vouchers'
import { signedIn } from '../people/accounts'
import type { Params } from './kind'
import type { Terms } from './paying'
import { type Order, payable } from './record'

/** The most points that one order may spend (0 for any number), and how many are worth one yuan. */
export const pointRules = part(() => {
  const atMost = (maxPoint: number) => ({ maxPoint, point_price: 100 })
  return {
    goods: atMost(1000),
    vending: atMost(1000),
    meals: atMost(1000),
    parking: atMost(500),
    cinema: atMost(2000),
    activity: atMost(0),
  }
})

type Place = keyof typeof paymentScopes

const isPlace = (name: string): name is Place => name in paymentScopes

/** A vending machine asks without `orderType`. */
const placeOf = (orderType: unknown) =>
  Object.keys(paymentScopes)
    .filter(isPlace)
    .find(place => paymentScopes[place] === number(orderType)) ?? 'vending'

/** In tenths, as the card says it: 9.5 takes off 5 %. */
function memberRate(userId: number) {
  const card = cardOf(userId)
  return card && isValid(card) ? card.rate : 0
}

const limit = part(() => ({ balance: Infinity }))

/** What is taken of the balance that the buyer offers for an amount. */
export function balanceFor(amount: number, offered: unknown) {
  if (fen(offered) < 0 || fen(offered) > amount) refuse('抵扣金额不正确')
  return Math.min(fen(offered), limit().balance)
}

interface Rules {
  /** Whose coupons and points settings apply. */
  place: Place
  /** The fen that coupons are reckoned on; by default what the order comes to without its fees. */
  couponBase?: number
  /** By default coupons do not reach the fees. */
  couponsCoverFees?: boolean
  /** Takes the member's rate off as `cuponPrice`, before or after the coupons. */
  memberRate?: 'beforeCoupons' | 'afterCoupons'
}

function couponsIn(order: Order, { vId, payWay }: Params, amount: number, place: Place) {
  if (number(payWay) === 2) {
    const voucher = usableMallVoucher(order, text(vId))
    if (amount < fen(voucher.summary)) refuse(`${voucher.couponTypeName}未达到使用门槛`)
    return { voucherIds: [], mallVoucher: voucher.couponCode, off: fen(voucher.amount) }
  }
  const voucherIds = text(vId).split(',').filter(Boolean).map(number)
  const scope: Scope = place === 'activity' ? 'goods' : place
  const chosen = voucherIds.map(id => usableVoucher(order.userId, id, order))
  return { voucherIds, mallVoucher: undefined, off: worth(chosen, amount, { scope, shopId: order.shopId }) }
}

/**
 * Returns the terms that a pay call asks for with `vId`, `payWay`, `totalPoint` and `balance`, for `payOnTerms` or
 * `amend`. Each takes from what the others have left; fees are out of reach of coupons and the member's rate.
 */
export function termsFor(order: Order, params: Params, rules: Rules): Terms {
  const discounts = {
    ...order.discounts,
    vPrice: 0,
    pointPrice: 0,
    ...(rules.memberRate && { cuponPrice: 0 }),
  }
  const fees = rules.couponsCoverFees ? 0 : sum(Object.values(order.fees), fee => fee)
  let left = payable({ ...order, discounts }) - fees
  const base = rules.couponBase ?? left
  function take(amount: number) {
    const taken = Math.max(0, Math.min(amount, left))
    left -= taken
    return taken
  }

  const { off, ...coupons } = couponsIn(order, params, base, rules.place)
  const ofMember = Math.round((base * Math.round(1000 - 100 * (memberRate(order.userId) || 10))) / 1000)
  if (rules.memberRate === 'beforeCoupons') discounts.cuponPrice = take(ofMember)
  discounts.vPrice = take(off)
  if (rules.memberRate === 'afterCoupons') discounts.cuponPrice = take(ofMember)
  left += fees

  const { maxPoint, point_price } = pointRules()[rules.place]
  const points = number(params.totalPoint)
  if (!Number.isInteger(points) || points > (maxPoint || Infinity)) refuse('使用的积分数量不正确')
  discounts.pointPrice = take(Math.floor(fen(points) / point_price))
  return { ...coupons, discounts, used: { ...order.used, points, balance: balanceFor(left, params.balance) } }
}

export const handlers: Handlers = {
  '/sys/getSysConfig.json': ({ params }) => ({
    ...pointRules()[placeOf(params.orderType)],
    settle_fee: feeRate(number(params.shopId)),
  }),
  '/user/getUserEquityCard.json': call => ({ disCount: memberRate(signedIn(call).id) }),
}

export const controls: Controls = {
  setPointRules: {
    label: '设置积分抵扣规则',
    about: '一类订单每单最多用多少积分（0 为不限），多少积分抵一元',
    example: { orderType: paymentScopes.meals, maxPoint: 1000, point_price: 100 },
    choices: {
      orderType: {
        [paymentScopes.meals]: '餐饮',
        [paymentScopes.parking]: '停车',
        [paymentScopes.vending]: '售货机',
        [paymentScopes.activity]: '活动',
        [paymentScopes.cinema]: '影院',
      },
    },
    run({ params }) {
      const rules = pointRules()[placeOf(params.orderType)]
      rules.maxPoint = number(params.maxPoint ?? rules.maxPoint)
      rules.point_price = number(params.point_price) || rules.point_price
    },
  },
  limitBalance: {
    label: '限制余额抵扣',
    about: '此后每次结算最多从余额扣这么多元，其余在支付窗口支付',
    example: { most: 50 },
    run({ params }) {
      limit().balance = fen(params.most)
    },
  },
}
