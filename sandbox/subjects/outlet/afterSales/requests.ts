/*
 * Keeps the after-sale requests that customers bring to an outlet and moves them through their
 * states. The handlers serve the signed-in outlet and see its requests alone, while the controls
 * act for the customer and find the outlet by phone. All of them work on one shared list, newest
 * first, and change a request in place, so the open count follows at once.
 */
import {
  type Call,
  type Controls,
  daysAgo,
  dice,
  type Handlers,
  moment,
  newId,
  now,
  number,
  page,
  part,
  refuse,
} from '../../../core'
import { accountIn, demoPhone, signedIn } from '../../common/people/accounts'
import { outletOf, shopIdOf } from '../account/outlets'
import { goodsList } from '../restock/catalogue'
import { codesIn, findCase, stockOuts } from '../stock/books'

const statusNames = { 1: '待处理', 2: '处理中', 3: '已完成', 4: '已取消' }
/**
 * `as const` keeps the literal types 1 to 4, which the status field needs; plain numbers would not
 * fit it.
 */
const [waiting, underWay, done, cancelled] = [1, 2, 3, 4] as const

interface AfterSale {
  id: number
  marketId: number
  status: keyof typeof statusNames
  phone: string
  boxCode: string
  createTime: string
  afterSalesDescription: string
  productPhoto: string
  receiptPhoto: string
}

/**
 * The position is the age: it gives the id (age + 1) and the date, two days further back per row,
 * so the order of the rows matters.
 */
const rows: [marketId: number, status: AfterSale['status'], description: string][] = [
  [1, 1, '收到的整箱里有一瓶瓶塞渗漏，酒标已被浸湿，希望更换。'],
  [1, 1, '瓶口有磕碰，担心影响存放。'],
  [1, 2, '下单的是 2 瓶，只收到 1 瓶。'],
  [1, 3, '礼盒外包装压损，已补发新礼盒。'],
  [1, 4, '顾客误拍，协商后取消。'],
  [2, 1, '开瓶后有明显异味，顾客要求检测或退款。'],
  [5, 3, '发错年份，已换货。'],
  [6, 2, '整箱运输途中受冻，瓶塞突出。'],
]

/** Every second customer names the case, as long as the shop has delivered any. */
const caseFor = (marketId: number, age: number) =>
  stockOuts()
    .filter(({ shopId }) => shopId === shopIdOf(marketId))
    .flatMap(codesIn)[age / 2] ?? ''

const photo = (id: number) => `/oss/static/goods/${id}.png`

/** The newest request comes first. */
const requests = part(() =>
  rows.map(
    ([marketId, status, afterSalesDescription], age): AfterSale => ({
      id: age + 1,
      marketId,
      status,
      afterSalesDescription,
      boxCode: caseFor(marketId, age),
      phone: `1390000${1001 + age}`,
      createTime: moment(daysAgo(age * 2, 15, 20)),
      productPhoto: `${photo(age + 1)},${photo(age + 2)}`,
      receiptPhoto: `/oss/static/receipts/${age + 1}.png`,
    }),
  ),
)

const isOpen = ({ status }: AfterSale) => status === waiting || status === underWay

/**
 * The comparison is strict and converts nothing, so marketId must arrive as a number.
 */
const requestsOf = (marketId: unknown) => requests().filter(one => one.marketId === marketId)

/**
 * Searches the caller's own outlet only, so an id of another outlet is refused as if it did not
 * exist.
 */
const asked = (call: Call) =>
  requestsOf(signedIn(call).marketId).find(({ id }) => id === number(call.params.id)) ??
  refuse('售后单不存在')

/**
 * The number shown is derived from the id and not stored: id 7 becomes SH00000007.
 */
const view = (one: AfterSale) => ({
  ...one,
  statusName: statusNames[one.status],
  afterSalesNum: `SH${String(one.id).padStart(8, '0')}`,
  shopName: outletOf(one.marketId).shopName,
})

/** What the customer has bought: the first of them is complained of. */
function goodsOf({ id, boxCode }: AfterSale) {
  // An unknown case has no goodsId, so the search gives -1 and the next line picks goods by dice
  // instead.
  const inCase = goodsList().findIndex(goods => goods.id === findCase(boxCode)?.goodsId)
  // The dice are seeded with the request's id, and the last three goods are left out of the range
  // so that a full slice fits behind the pick.
  const first = inCase < 0 ? dice(`after-sale ${id}`)(goodsList().length - 3) : inCase
  // The id sets how many goods are listed: id 1 gives three, id 2 two, id 3 one, id 4 three again.
  // The slice is shorter when the first stands near the end of the catalogue. The first gets type
  // '1', the others '2'.
  return goodsList()
    .slice(first, first + 3 - ((id - 1) % 3))
    .map(({ name, headImgUrl }, place) => ({ type: place ? '2' : '1', goodsName: name, imgUrl: headImgUrl }))
}

export const handlers: Handlers = {
  '/afterSalesService/afterSalesServiceList.json'(call) {
    const own = requestsOf(signedIn(call).marketId)
    return { count: own.filter(isOpen).length, page: page(own.map(view), call.params) }
  },
  '/afterSalesService/getAfterSalesServiceById.json'(call) {
    const one = asked(call)
    return { afterSalesService: { ...view(one), goodsList: goodsOf(one) } }
  },
  '/afterSalesService/updateStatus.json'(call) {
    const one = asked(call)
    const status = number(call.params.status)
    // Finished and cancelled requests are final. This comes first, so the refusal names the state
    // the request is in.
    if (!isOpen(one)) refuse(`该售后${statusNames[one.status]}`)
    if (status !== underWay && status !== done) refuse('没有这种状态')
    // A request must pass through underWay before it is done: 1 to 2 to 3, never 1 to 3 directly.
    if (status === done && one.status === waiting) refuse('请先联系客户')
    one.status = status
  },
}

/**
 * Going through outletOf refuses an account whose marketId names no outlet, before anything is
 * stored.
 */
const outletIn = ({ params }: Call) => outletOf(accountIn(params).marketId).id

export const panelTitle = '售后'

export const controls: Controls = {
  openAfterSale: {
    label: '顾客申请售后',
    about: '顾客向这家门店提交一个售后',
    example: { phone: demoPhone },
    run(call) {
      const id = newId()
      requests().unshift({
        id,
        marketId: outletIn(call),
        status: waiting,
        phone: '13900001000',
        boxCode: '',
        createTime: moment(now()),
        afterSalesDescription: '瓶身有裂纹，希望更换。',
        productPhoto: photo(1),
        receiptPhoto: '/oss/static/receipts/1.png',
      })
      return { id }
    },
  },
  closeAfterSale: {
    label: '办结售后',
    about: '办结这家门店最新的一个售后；勾上 cancelled 即顾客撤销',
    example: { phone: demoPhone },
    run(call) {
      // Picks the newest request that is waiting or under way. Unlike the handler, this may finish
      // a request that was never taken up.
      const one = requestsOf(outletIn(call)).find(isOpen) ?? refuse('没有待处理的售后')
      one.status = call.params.cancelled ? cancelled : done
    },
  },
}
