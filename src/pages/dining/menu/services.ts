import { ShoppingBag, Truck } from '@lucide/vue'
import { orderingModes } from '@/backend/records/common/dishes'

/** The ways to take a meal away, each with the restaurant's flag for it. */
export const services = [
  { value: orderingModes.pickUp, flag: 'helpOneselfFlag', text: '自取', icon: ShoppingBag },
  { value: orderingModes.delivery, flag: 'takeOutFlag', text: '外卖', icon: Truck },
] as const
