/*
 * Derives one car park from each mall row and serves them as a list. The figures are worked out
 * once, when the module loads. A request is narrowed by `mainId`, then by name, then cut into
 * pages, and only then turned into the shape that is sent.
 */
import type { CarParkRow } from '../../../../src/backend/records/common/malls'
import { dice, type Handlers, number, page, type Sent, text } from '../../../core'
import { mallRows, newMall } from './mallRows'
import { selected } from './selections'

const withoutCoordinates = 56
const full = 55

/** Every mall but the newest has one, with the mall's id. Its tariff is in yuan. */
export const carParks = mallRows
  .filter(({ id }) => id !== newMall)
  .map(({ id, name, city, country, street, lat, lon }) => {
    const roll = dice(id)
    // Free spaces are drawn from `spaces - 100`, so as long as a roll stays within its argument
    // they end at least 80 below the total.
    const spaces = 300 + 50 * roll(12)
    return {
      id,
      name: `${name}停车场`,
      address: `${city}${country}${street} B2`,
      position: id === withoutCoordinates ? undefined : { lat, lon },
      spaces,
      freeSpaces: id === full ? 0 : 20 + roll(spaces - 100),
      tariff: { freeMinutes: 15, perHour: city === '杭州市' ? 5 : 8, mostPerDay: 60 },
    }
  })

export type CarPark = (typeof carParks)[number]

/**
 * Undefined for the newest mall, which has no car park.
 */
export const carParkOf = (marketId: unknown) => carParks.find(({ id }) => id === number(marketId))

/**
 * `spaceCount` is the number of free spaces, not of all. X is the longitude and Y the latitude,
 * both null without a position.
 */
export const carParkView = ({ id, name, address, position, freeSpaces }: CarPark): Sent<CarParkRow> => ({
  parkID: id,
  marketId: id,
  parkName: name,
  address,
  addr: address,
  spaceCount: freeSpaces,
  coordinateX: position?.lon ?? null,
  coordinateY: position?.lat ?? null,
})

export const handlers: Handlers = {
  '/ttPark/getParkingList.json'({ params }) {
    const found = selected('carParks', params.mainId, carParks).filter(({ name }) =>
      name.includes(text(params.parkName)),
    )
    return { parkingList: (params.curPage ? page(found, params).dataList : found).map(carParkView) }
  },
}
