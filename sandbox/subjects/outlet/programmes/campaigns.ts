/*
 * Runs the registration of shops for week-long discount campaigns. A shop picks a campaign that is
 * still open, submits goods with promotion prices, and may change them until registration closes.
 * Registrations store just goods ids and prices; `view` adds names, pictures, original prices and
 * the campaign's phase on each request. Dates are text from `day` and are compared as such.
 */
import {
  at,
  type Call,
  day,
  daysAgo,
  fen,
  type Handlers,
  newId,
  number,
  page,
  part,
  refuse,
  text,
  yuan,
} from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { goodsOfShop, shopGoods } from '../ownGoods/records'

/** Each runs for a week, from so many days after the sandbox's start. */
const campaigns = part(() =>
  [-20, -3, 5, 12, 19, 26].map((start, nth) => ({
    id: nth + 1,
    first: day(daysAgo(-start)),
    last: day(daysAgo(-start - 6)),
  })),
)

type Campaign = ReturnType<typeof campaigns>[number]

const timeRange = ({ first, last }: Campaign) => `${first} 至 ${last}`

/** Registrations close when the campaign's eve begins. */
const isOpen = ({ first }: Campaign) => first >= day(daysAgo(-2))

/**
 * Both the first and the last day count as running.
 */
function phaseOf({ first, last }: Campaign) {
  const today = day(daysAgo(0))
  if (today < first) return { status: '2', statusStr: '未开始', type: 0 }
  return today > last
    ? { status: '3', statusStr: '已结束', type: 2 }
    : { status: '1', statusStr: '进行中', type: 1 }
}

interface Registration {
  id: number
  shopId: number | ''
  /**
   * Must be the very object from `campaigns()`, because `choicesFor` compares by identity; a copy
   * would let a shop register twice.
   */
  campaign: Campaign
  /**
   * `promotion` is in yuan as text, and may be empty.
   */
  list: { goodsId: number; promotion: string }[]
}

/** The newest comes first. */
const registrations = part(() =>
  [
    [51101, 51008],
    [51101, 51102, 51103],
    [51101, 51102, 51103, 51104],
  ].map(
    (ids, nth): Registration => ({
      id: 901 + nth,
      shopId: 201,
      campaign: at(campaigns(), 2 - nth),
      list: ids.map(goodsId => ({
        goodsId,
        promotion: String(Math.floor(entryOf(goodsId).goodsPrice * 0.85)),
      })),
    }),
  ),
)

/**
 * A declared function is available before its line, which the seeds above depend on. It reads the
 * goods afresh, so a registration shows later changes of name or price.
 */
function entryOf(goodsId: number) {
  const { name, headImgList, skuList, directSalesFlag } =
    shopGoods().find(({ id }) => id === goodsId) ?? refuse('商品不存在')
  return {
    goodsId,
    goodsName: name,
    goodsImg: headImgList[0],
    goodsPrice: yuan(at(skuList, 0).price),
    directSalesFlag,
  }
}

const view = ({ id, campaign, list }: Registration) => ({
  id,
  ...phaseOf(campaign),
  timeRange: timeRange(campaign),
  discountGoods: list.map(({ goodsId, promotion }) => ({ ...entryOf(goodsId), promotion })),
})

const ownOf = (call: Call) => registrations().filter(({ shopId }) => shopId === signedIn(call).shopId)

const named = (call: Call) =>
  ownOf(call).find(({ id }) => id === number(call.params.id)) ?? refuse('报名记录不存在')

/**
 * Serves both the list of choices and the submission, so what is offered and what is accepted
 * follow one rule.
 */
const choicesFor = (call: Call) =>
  campaigns().filter(one => isOpen(one) && !ownOf(call).some(({ campaign }) => campaign === one))

/** A price may be left empty, for the chain to set. */
function goodsIn(call: Call) {
  const { list } = call.params
  if (!Array.isArray(list) || !list.length) refuse('请选择商品')
  // Restricts the choice to the shop's own records, including its copies of the chain's wines.
  const own = goodsOfShop(signedIn(call).shopId)
  return list.map((line: { goodsId?: unknown; promotion?: unknown }) => {
    const { id, name, skuList } = own.find(goods => goods.id === number(line.goodsId)) ?? refuse('商品不存在')
    const promotion = text(line.promotion)
    // Compared in fen with the first variant's price: for goods at 128 yuan, 127.99 passes and 128
    // does not. Negating the whole range also refuses a value that is not a number, since its
    // comparisons are false.
    if (promotion && !(fen(promotion) > 0 && fen(promotion) < at(skuList, 0).price))
      refuse(`${name}的活动价须大于 0 且低于原价`)
    return { goodsId: id, promotion }
  })
}

export const handlers: Handlers = {
  '/timeLimitDiscount/canParticipateTimeLimitList.json': call => ({
    list: choicesFor(call).map(campaign => ({ id: campaign.id, timeRange: timeRange(campaign) })),
  }),
  '/timeLimitDiscount/myTimeLimitListPage.json'(call) {
    // Without a status the page covers all phases.
    const wanted = text(call.params.status)
    const rows = ownOf(call).map(view)
    return {
      page: page(
        rows.filter(({ status }) => !wanted || status === wanted),
        call.params,
      ),
    }
  },
  '/timeLimitDiscount/myTimeLimitDetail.json': call => ({ timeLimitDiscountVo: view(named(call)) }),
  '/api/timeLimitDiscount/submitRegistration.json'(call) {
    const campaign =
      choicesFor(call).find(({ id }) => id === number(call.params.id)) ?? refuse('该场次已报名或已截止')
    // `goodsIn` is evaluated before `unshift` runs, so refused goods leave no registration behind.
    registrations().unshift({ id: newId(), shopId: signedIn(call).shopId, campaign, list: goodsIn(call) })
  },
  '/timeLimitDiscount/updateTimeLimit.json'(call) {
    const registration = named(call)
    // Changes close at the same moment as registrations.
    if (!isOpen(registration.campaign)) refuse('活动即将开始，不能再修改')
    // The list is replaced as a whole, and stays as it was if `goodsIn` refuses.
    registration.list = goodsIn(call)
  },
}
