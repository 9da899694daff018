/*
 * Gives addresses of the set meal pages; their ids 501, 601 and 701 must stay in the `setMeals`
 * table.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'

export const samples: Samples = () => [
  { address: '/packagesG/mealList/main?id=501', phone: customerPhone },
  { address: '/packagesG/mealItem/main?id=601', phone: customerPhone, label: '商品' },
  { address: '/packagesG/mealItem/main?goodsId=701', phone: customerPhone, label: '餐饮' },
]
