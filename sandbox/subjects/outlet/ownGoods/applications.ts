/*
 * Takes a shop's goods from application through review to the shelf. `applicationIn` validates a
 * full application and sends the goods to review, while `termsIn` covers the variants, stock and
 * errand costs that may change without one. The handlers write the result into the shared records.
 * The control plays the head office by approving or rejecting, and the panel shows what still
 * waits.
 */
import { goodsReviews } from '../../../../src/backend/records/common/goodsCodes'
import { assign } from '../../../../src/utils/assign'
import {
  type Call,
  type CallOn,
  type Controls,
  fen,
  type Handlers,
  isTicked,
  listIn,
  newId,
  number,
  type Panel,
  refuse,
  text,
} from '../../../core'
import { note, table } from '../../../markup'
import { accountIn, signedIn } from '../../common/people/accounts'
import {
  goodsCodeOf,
  goodsOfShop,
  isApproved,
  isOnSale,
  ownCatalogues,
  type ShopGoods,
  type ShopSku,
  shopGoods,
} from './records'

type Application = CallOn<'/goods/applyNewGoods.json'>['params']

/**
 * The search is limited to the user's shop, so goods of another shop cannot be edited by their id.
 */
const goodsIn = (call: Call) =>
  goodsOfShop(signedIn(call).shopId).find(({ id }) => id === number(call.params.id)) ?? refuse('商品不存在')

function amount(value: unknown, name: string) {
  return number(value) < 0 ? refuse(`${name}不能小于0`) : number(value)
}

/** A variant that the goods had before keeps its id. */
function variantIn(row: unknown, earlier: ShopSku[]): ShopSku {
  // `Object(row)` turns null or undefined into an empty object, so a bad row ends in a refusal
  // below instead of a type error.
  const { id, attrVal, price, underlinedPrice, code, conversion } = Object(row)
  // An id is kept only if it belongs to these goods; any other gets a new one. A price of 0 is
  // refused, but a conversion of 0 or blank becomes 1, which matters because the detail page
  // divides the stock by it.
  return {
    id: earlier.find(sku => sku.id === number(id))?.id ?? newId(),
    attrVal: text(attrVal).trim() || refuse('规格值不能为空'),
    price: fen(amount(price, '价格')) || refuse('请填写规格的价格'),
    underlinedPrice: fen(amount(underlinedPrice, '划线价')),
    code: text(code),
    conversion: amount(conversion, '转换数量') || 1,
  }
}

/** What needs no review. */
function termsIn(params: Application, earlier?: ShopGoods) {
  const skuList = listIn(params.skuList).map(row => variantIn(row, earlier?.skuList ?? []))
  return {
    skuList: skuList.length ? skuList : refuse('请添加商品规格'),
    stock: amount(params.stock, '库存'),
    containErrandExpenses: number(params.containErrandExpenses) === 1,
    errandExpensesUpperLimit: fen(amount(params.errandExpensesUpperLimit, '跑腿费上限')),
  }
}

function applicationIn(params: Application, earlier?: ShopGoods) {
  const name = text(params.name).trim() || refuse('请输入商品名称')
  // Goods being edited may keep their present category even when it is not among those open to
  // applications, as with the chain's wines.
  const offered = earlier
    ? [...ownCatalogues, { id: earlier.catalogId, name: earlier.catalogName }]
    : ownCatalogues
  // The name is taken from the category found, not from the request, so id and name agree.
  const category = offered.find(({ id }) => id === number(params.catalogId)) ?? refuse('请选择分类')
  const headImgList = listIn(params.headImgList).map(text)
  return {
    name,
    catalogId: category.id,
    catalogName: category.name,
    ...termsIn(params, earlier),
    goodsLables: text(params.goodsLables),
    content: text(params.content),
    status: 0,
    reviewStatus: goodsReviews.waiting,
    headImgList: headImgList.length ? headImgList : refuse('请上传商品主图'),
    authorizationContract: text(params.authorizationContract) || refuse('请上传渠道证明'),
  }
}

export const handlers: Handlers = {
  '/goodsCatalog/getCataolgList.json': () => ({ catalogList: ownCatalogues }),
  '/goods/applyNewGoods.json'(call) {
    const { params } = call
    if (params.id) {
      const goods = goodsIn(call)
      // `applicationIn` finishes before `assign` starts, so a refusal leaves the goods untouched.
      // On success they are off the shelf and waiting again, even if they were approved before.
      assign(goods, applicationIn(params, goods))
      return
    }
    const shopId = signedIn(call).shopId || refuse('您还没有门店')
    const id = newId()
    // These are the fields that an application does not set. They are left alone when goods are
    // submitted again, so the sales count and the code survive.
    const fresh = { id, shopId, goodsCode: goodsCodeOf(id), directSalesFlag: 2, sellCount: 0 }
    shopGoods().unshift({ ...fresh, ...applicationIn(params) })
  },
  '/goods/appUpdateGoods.json'(call) {
    const goods = goodsIn(call)
    // Rejected goods have to go through a new application. Waiting goods may still change their
    // terms here.
    if (goods.reviewStatus === goodsReviews.rejected) refuse('商品审核不通过，请重新提交')
    assign(goods, termsIn(call.params, goods))
  },
  '/goods/updateGoodsStatus.json'(call) {
    const goods = goodsIn(call)
    if (!isApproved(goods)) refuse('商品审核通过后才能上架')
    // Works as a switch, and does not read a wanted status from the request.
    goods.status = isOnSale(goods) ? 0 : 1
  },
}

const isWaiting = ({ reviewStatus }: ShopGoods) => reviewStatus === goodsReviews.waiting

/**
 * The example's id is that of shop 201's fifth seeded product, which starts out waiting.
 */
export const controls: Controls = {
  reviewGoods: {
    label: '审核商品',
    about: '总部审核门店申请的商品；不填编号时审核这家门店最新的申请',
    example: { id: 51105, approved: true },
    run({ params }) {
      const { id, approved } = params
      // An id is looked up across the shops; without one, the search covers the shop of the
      // account named in the parameters.
      const among = id
        ? shopGoods().filter(one => one.id === number(id))
        : goodsOfShop(accountIn(params).shopId)
      // New applications are put at the front, so the first waiting one found is the latest.
      const goods = among.find(isWaiting) ?? refuse('没有待审核的商品')
      // Approval leaves `status` at 0: the shop must still put the goods on the shelf itself.
      goods.reviewStatus = isTicked(approved) ? goodsReviews.approved : goodsReviews.rejected
      return { id: goods.id }
    },
  },
}

export const panelTitle = '门店商品'

export const panel: Panel = {
  待审核的商品() {
    const rows = shopGoods()
      .filter(isWaiting)
      .map(({ id, shopId, name, catalogName }) => [id, shopId, name, catalogName])
    return rows.length ? table(['id', 'shopId', '名称', '分类'], rows) : note('没有待审核的商品。')
  },
}
