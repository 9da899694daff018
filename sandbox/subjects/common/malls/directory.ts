/** All shops of the malls alike, whether they sell in the app or over the counter only. */

import { number, refuse } from '../../../core'
import { picture } from '../../../picture'
import { lookOf, type Shop, shops, shopTypes } from './shops'
import { tenants } from './tenants'

export type Listed = (typeof tenants)[number] & { type?: number }

/** Of the suppliers that sell no food. */
const supplierTags: Record<number, number> = { 403: 3, 405: 2, 406: 5 }

const listed = (shop: Shop): Listed => ({
  tagId: supplierTags[shop.id] ?? 1,
  feature: shop.type === shopTypes.restaurant ? '可外卖，可自取' : '线上下单，送货到家',
  indexImg: picture.banner(lookOf(shop.id), '', '', shop.id),
  ...shop,
})

export const directory = (): Listed[] => [...shops().map(listed), ...tenants]

export const directoryOf = (marketId: unknown) =>
  directory().filter(shop => shop.marketId === number(marketId))

export const findListed = (id: unknown) => directory().find(shop => shop.id === number(id))

export const listedShop = (id: unknown) => findListed(id) ?? refuse('店铺不存在')
