import type { Id } from '../basics'

declare module '../../calls' {
  interface Calls {
    '/ttPark/getParking.json': { asks: { marketId?: Id }; answers: { parkingInfoView?: unknown } }
  }
}
