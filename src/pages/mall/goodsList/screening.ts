/*
 * Supplies what the goods screen starts from and offers: a blank screen, the preset price ranges,
 * and the services with the name of the flag that each one sets.
 */
import type { GoodsScreen } from '@/backend/records/common/goodsLists'

/**
 * Each call makes a new object, so one list's choices can't leak into another's.
 */
export const openScreen = (): GoodsScreen => ({
  brandIds: '',
  minPrice: '',
  maxPrice: '',
  featuredFlag: '',
  pinkageFlag: '',
})

/**
 * Bounds are text, like the boxes they are compared with: '' and '50' match the first range,
 * because Number('') is 0.
 */
export const priceRanges = [
  { minPrice: '0', maxPrice: '50' },
  { minPrice: '51', maxPrice: '100' },
  { minPrice: '101', maxPrice: '200' },
]

type PriceRange = (typeof priceRanges)[number]

/** An empty box counts as 0. */
export const isSameRange = (one: PriceRange, other: PriceRange) =>
  Number(one.minPrice) === Number(other.minPrice) && Number(one.maxPrice) === Number(other.maxPrice)

export const services = [
  { text: '精选', flag: 'featuredFlag' },
  { text: '包邮', flag: 'pinkageFlag' },
] as const
