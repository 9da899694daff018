/** A car park as the hub shows it, and the plates that users have bound. */
import { plateStates, type UserPlate } from '../../../../src/backend/records/parking/parking'
import { type Call, type Handlers, moment, part, refuse, text } from '../../../core'
import { type CarPark, carParkOf } from '../../common/malls/carParks'
import { signedIn } from '../../common/people/accounts'
import { knownCarPark, secondsLeftToLeave, stayOf, timeParked } from '../fees/stays'

const mostPlates = 3
/**
 * One Han character, a capital, four capitals or digits, then one or two more of these or a
 * closing Han character: 粤A6P218 splits into 粤, A, 6P21 and 8.
 */
const plateForm = /^\p{Script=Han}[A-Z][A-Z\d]{4}([A-Z\d]{1,2}|\p{Script=Han})$/u

/** It pays distributors a share, and has no service number of its own. */
const distributing = 62

const bound = part((): Record<number, string[]> => ({ 121: ['粤A6P218', '粤AD52018'], 101: ['浙A3M667'] }))

/**
 * Hands out the stored list itself, creating an empty one on a user's first call, so that the
 * handlers' push and splice change what later calls see.
 */
function platesOf(call: Call) {
  const { id } = signedIn(call)
  bound()[id] ??= []
  return bound()[id] ?? []
}

function plateView(plate: string, carPark: CarPark): UserPlate {
  // A car that stands in another car park counts as outside here.
  const stay = stayOf(plate, carPark)
  if (!stay) return { plate, type: plateStates.outside }
  const feeView = { startTime: moment(stay.since), timeLong: timeParked(stay.since) }
  // Zero both before a payment and once the time to leave has run out, so either shows as parked.
  // Paid 5 minutes ago, 900 - 300 = 600 seconds remain, and the car is leaving.
  const time = secondsLeftToLeave(stay)
  return { plate, type: time ? plateStates.leaving : plateStates.parked, time, feeView }
}

const parkView = ({ id, name, spaces, freeSpaces, tariff }: CarPark) => ({
  parkID: id,
  type: 1,
  parkName: name,
  totalCount: spaces,
  spaceCount: freeSpaces,
  rateInfo: `${tariff.freeMinutes}分钟内免费，每小时${tariff.perHour}元，每日最高${tariff.mostPerDay}元`,
  servicePhone: id === distributing ? '' : `40088010${String(id).padStart(2, '0')}`,
})

export const handlers: Handlers = {
  '/ttPark/getParking.json'({ params }) {
    // An unknown market gets a null view, where the plate list refuses.
    const carPark = carParkOf(params.marketId)
    return {
      parkingInfoView: carPark ? parkView(carPark) : null,
      retailRatio: carPark?.id === distributing ? 5 : 0,
    }
  },
  '/ttPark/getUserPlateList.json'(call) {
    const carPark = knownCarPark(call.params.parkID)
    const rows = platesOf(call).map(plate => plateView(plate, carPark))
    return { userPlateList: rows }
  },
  '/ttPark/addUserPlate.json'(call) {
    const plates = platesOf(call)
    const plate = text(call.params.plate)
    if (!plateForm.test(plate)) refuse('车牌号格式不正确')
    if (plates.includes(plate)) refuse('该车牌已绑定')
    if (plates.length >= mostPlates) refuse('最多添加三辆车')
    plates.push(plate)
  },
  '/ttPark/delUserPlate.json'(call) {
    const plates = platesOf(call)
    const plate = text(call.params.plate)
    // Guards the splice too: for an absent plate `indexOf` gives -1, which would remove the last
    // one.
    if (!plates.includes(plate)) refuse('该车牌未绑定')
    // Asked without a car park, so a stay anywhere blocks the removal.
    if (stayOf(plate)) refuse('车辆在场内，离场后才能删除')
    plates.splice(plates.indexOf(plate), 1)
  },
}
