/** What tells the six pages of widgets from one another. */

import type { Id } from '@/backend/records/basics'
import { type Query, queryText, type ShareCard } from '@/host'
import { currentMallId } from '@/pages/common/malls/currentMall'
import { readShop } from '@/pages/common/shops/readShop'
import { getters } from '@/session'
import { appName } from '@/settings'
import { settleMall } from './homeMall'

/** Which definition a page shows, for which mall. */
export interface Source {
  frameworkId?: Id
  marketId: Id
  token?: string
}

/**
 * `source` may answer at once or with a promise, so a caller has to await it. Without `card` the
 * page has no share card of its own.
 */
export interface Edition {
  source(query: Query): Source | Promise<Source>
  /** How many widgets show at first, and how many more at each reach of the bottom. */
  slices: { first: number; further: number }
  /** The `type` of its advert. */
  advert?: number
  /** What storage `for` calls it. */
  name?: string
  card?(source: Source, title: string): ShareCard
}

const bySeven = { first: 7, further: 7 }
/**
 * With eight widgets the page shows 5, then 7, then 8.
 */
const byTwo = { first: 5, further: 2 }

/**
 * A mall named in the address wins. A missing or empty one means the current mall at the time of
 * the call, so the page can follow a later choice.
 */
const askedMall = (query: Query) => query.marketId || currentMallId()

const askedFor = (query: Query) => ({ frameworkId: query.frameworkId, marketId: askedMall(query) })

/**
 * Takes the path first, so that an edition can store the result as its `card`. The mall goes into
 * the link, and whoever opens it sees the sharer's mall and not their own.
 */
const cardOf =
  (path: string) =>
  ({ marketId, frameworkId }: Source, title: string) => ({
    title,
    path: `${path}?${queryText({ marketId, frameworkId })}`,
  })

/**
 * `satisfies` checks each entry against `Edition` but keeps the exact keys and the narrower types
 * of the entries.
 */
export const editions = {
  home: {
    // The current mall may be read only after `settleMall` is done, or the page could be built for
    // the one before it.
    async source() {
      await settleMall()
      return { frameworkId: 10, marketId: currentMallId(), token: getters.getToken() }
    },
    slices: bySeven,
    advert: 1,
    name: 'index',
    card: () => ({ title: appName, path: '/pages/index/main' }),
  },
  mall: {
    source: askedFor,
    slices: bySeven,
    advert: 3,
    name: 'market',
    card: cardOf('/packagesE/market/main'),
  },
  custom: {
    source: askedFor,
    slices: bySeven,
    advert: 9,
    name: 'custom',
    card: cardOf('/packagesE/custom/main'),
  },
  points: {
    // Ignores the query: an address with frameworkId=70 and marketId=1 still shows 64 for the
    // current mall.
    source: () => ({ frameworkId: 64, marketId: currentMallId() }),
    slices: byTwo,
    advert: 2,
    name: 'integralShop',
    card: ({ frameworkId }, title) => ({
      title,
      path: `/packagesE/integralShop/main?frameworkId=${frameworkId}`,
    }),
  },
  parking: {
    // The definition is fixed here, but the mall may come from the address.
    source: query => ({ frameworkId: 65, marketId: askedMall(query) }),
    slices: byTwo,
    advert: 8,
    name: 'parking',
    card: () => ({ title: `${appName}停车场`, path: '/packagesE/parking/main' }),
  },
  shop: {
    // The definition's id is known only from the shop's record, so that is read first. As
    // `further` is 0, reaching the bottom never adds a widget.
    async source({ shopId = '' }) {
      const { frameworkId } = await readShop(shopId)
      return { frameworkId, marketId: currentMallId() }
    },
    slices: { first: 7, further: 0 },
  },
} satisfies Record<string, Edition>
