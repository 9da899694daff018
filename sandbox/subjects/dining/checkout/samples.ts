/*
 * Lists addresses that open the dining checkout pages, all with the same phone number. One carries
 * a whole cart in its query, built from the dish records.
 */
import { type Samples, yuan } from '../../../core'
import { findDish } from '../../common/meals/dishes'

function localCart(...dishIds: number[]) {
  const lines = dishIds.map(goodsId => {
    const { dish, sku } = findDish(goodsId)
    return { goodsId, name: dish.name, img: dish.headImgUrl, price: yuan(sku.price), stock: 2 }
  })
  // Encoding keeps quotes, and any & within a picture's address, from breaking up the query.
  return encodeURIComponent(JSON.stringify(lines))
}

export const samples: Samples = () =>
  [
    '/packagesB/takeSureOrder/main?data=302&orderDishesType=1',
    '/packagesB/giveMoney/main?id=301',
    `/packagesB/sureDin/main?shopId=301&allMoney=200.00&orderObj=${localCart(711, 713)}`,
    '/packagesH/orderDishesByTSFather/main?orderId=3009',
    '/packagesH/orderDishesByTS/main?orderId=3010&fatherOrderId=3009',
  ].map(address => ({ address, phone: '13800000022' }))
