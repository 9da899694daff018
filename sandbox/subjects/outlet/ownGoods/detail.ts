/*
 * Registers a lookup that lets the shared goods detail request answer for goods sold by shops. It
 * finds the record by id, checks who may see it, and reshapes it into the detail page's form with
 * prices in yuan.
 */
import { goodsKinds, goodsStatus, goodsTypes } from '../../../../src/backend/records/common/goodsCodes'
import { refuse, yuan } from '../../../core'
import { knowsGoods } from '../../common/goods/sources'
import { signedIn } from '../../common/people/accounts'
import { isApproved, isOnSale, shopGoods } from './records'

knowsGoods((id, call) => {
  const goods = shopGoods().find(one => one.id === id)
  // Undefined, not a refusal, says that the id is not one of the shops' goods.
  if (!goods) return undefined
  // Until approval, the goods are visible to their own shop alone.
  if (!isApproved(goods) && signedIn(call).shopId !== goods.shopId) refuse('商品不存在')
  const { name, catalogId, catalogName, stock, goodsLables, content, reviewStatus, headImgList } = goods
  // Stock is kept in base units, so 25 units with a conversion of 6 make 4 whole ones. The
  // variant's id serves as `attrPath` and again as the attribute value's id in `keyList`, which
  // ties a choice to its variant.
  const skuList = goods.skuList.map(sku => ({
    ...sku,
    attrPath: String(sku.id),
    stock: Math.floor(stock / sku.conversion),
    price: yuan(sku.price),
    underlinedPrice: yuan(sku.underlinedPrice) || undefined,
  }))
  return {
    goods: {
      id,
      name,
      catalogId,
      catalogName,
      stock,
      goodsLables,
      content,
      reviewStatus,
      headImgUrl: headImgList[0],
      price: skuList[0]?.price,
      priceDraw: skuList[0]?.underlinedPrice,
      status: isOnSale(goods) ? goodsStatus.onSale : goodsStatus.offSale,
      goodsType: goodsTypes.usual,
      goodsKind: goodsKinds.posted,
      containErrandExpenses: goods.containErrandExpenses ? '1' : '0',
      errandExpensesUpperLimit: yuan(goods.errandExpensesUpperLimit),
    },
    skuList,
    keyList: [
      { attrName: '规格', attrValList: skuList.map(({ id, attrVal }) => ({ id, attrValue: attrVal })) },
    ],
    goodsIndexList: headImgList.map(imgUrl => ({ imgUrl })),
  }
})
