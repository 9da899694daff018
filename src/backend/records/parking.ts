/*
 * Types the car park lookup, leaving `parkingInfoView` unknown for callers to narrow.
 */
import type { Id } from './common'

declare module '../calls' {
  interface Calls {
    '/ttPark/getParking.json': { asks: { marketId?: Id }; answers: { parkingInfoView?: unknown } }
  }
}
