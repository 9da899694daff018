import { computed, shallowReactive } from 'vue'
import type { CountedDish, TableDishes } from '@/backend/records/common/meals'
import { needed } from '@/backend/reply'
import { goodsList } from '@/backend/tableService'
import { asUser } from '@/session'
import { Add, Mul } from '@/utils/decimals'

export async function readDishes(id: string, name = '') {
  const dishes = await asUser(goodsList, { id, name })
  needed(dishes.orderNum)
  return dishes
}

export const countOf = (dishes: CountedDish[]) => dishes.reduce((all, { buyedNum = 0 }) => all + buyedNum, 0)

export const dishesIn = (groups: TableDishes['ydList'] = []) =>
  groups.flatMap(({ shopGoodsList = [] }) => shopGoodsList)

/** An ordered dish is told by its order too; any other has one count, wherever it is shown. */
const keyOf = ({ id }: CountedDish, orderNum = '') => `${orderNum}/${id}`

/** The changes that staff have made to a table's dishes and not yet sent. */
export function useDishChange(stored: () => TableDishes | undefined) {
  /** In the order in which the dishes were first touched, each as the server sent it. */
  const changes = shallowReactive(new Map<string, { dish: CountedDish; orderNum?: string; count: number }>())

  const counted = (dish: CountedDish, orderNum?: string) => ({
    ...dish,
    buyedNum: changes.get(keyOf(dish, orderNum))?.count ?? dish.buyedNum ?? 0,
  })

  function step(shown: CountedDish, by: 1 | -1, orderNum?: string) {
    const key = keyOf(shown, orderNum)
    const { dish = shown, count = shown.buyedNum ?? 0 } = changes.get(key) ?? {}
    if (count + by >= 0) changes.set(key, { dish, orderNum, count: count + by })
  }

  /** The three lists with their present counts, narrowed to what a search has found where there is one. */
  function lists(found?: Pick<TableDishes, 'ydList' | 'allList'>) {
    const { ydList = [], allList = [] } = found ?? stored() ?? {}
    const added = [...changes.values()].filter(({ orderNum }) => !orderNum).map(({ dish }) => counted(dish))
    return {
      ydList: ydList.map(({ shopGoodsList = [], ...group }) => ({
        ...group,
        shopGoodsList: shopGoodsList.map(dish => counted(dish, group.orderNum)),
      })),
      xzList: found ? added.filter(({ id }) => allList.some(dish => dish.id === id)) : added,
      qbList: allList.map(dish => counted(dish)),
    }
  }

  const allGoodsPrice = computed(() => {
    const total = stored()?.totalPrice || 0
    if (!changes.size) return total
    const differences = [...changes.values()].map(({ dish, count }) =>
      Mul(dish.price, count - (dish.buyedNum ?? 0)),
    )
    return differences.reduce((all, one) => Add(all, one), total).toFixed(2)
  })

  /** How many there will be of each dish that was touched, once the changes are made to these dishes. */
  function outcome(present: TableDishes) {
    const touched = [...changes.values()]
    const { ydList } = lists(present)
    const added = touched.flatMap(({ dish, orderNum }) => (orderNum ? [] : counted(dish)))
    const after = [...ydList, { orderNum: '', shopGoodsList: added }]
    return touched.map(({ dish: { name } }) => ({ name, count: countNamed(after, name) }))
  }

  return { changes, step, lists, outcome, allGoodsPrice }
}

/** How many of a dish the table has, over all its orders: the server may move dishes between them. */
export const countNamed = (groups: TableDishes['ydList'], name: string) =>
  countOf(dishesIn(groups).filter(dish => dish.name === name))
