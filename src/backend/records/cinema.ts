/*
 * Merges one call, from an optional `marketId` to an optional `url`, into `Calls`.
 */
import type { Id } from './common'

declare module '../calls' {
  interface Calls {
    '/yy/getYyUrlByMarketId.json': { asks: { marketId?: Id }; answers: { url?: string } }
  }
}
