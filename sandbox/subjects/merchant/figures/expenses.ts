/** What a shop pays out, day by day. Over all days it comes to the running totals of its workbench. */
import { day, number, page, text } from '../../../core'
import { shopOf } from '../../common/malls/shops'
import type { Params } from '../../common/orders/kind'
import { midnight } from './spans'
import { bookingsOf, soldBy } from './takings'

/** Only days with orders have a row, the latest first. Either end of the range may be open. */
export function expenseDays(params: Params) {
  const first = text(params.queryDate1)
  const last = text(params.queryDate2)
  const sold = soldBy(shopOf(params.shopId).id, number(params.type)).filter(
    ({ createTime }) => day(createTime) >= first && (!last || day(createTime) <= last),
  )
  const dayOf = ({ createTime }: { createTime: Date }) => midnight(createTime).getTime()
  const days = [...new Set(sold.map(dayOf))].sort((a, b) => b - a)
  const totals = bookingsOf(sold)
  return {
    orderDayList: page(days, params, 20).dataList.map(createTime => {
      const booked = bookingsOf(sold.filter(order => dayOf(order) === createTime))
      return {
        createTime,
        countDay: day(new Date(createTime)),
        ...booked,
        cuponCheckedPrice1: booked.cuponCheckedPrice2,
        allInPrice: booked.orderCheckingPrice,
      }
    }),
    countPriceMap: {
      ...totals,
      cuponCheckingPrice: totals.cuponCheckingPrice2,
      cuponCheckedPrice: totals.cuponCheckedPrice2,
      allInPrice: totals.orderCheckingPrice,
    },
  }
}
