/*
 * Gives the panel links to the parking pages and the controls to drive a car in and out. Entering
 * adds a stay that starts in the past, and the fee follows from it; leaving checks that the fee
 * has been paid, closes the paid orders and removes the stay. Both work on the list behind
 * `stays()`.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Controls, fen, newId, now, number, refuse, type Samples, text, yuan } from '../../../core'
import { carParks } from '../../common/malls/carParks'
import { hoursAfter } from '../../common/orders/making'
import { customerPhone } from '../../common/people/accounts'
import { feeOf, knownCarPark, lastPaid, ordersFor, stayOf, stays } from './stays'

export const panelTitle = '车辆与停车费'

const addresses: [address: string, label?: string][] = [
  ['/packagesA/parkPay/main?hotmId=54', '有车在场'],
  ['/packagesA/parkPay/main?hotmId=62', '有广告和分销'],
  ['/packagesA/parkPay/main?hotmId=83', '没有停车场'],
  ['/packagesA/addCar/main'],
  [`/packagesA/parkPaymenoy/main?plate=${encodeURIComponent('粤A6P218')}&parkId=54&type=1`],
  ['/packagesA/parkList/main'],
  ['/packagesA/parkRecord/main'],
  ['/packagesA/parkCoupon/main'],
  ['/packagesA/parkDetails/main?parkId=54'],
]

/**
 * Every link is opened as the same customer.
 */
export const samples: Samples = () =>
  addresses.map(([address, label]) => ({ address, label, phone: customerPhone }))

export const controls: Controls = {
  carEnters: {
    label: '车辆入场',
    about: '一辆车在 minutesAgo 分钟前驶入停车场；freeMoney 是商户替它承担的元数。此后停车费随沙盒的时钟增长',
    example: { plate: '粤AD52018', parkId: 54, minutesAgo: 90, freeMoney: '' },
    choices: { parkId: Object.fromEntries(carParks.map(({ id, name }) => [id, name])) },
    run({ params }) {
      const plate = text(params.plate) || refuse('请填写车牌号')
      // A plate can be in only one stay at a time, whichever car park it is in, since `carLeaves`
      // finds the stay by plate alone.
      if (stayOf(plate)) refuse('该车辆已在场内')
      // The start is set back from the present: 90 minutes become -1.5 hours.
      stays().push({
        id: newId(),
        plate,
        carPark: knownCarPark(params.parkId),
        since: hoursAfter(now(), -number(params.minutesAgo) / 60),
        outsideDiscount: fen(params.freeMoney),
      })
    },
  },
  carLeaves: {
    label: '车辆离场',
    about: '车辆驶出停车场。没缴费的车不放行；缴费后超过 15 分钟的，在岗亭补缴',
    example: { plate: '粤A6P218' },
    run({ params }) {
      const stay = stayOf(params.plate) ?? refuse('车辆不在场内')
      const due = feeOf(stay)
      // Only a car that has never paid is kept in. If a fee has built up since the last payment,
      // the car may go, and that sum is returned as `paidAtBooth`.
      if (due && !lastPaid(stay)) refuse('请先缴纳停车费')
      // Orders without a payment time keep their status.
      for (const order of ordersFor(stay)) if (order.payTime) order.status = orderStatus.done
      stays().splice(stays().indexOf(stay), 1)
      return { paidAtBooth: yuan(due) }
    },
  },
}
