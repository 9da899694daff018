/** The codes in records of goods. The server's `goodsType` has two meanings. */

/** In the record of goods or of a dish: on which terms it is sold. */
export const goodsTypes = { usual: 1, forMembers: 2, discounted: 3, bundled: 4 }

/** In favourites, deals, groups and set meals: whether it is the mall's goods or a restaurant's dish. */
export const goodsSources = { mall: 1, dish: 2 }

/** `status`: goods that are not on sale may still show their price. */
export const goodsStatus = { onSale: 1, offSale: 2, unlisted: 3 }

/** `reviewStatus`: how the chain's review of a shop's goods stands. */
export const goodsReviews = { waiting: 1, approved: 2, rejected: 3 }

/** `goodsKind`: how goods reach their buyer. Those that are neither sent nor picked up have no variants. */
export const goodsKinds = { sent: 1, pickedUp: 2, neither: 3 }
