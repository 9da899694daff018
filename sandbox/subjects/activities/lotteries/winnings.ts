/** What users have won. Goods and dishes wait as gifts; coupons and points are credited at once. */
import { type WinningRecord, winningStatus } from '../../../../src/backend/records/activities/lotteries'
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
import { daysAgo, type Handlers, moment, newId, page, part } from '../../../core'
import { giveVoucher, offerOf } from '../../common/coupons/vouchers'
import { dishes } from '../../common/meals/dishes'
import { signedIn } from '../../common/people/accounts'
import { move } from '../../common/people/wallet'
import { type Gift, giftGoods, gifts, hasExpired, isSpent } from '../../mall/checkout/gifts'
import { lookOf, type Prize } from './terms'

/**
 * Sets both the end of the gift and the number in the message to the winner, so the two agree.
 */
export const daysToRedeem = 15

const credited = part(() =>
  [
    '50积分',
    '商场停车券',
    '20积分',
    '全场通用满150减15',
    '100积分',
    '20积分',
    '商场停车券',
    '50积分',
    '200积分',
  ].map((prizeName, nth) => ({ id: 11 + nth, userId: 121, prizeName })),
)

/** Hands a prize to its winner, and returns how to claim it. */
export function award(userId: number, prize: Prize) {
  const { kind, what } = prize
  // Returns before credited() is touched: these prizes are listed from gifts(), and a second
  // record would show them twice. The last day counts until 23:59.
  if (kind === 'goods' || kind === 'dish') {
    gifts().push({ id: newId(), userId, goodsId: what, isPrize: true, end: daysAgo(-daysToRedeem, 23, 59) })
    return `请在${daysToRedeem}天内到“抽奖兑换”领取`
  }
  if (kind === 'coupon') giveVoucher(userId, offerOf(what))
  else move(userId, 'points', what, '抽奖获得')
  // Stores the name and not the prize, so the list keeps showing what it was called when it was
  // won.
  credited().push({ id: newId(), userId, prizeName: lookOf(prize).name })
  // Points come without a hint, so callers must expect undefined.
  return kind === 'coupon' ? '已放入我的优惠券' : undefined
}

/**
 * Spent is asked first, so a gift collected in time does not turn into an expired one when its end
 * passes.
 */
function statusOf(gift: Gift) {
  if (isSpent(gift)) return winningStatus.redeemed
  return hasExpired(gift) ? winningStatus.expired : winningStatus.open
}

function giftRecord(gift: Gift): WinningRecord {
  const { id, goodsId, end } = gift
  // award does not store the kind with the gift, so the dishes are searched to tell a dish from
  // goods.
  const isDish = dishes().some(dish => dish.id === goodsId)
  return {
    id,
    goodsId,
    goodsType: isDish ? goodsSources.dish : goodsSources.mall,
    prizeName: giftGoods(goodsId).name,
    endTime: end && `${moment(end)}.0`,
    status: statusOf(gift),
  }
}

export const handlers: Handlers = {
  '/lottery/getWinningResult.json'(call) {
    const user = signedIn(call)
    const isOwn = ({ userId }: { userId: number }) => userId === user.id
    const waiting = gifts()
      .filter(gift => gift.isPrize && isOwn(gift))
      .map(giftRecord)
    const given = credited()
      .filter(isOwn)
      .map(({ id, prizeName }) => ({ id, prizeName, status: winningStatus.redeemed }))
    // Both lists are merged and sorted before paging, so the first page holds the highest ids of
    // the two together. Newest first relies on later records having higher ids.
    const newestFirst = [...waiting, ...given].sort((one, other) => other.id - one.id)
    return { page: page(newestFirst, call.params) }
  },
}
