/*
 * Builds a panel of labelled links that open the goods page in its different states, along with
 * the cart, the meal pages and the coupon page; the goods ids must match existing wares.
 */
import type { Panel } from '../../../core'
import { links } from '../../../markup'

const goods = '/packagesC/conversionDetail/main?id='

export const panel: Panel = {
  商品页: () =>
    links({
      '规格、优惠券和套餐': `${goods}501`,
      限时折扣: `${goods}504`,
      '积分加钱，限购': `${goods}505`,
      已下架: `${goods}508`,
      拼团中: `${goods}522`,
      受邀参团: `${goods}522&groupFlag=PT20260002`,
      拼团未开始: `${goods}513`,
      会员价: `${goods}523`,
      会员礼品: `${goods}503&memberGoodsId=1`,
      奖品: `${goods}513&winningId=2`,
      购物车: '/pages/cart/main',
      商品套餐: '/packagesG/mealList/main?id=501',
      餐饮套餐: '/packagesG/mealItem/main?goodsId=701',
      充值赠券: '/packagesC/moreCoupon/main?from=reg',
    }),
}
