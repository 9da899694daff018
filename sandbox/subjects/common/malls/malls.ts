import { Bare, type Handlers, number, refuse } from '../../../core'
import { visitor } from '../people/accounts'

export const carParks: Record<number, string> = { 1: '棠溪新天地停车场', 2: '云麓广场停车场' }
const cinemas: Record<number, number> = { 1: 1, 2: 2 }

export const handlers: Handlers = {
  '/equityCard/checkMembers.json': call =>
    new Bare({ state: 200, checkMembers: Boolean(visitor(call)?.marketId) }),
  '/ttPark/getParking.json'({ params }) {
    const parkID = number(params.marketId)
    const parkName = carParks[parkID]
    return parkName ? { parkingInfoView: { parkID, parkName } } : {}
  },
  '/yy/getYyUrlByMarketId.json'({ params }) {
    const cinema = cinemas[number(params.marketId)] ?? refuse('该商场没有对应的影院')
    return { url: `/packagesH/cinemaIndex/main?id=${cinema}` }
  },
}
