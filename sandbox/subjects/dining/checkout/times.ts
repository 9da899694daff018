/** When a restaurant delivers, and when meals can be picked up. */
import type { DeliveryDay } from '../../../../src/backend/records/dining/checkout'
import { daysAgo, moment, now } from '../../../core'
import type { Restaurant } from '../../common/meals/restaurants'

const minute = 60_000

const slotAt = (date: Date) => ({ time: moment(date).slice(11, 16), time2: moment(date).slice(0, 16) })

/** Every half hour of the opening hours, so many days from now. */
function halfHours({ sellTime }: Restaurant, daysAhead: number) {
  const [from = 10, fromMinute = 0, to = 21, toMinute = 0] = sellTime.match(/\d+/g)?.map(Number) ?? []
  const opens = daysAgo(-daysAhead, from, fromMinute).getTime()
  const length = Math.floor((daysAgo(-daysAhead, to, toMinute).getTime() - opens) / (30 * minute))
  return Array.from({ length }, (_, nth) => new Date(opens + (nth + 1) * 30 * minute))
}

/**
 * Today's first slot is "at once" at any hour, so that the sandbox can be tried at night. A restaurant whose hours
 * begin with "明日" takes no more orders for today.
 */
export function timesOf(restaurant: Restaurant, isDelivered: boolean): DeliveryDay[] {
  const ready = now().getTime() + (isDelivered ? 40 : 20) * minute
  const soonest = new Date(Math.ceil(ready / (5 * minute)) * 5 * minute)
  const { time, time2 } = slotAt(soonest)
  const atOnce = { time: isDelivered ? `大约${time}送达` : `立即自取|约${time}可取`, time2 }
  const days = ['今天', '明天'].map((name, daysAhead) => {
    const later = halfHours(restaurant, daysAhead).filter(date => date > soonest)
    return {
      time: name,
      week: `周${'日一二三四五六'[daysAgo(-daysAhead).getDay()]}`,
      list: [...(daysAhead ? [] : [atOnce]), ...later.map(slotAt)],
    }
  })
  return restaurant.sellTime.startsWith('明日') ? days.slice(1) : days
}
