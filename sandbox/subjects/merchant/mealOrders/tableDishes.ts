/** Staff change what an open table has ordered. An ordered dish goes by its line's id, another by the dish's. */
import { assign } from '../../../../src/utils/assign'
import { type Call, type Handlers, now, number, refuse, sum, text, yuan } from '../../../core'
import { dishesOf, dishLine, findDish } from '../../common/meals/dishes'
import { addOnsOf, mealTotal } from '../../common/meals/meals'
import { repriceTable } from '../../common/meals/pricing'
import { soldOrder } from '../../common/orders/access'
import { changeStock, type Params, take } from '../../common/orders/kind'
import { recordsIn } from '../../common/orders/making'
import { type Order, type OrderLine, realPrice } from '../../common/orders/record'
import { isOpenTable } from './steps'

function tableIn(call: Call) {
  const host = soldOrder(call, { id: call.params.id })
  // The first order leads the list as the very same object, which later comparisons with host rely
  // on.
  return { host, placed: [host, ...addOnsOf(host)] }
}

/**
 * Zero is valid and means that the dish is dropped; "-1" and "1.5" are refused.
 */
const countIn = ({ buyedNum }: Params) =>
  /^\d+$/.test(text(buyedNum)) ? number(buyedNum) : refuse('菜品数量不正确')

/** Lines that the staff have not seen keep their counts. */
const recounted = ({ lines }: Order, rows: Params[]) =>
  lines.map(line => {
    const row = rows.find(({ id }) => number(id) === line.id)
    // Lines are copied, so the order keeps its own counts if the change is refused later.
    return { ...line, stock: row ? countIn(row) : line.stock }
  })

/**
 * Changes the given list, which must therefore be made of copies and not be the order's own lines.
 */
function addTo(lines: OrderLine[], { id: orderId, shopId }: Order, row: Params) {
  const item = dishLine({ goodsId: number(row.id), stock: countIn(row) })
  // A dish of another shop is reported as not existing.
  if (findDish(item.goodsId).dish.shopId !== shopId) refuse('菜品不存在')
  // A dish already ordered gains in number instead of getting a second line: one and two more make
  // three. A new line gets the next free id: in order 3003 numbering starts at 10300300, and after
  // 10300301 comes 10300302.
  const same = lines.find(({ skuId }) => skuId === item.skuId)
  if (same) same.stock += item.stock
  else lines.push({ ...item, id: Math.max((100_000 + orderId) * 100, ...lines.map(({ id }) => id + 1)) })
}

function checkStock(before: OrderLine[], after: OrderLine[]) {
  for (const { goodsId, skuId, goodsName } of after) {
    // Counts a dish across all the table's orders, since they draw on the same stock. What the
    // table already holds is not needed again: with two ordered and three left, five pass and six
    // are refused.
    const units = (lines: OrderLine[]) => sum(lines, line => (line.skuId === skuId ? line.stock : 0))
    const { stock } = findDish(goodsId, skuId).sku
    if (units(after) - units(before) > stock) refuse(`${goodsName}库存不足，仅剩${stock}件`)
  }
}

export const handlers: Handlers = {
  '/table/goodsList.json'(call) {
    const { host, placed } = tableIn(call)
    // A blank search matches every dish.
    const isWanted = ({ name }: { name: string }) => name.includes(text(call.params.name).trim())
    const groups = placed.map(({ orderNum, lines }) => ({
      orderNum,
      shopGoodsList: lines
        .map(({ id, goodsName, goodsImg, skuVal, price, stock }) => ({
          id,
          name: goodsName,
          headImgUrl: goodsImg,
          summary: skuVal,
          price: yuan(price),
          buyedNum: stock,
        }))
        .filter(isWanted),
    }))
    // The total covers everything placed, even dishes that the search has hidden.
    return {
      orderNum: host.orderNum,
      totalPrice: yuan(sum(placed, mealTotal)),
      ydList: groups.filter(({ shopGoodsList }) => shopGoodsList.length),
      allList: dishesOf(host.shopId)
        .filter(isWanted)
        .map(({ id, name, headImgUrl, summary, fullMinusFlag }) => ({
          id,
          name,
          headImgUrl,
          summary,
          fullMinusFlag,
          price: yuan(findDish(id).sku.price),
          buyedNum: null,
        })),
    }
  },
  /** All or nothing. What is added goes to the table's first order; an added order without dishes is closed. */
  '/table/changeTheFood.json'(call) {
    const { host, placed } = tableIn(call)
    if (!isOpenTable(host)) refuse('只有待付款的堂食订单可以更改菜品')
    // The rows of all groups can be pooled because a line's id contains its order's, so no two
    // orders share one.
    const rows = recordsIn(call.params.goodsLis).flatMap(({ shopGoodsList }) => recordsIn(shopGoodsList))
    const changes = placed.map(order => {
      const lines = recounted(order, rows)
      if (order === host) for (const row of recordsIn(call.params.addGoodsList)) addTo(lines, host, row)
      // Lines set to zero stay until the additions are in, so a dish dropped and added again keeps
      // its line.
      return { order, lines: lines.filter(({ stock }) => stock) }
    })
    const after = changes.flatMap(({ lines }) => lines)
    if (!after.length) refuse('请至少保留一个菜品')
    // A smaller order may cost less than what has already been deducted from it, which would make
    // its price negative.
    if (changes.some(({ order, lines }) => realPrice({ ...order, lines }) < 0))
      refuse('订单金额低于已抵扣金额')
    checkStock(
      placed.flatMap(({ lines }) => lines),
      after,
    )

    // Everything up to here worked on copies; from here on the orders and the stock change, so a
    // new check belongs above.
    for (const { order, lines } of changes) {
      // The first order stays even without dishes, because the others hang on it.
      if (!lines.length && order !== host) take(order, 'cancel')
      else {
        // The old lines go back to stock before the new ones are taken. With two ordered, three
        // left and five wanted, stock goes to five and then to zero; taking first would ask for
        // five of three.
        changeStock(order, order.lines, 1)
        changeStock(order, lines, -1)
        assign(order, { lines, updateTime: now() })
      }
    }
    // Comes last because the table's price depends on the new lines of all its orders.
    repriceTable(host)
  },
}
