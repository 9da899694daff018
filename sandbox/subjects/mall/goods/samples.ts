/*
 * Returns sample addresses that show the goods page in its different states, such as discounted,
 * off sale or in a group purchase, and one for the order page. Most carry the customer's phone;
 * the goods ids must match existing wares.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'

const goods = '/packagesC/conversionDetail/main?id='

export const samples: Samples = () => [
  { address: `${goods}501`, phone: customerPhone, label: '规格、优惠券和套餐' },
  { address: `${goods}504`, phone: customerPhone, label: '限时折扣' },
  { address: `${goods}505`, phone: customerPhone, label: '积分加钱，限购' },
  { address: `${goods}508`, phone: customerPhone, label: '已下架' },
  { address: `${goods}522`, phone: customerPhone, label: '拼团中' },
  { address: `${goods}522&groupFlag=PT20260002`, label: '受邀参团' },
  { address: `${goods}513`, phone: customerPhone, label: '拼团未开始' },
  { address: `${goods}523`, phone: customerPhone, label: '会员价' },
  { address: `${goods}503&memberGoodsId=1`, label: '会员礼品' },
  { address: `${goods}513&winningId=2`, label: '奖品' },
  { address: '/packagesC/sureOrder/main', phone: customerPhone, label: '先选商品' },
]
