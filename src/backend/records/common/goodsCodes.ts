/** The codes in records of goods. The server's `goodsType` has two meanings. */

/** In the record of goods or of a dish: on which terms it is sold. */
export const goodsTypes = { usual: 1, forMembers: 2, discounted: 3, bundled: 4 }

/** In favourites, deals, groups and set meals: whether it is the mall's goods or a restaurant's dish. */
export const goodsSources = { mall: 1, dish: 2 }

/**
 * `status`. The mall sells only what is on sale; an outlet can restock all but approved goods that are off sale. Lists
 * of a shop's own goods have 0 for off sale.
 */
export const goodsStatus = { onSale: 1, offSale: 2, other: 3 }

/** `reviewStatus`: how the chain's review of a shop's goods stands. */
export const goodsReviews = { waiting: 1, approved: 2, rejected: 3 }

/** `goodsKind`: posted or picked up, taken at the shop, or neither, as codes are. The last have no variants. */
export const goodsKinds = { posted: 1, atShop: 2, neither: 3 }
