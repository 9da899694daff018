/** The server's `goodsType` has two meanings. */

/** In the record of goods or of a dish: on which terms it is sold. */
export const goodsTypes = { usual: 1, forMembers: 2, discounted: 3, bundled: 4 }

/** In favourites, deals, groups and set meals: whether it is the mall's goods or a restaurant's dish. */
export const goodsSources = { mall: 1, dish: 2 }
