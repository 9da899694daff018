/*
 * Makes up the lower outlets that a user has opened, with the progress of each on its annual task,
 * and answers the list and single-outlet calls from them. No list is kept: channelsOf builds the
 * rows afresh on each call from the user's kind, the shared places and the position of the row.
 * Both handlers go through it, so a detail page agrees with the list on ids and order.
 */
import { at, dice, type Handlers, number, refuse } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { places } from '../../common/world/places'
import { kindOfUser, photos } from './applications'

/** By kind of outlet: how many of those that it has opened up have done their annual task, and how many have not. */
const expanded: Record<number, [completed: number, uncompleted: number]> = {
  1: [3, 4],
  2: [1, 2],
  6: [12, 8],
}

const grades = [
  { typeName: '超级门店', taskPrice: 8 },
  { typeName: '三星服务商', taskPrice: 20 },
  { typeName: '五星服务商', taskPrice: 30 },
]
const masters = ['沈知遥', '顾南星', '陆见山', '苏晚晴', '周砚']
const photoCounts = [5, 3, 2, 0]

/** The outlets that a user has opened up; their tasks in 10,000 yuan. */
export function channelsOf(user: { id: number; marketId: unknown }) {
  const [completed, uncompleted] = expanded[kindOfUser(user)] ?? [0, 0]
  // The slice only sets how many rows there are, since the mapped place itself is ignored. Kind 1
  // gets 3 + 4 = 7 outlets, and a kind without an entry gets none.
  return places.slice(0, completed + uncompleted).map((_, nth) => {
    const id = user.id * 100 + nth + 1
    const { name, address } = at(places, -1 - nth)
    const { typeName, taskPrice } = at(grades, nth % grades.length)
    // Counted in tenths of the task's unit, so that the subtraction stays in whole numbers. With a
    // task of 20 and 35 missing, 16.5 is completed and 3.5 is not. The 1 added keeps a roll of 0
    // from making an unfinished outlet look finished.
    const missing = nth < completed ? 0 : 1 + dice(`channel ${id}`)(taskPrice * 10)
    return {
      id,
      name: `${name}店`,
      typeName,
      taskPrice,
      completedPrice: (taskPrice * 10 - missing) / 10,
      uncompletedPrice: missing / 10,
      marketCode: `WD${id}`,
      master: at(masters, nth % masters.length),
      phone: `139000${id}`,
      addr: address,
      indexList: photos('banners', at(photoCounts, nth % photoCounts.length), nth + 1).map(imgUrl => ({
        imgUrl,
      })),
    }
  })
}

/**
 * The view searches only the signed-in user's own outlets, so the id of another user's outlet is
 * refused like an unknown one.
 */
export const handlers: Handlers = {
  '/market/subordinateMarketList.json': call => ({ list: channelsOf(signedIn(call)) }),
  '/market/getMarketView.json': call => ({
    market:
      channelsOf(signedIn(call)).find(({ id }) => id === number(call.params.id)) ?? refuse('网点不存在'),
  }),
}
