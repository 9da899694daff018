/** The tables of each restaurant. One is taken from its opening until its order is paid or closed. */

import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { tableStatus } from '../../../../src/backend/records/common/restaurants'
import { webAddress } from '../../../codes'
import {
  type Call,
  type Controls,
  type Handlers,
  number,
  part,
  refuse,
  type Scannable,
  text,
} from '../../../core'
import { orderingFlags } from '../../merchant/home/home'
import { shops, shopTypes } from '../malls/shops'
import { orders } from '../orders/ledger'
import { signedIn } from '../people/accounts'
import { cartView, changeCart, type DishCart, menuFor } from './carts'
import { findDish } from './dishes'
import { addOnsOf } from './meals'
import { checkOpen, restaurantOf } from './restaurants'

/** Its `wishes` are the cart that the party shares. */
export interface Table extends DishCart {
  id: number
  name: string
  seats: number
  /** The size of a party that has not ordered yet; afterwards the order knows it. */
  diners?: number
}

const seats = [2, 4, 4, 6, 6, 8, 8, 12]
/** Parties that have not ordered yet: how many they are, and the dishes that they have chosen. */
const seated: Record<number, [diners: number, ...dishes: number[]]> = { 30106: [4], 30107: [2, 712, 713] }

const wishFor = (goodsId: number) => ({ goodsId, skuId: findDish(goodsId).sku.id, stock: 1 })

const tables = part(() =>
  shops()
    .filter(({ type }) => type === shopTypes.restaurant)
    .flatMap(({ id: shopId }) =>
      seats.map((seats, nth): Table => {
        const id = shopId * 100 + nth + 1
        const [diners, ...dishes] = seated[id] ?? []
        return { id, shopId, seats, name: `A0${nth + 1}`, diners, wishes: dishes.map(wishFor) }
      }),
    ),
)

const tableOf = (id: unknown) => tables().find(table => table.id === number(id)) ?? refuse('桌台不存在')

/** The table's first order, for as long as it is unpaid. */
export const hostOrderAt = ({ id }: Table) =>
  orders().find(
    order => order.status === orderStatus.unpaid && order.table?.tableId === id && !order.table.hostOrderId,
  )

/** How many sit at the table; nothing while it is free. */
export const dinersAt = (table: Table) => hostOrderAt(table)?.table?.diningNum ?? table.diners

/** The table that a call names, if a party sits at it. */
export function takenTable(call: Call) {
  signedIn(call)
  const table = tableOf(call.params.id)
  return dinersAt(table) === undefined ? refuse('请先扫码开台') : table
}

/** Whoever comes to a table may see what it has ordered, and pay it. */
export function joinParty(table: Table, userId: number) {
  const host = hostOrderAt(table)
  if (!host) return
  const party = [...new Set([...(host.party ?? [host.userId]), userId])]
  for (const order of [host, ...addOnsOf(host)]) order.party = party
}

/** Called once its cart has become an order, which holds the table from then on. */
export function clearTable(table: Table) {
  table.wishes = []
  table.diners = undefined
}

function open(table: Table, diners: unknown) {
  checkOpen(restaurantOf(table.shopId))
  if (!orderingFlags(table.shopId).dineInFlag) refuse('该商家暂未开通堂食服务')
  if (dinersAt(table) !== undefined) refuse('该桌台已开台')
  if (!/^[1-9]\d?$/.test(text(diners))) refuse('请输入正确的用餐人数')
  table.diners = number(diners)
  table.wishes = []
}

export const handlers: Handlers = {
  '/table/getTableInfoById.json'(call) {
    const user = signedIn(call)
    const table = tableOf(call.params.id)
    joinParty(table, user.id)
    const { id: shopId, name: shopName, marketId } = restaurantOf(table.shopId)
    const order = hostOrderAt(table)
    const withoutOrder = table.diners ? tableStatus.open : tableStatus.free
    return {
      shopId,
      shopName,
      marketId,
      tableName: table.name,
      number: table.seats,
      status: order ? tableStatus.ordered : withoutOrder,
      orderId: order?.id,
    }
  },
  '/table/openTable.json'(call) {
    signedIn(call)
    open(tableOf(call.params.id), call.params.number)
  },
  '/table/getGoodsList.json': call => menuFor(takenTable(call), call.params),
  '/table/findOrderingInfo.json': call => cartView(takenTable(call)),
  '/table/ordering.json': call => changeCart(takenTable(call), signedIn(call).id, call.params),
  '/table/emptyGoods.json'(call) {
    takenTable(call).wishes = []
  },
}

export const controls: Controls = {
  openTable: {
    label: '别人开台',
    about: '另一位客人在这张桌子开台',
    example: { tableId: 30101, number: 2 },
    run: ({ params }) => open(tableOf(params.tableId), params.number),
  },
  addTableDish: {
    label: '同桌加菜',
    about: '同桌的客人往桌台的购物车里加菜',
    example: { tableId: 30106, shopGoodsId: 712, num: 1 },
    run: ({ params }) => changeCart(tableOf(params.tableId), 0, params),
  },
}

export const scannable: Scannable = {
  听雨楼的桌台码: () =>
    tables()
      .filter(({ shopId }) => shopId === 301)
      .map(({ id, name }) => ({
        label: `${name} 号桌`,
        text: webAddress(`/packagesH/dinersNum/main?scene=${id}`),
      })),
}
