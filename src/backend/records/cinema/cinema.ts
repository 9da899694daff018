import type { Id } from '../basics'

declare module '../../calls' {
  interface Calls {
    '/yy/getYyUrlByMarketId.json': { asks: { marketId?: Id }; answers: { url?: string } }
  }
}
