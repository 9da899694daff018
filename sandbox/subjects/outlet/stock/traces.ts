/*
 * Answers what a scanned case holds and where it has been, and what the courier reports on an
 * order's parcel. `asked` turns the code into a case or refuses it, and `stepsOf` puts together
 * the case's history from its packing time and the stays in the books. The courier's entries are
 * worked out from the posting time and the clock at each query, so they grow without anything
 * being stored. Two pictures of lettering are drawn here as well.
 */
import { Bare, type Call, type Handlers, moment, now, refuse, type Served } from '../../../core'
import { svg, wine } from '../../../pictures/canvas'
import { findOrder } from '../../common/orders/ledger'
import { hoursAfter } from '../../common/orders/making'
import { outletOfShop, placeOf } from '../account/outlets'
import { goodsList } from '../restock/catalogue'
import { downstreamOf } from '../sales/orderKind'
import { type Case, caseOf, type StockOut, staysOf } from './books'

export const wineIn = ({ goodsId }: Case) =>
  goodsList().find(({ id }) => id === goodsId) ?? refuse('商品不存在')

const asked = ({ params }: Call) => caseOf(params.logisticsCode)

function stepsOf({ code, packed }: Case) {
  // Gives a list of one step, or none without a time, so that spreading it leaves out what has not
  // happened: a pending stock-in has no `done` and does not show.
  const step = (operate: string, time?: Date, orderId?: number) =>
    time ? [{ operate, createTime: moment(time), orderId }] : []
  // The receiver is the order's buyer side if there is an order; otherwise the remarks stand in,
  // which a stock-out without an order must have.
  function departing({ shopId, done, orderId, remarks }: StockOut) {
    const order = findOrder({ id: orderId })
    const receiver = order ? downstreamOf(order) : remarks
    return step(`${outletOfShop(shopId).shopName}出库，发往${receiver}`, done, order?.id)
  }
  // The steps are not sorted afterwards, so they must be laid down in order of time. The second
  // comes 221 hours after packing, which is nine days and five hours; then each arrival is
  // followed by its own departure.
  return [
    ...step('酒厂装箱赋码', packed),
    ...step('Orvessa总仓发出', hoursAfter(packed, 24 * 9 + 5)),
    ...staysOf(code).flatMap(({ arrival, departure }) => [
      ...step(`${outletOfShop(arrival.shopId).shopName}入库`, arrival.done),
      ...(departure ? departing(departure) : []),
    ]),
  ]
}

/** What the courier does, so many hours after a parcel was handed in. */
const route: [hours: number, status: string, context: string][] = [
  [0, '揽收', '快递员已揽件，电话 13900000071'],
  [5, '在途', '快件已到达杭州转运中心'],
  [20, '派件', '派件员正在派送，电话 13900000072'],
  [26, '签收', '快件已签收，感谢使用'],
]

const lettering = (words: string, style: string) =>
  svg(
    400,
    60,
    `<text x="200" y="44" text-anchor="middle" font-family="Georgia,serif" ${style}>${words}</text>`,
  )

export const served: Served = {
  '/oss/static/image/wordmark.png': () => lettering('Orvessa', `font-size="52" fill="${wine}"`),
  '/oss/static/image/slogan.png': () => lettering('一箱一码 · 来去可查', 'font-size="30" fill="#6f6463"'),
}

export const handlers: Handlers = {
  '/thingCode/getThingImgList.json': call => ({ thingImgList: [{ imgUrl: wineIn(asked(call)).headImgUrl }] }),
  '/thingCode/getThingCode.json'(call) {
    const one = asked(call)
    const { name, shelf } = wineIn(one)
    // Six bottles to a case, each code made from the case's own: OV26017000001 gives H170000011 to
    // H170000016.
    const bottleCode = [1, 2, 3, 4, 5, 6].map(nth => `H${one.code.slice(5)}${nth}`).join()
    return {
      thingCode: { logisticsCode: one.code, bottleCode },
      goodsInformation: { goodsName: name, specification: shelf.unit },
    }
  },
  '/thingCode/getThingRecordList.json': call => ({
    thingRecordList: stepsOf(asked(call)),
    scanCodeRecord: asked(call).scans.map(({ time, shopId }) => ({
      createTime: moment(time),
      scanCodeLocation: placeOf(outletOfShop(shopId)).address,
    })),
  }),
  /** The courier's own record; its `state` tells where the parcel is, and nothing of the call. */
  '/order/queryExpress.json'({ params }) {
    const { ems, postTime } = findOrder({ id: params.orderId }) ?? {}
    // An order that is unknown, has no courier or has not been posted gets the same answer: no
    // result.
    if (!ems || !postTime) return new Bare({ result: false, message: '查询无结果' })
    // Only entries whose hour has come are kept, the newest first. At 21 hours after posting there
    // are three, from hours 20, 5 and 0, and the state is 5; from hour 26 all four are there and
    // it is 3.
    const data = route
      .filter(([hours]) => hoursAfter(postTime, hours) <= now())
      .map(([hours, status, context]) => ({
        status,
        context: `【${ems.emsName}】${context}`,
        ftime: moment(hoursAfter(postTime, hours)),
      }))
      .reverse()
    return new Bare({ status: '200', state: data.length < route.length ? '5' : '3', nu: ems.emsCode, data })
  },
}
