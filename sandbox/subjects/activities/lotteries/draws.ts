/*
 * Runs the lotteries' draws: shows a lottery, lets a member draw and lets the panel fix coming
 * results. Past draws are kept newest first, and that one list yields the chances left, the latest
 * winners and the seed of the next roll. Results decided in the panel wait in a queue and go
 * before chance. A draw checks the limits, picks a prize, tests its stock, hands it out and is
 * then recorded, in that order.
 */
import { prizeTypes } from '../../../../src/backend/records/activities/lotteries'
import {
  type Controls,
  day,
  dice,
  type Handlers,
  moment,
  now,
  number,
  part,
  refuse,
  text,
} from '../../../core'
import { isOnHand, offerOf } from '../../common/coupons/vouchers'
import { signedIn } from '../../common/people/accounts'
import { passerBy, personOf } from '../../common/people/passersBy'
import { type Lottery, lotteries, lotteryRow } from './lotteries'
import { lookOf, type Prize, termsOf } from './terms'
import { award, daysToRedeem } from './winnings'

export const draws = part((): { lotteryId: number; userId: number; time: Date; hasWon: boolean }[] => [])

/** The outcomes that the panel has decided, by lottery; no prize is a blank. */
const decided = part((): { lotteryId: number; prize?: Prize }[] => [])

const lotteryOf = (id: unknown) => lotteries().find(one => one.id === number(id)) ?? refuse('抽奖活动不存在')

const drawsIn = ({ id }: Lottery) => draws().filter(({ lotteryId }) => lotteryId === id)

/**
 * In a daily lottery just today's draws count, so with 3 allowed and 2 made today 1 is left,
 * whatever happened yesterday. The result never falls below 0.
 */
function drawsLeft(lottery: Lottery, userId: number) {
  const { allowed, isDaily } = termsOf(lottery.id)
  const made = drawsIn(lottery).filter(
    draw => draw.userId === userId && (!isDaily || day(draw.time) === day(now())),
  )
  return Math.max(0, allowed - made.length)
}

function winnersOf(lottery: Lottery) {
  // Six earlier winners are made up where the lottery has a `virtualNumber`. Steps of 13 within 80
  // keep them distinct: lottery 851 takes 51, 64, 77, 10, 23 and 36.
  const earlier = Array.from({ length: lottery.virtualNumber ? 6 : 0 }, (_, nth) =>
    passerBy((lottery.id + nth * 13) % 80),
  )
  const latest = drawsIn(lottery).flatMap(({ hasWon, userId }) => (hasWon ? userId : []))
  return [...latest, ...earlier].map(userId => ({ memberPhone: personOf(userId).phone }))
}

function prizeView(prize: Prize) {
  const { name, headImgUrl } = lookOf(prize)
  // Coupons and points have a type of their own and no picture. The remaining kinds, goods and
  // dishes, are both shown as goods.
  if (prize.kind === 'coupon' || prize.kind === 'points') return { name, type: prizeTypes[prize.kind] }
  return { name, type: prizeTypes.goods, goods: { headImgUrl } }
}

const rules = `<p>1. 绑定手机号的会员均可参加，奖品数量有限，抽完为止。</p><p>2. 优惠券和积分即时到账。</p><p>3. 商品和菜品请在${daysToRedeem}天内到“抽奖兑换”领取，运费和打包费自理，逾期失效。</p>`

/**
 * A coupon needs stock in the lottery and must also still be on hand as an offer.
 */
const isInStock = ({ kind, what, stock }: Prize) =>
  stock > 0 && (kind !== 'coupon' || isOnHand(offerOf(what)))

function nextPrize({ id }: Lottery) {
  const place = decided().findIndex(({ lotteryId }) => lotteryId === id)
  // Removes the first decision for this lottery, so several take effect in the order they were
  // made. One without a prize returns undefined here and does not fall through to the roll.
  if (place >= 0) return decided().splice(place, 1)[0]?.prize
  // The seed is the number of draws so far, so the same sequence of draws gives the same results.
  // Each prize takes its chance off the roll: with chances of 10 and 30, a roll of 25 falls to 15
  // and then to -15, which wins the second. If the chances run out first, the draw is a blank.
  let roll = dice(`ball ${draws().length}`)(100)
  for (const prize of termsOf(id).prizes) {
    roll -= prize.chance
    if (roll < 0) return prize
  }
}

function checkMayDraw(lottery: Lottery, userId: number) {
  const { allowed, isDaily } = termsOf(lottery.id)
  if (now() < lottery.start) refuse('抽奖活动还未开始')
  if (now() > lottery.end) refuse('抽奖活动已结束')
  // `allowed` of 0 means no limit. It has to be tested first, because `drawsLeft` returns 0 in
  // that case as well.
  if (allowed && !drawsLeft(lottery, userId))
    refuse(isDaily ? '今天的抽奖机会已用完，明天再来吧' : '抽奖机会已用完')
}

export const handlers: Handlers = {
  '/lottery/lotteryDetails.json'(call) {
    const lottery = lotteryOf(call.params.id)
    const { allowed, isDaily, prizes } = termsOf(lottery.id)
    return {
      lottery: {
        ...lotteryRow(lottery),
        activityTimeEnd: moment(lottery.end),
        introduce: rules,
        extractNumber: allowed,
        participationNum: isDaily ? 0 : 1,
        reCount: drawsLeft(lottery, signedIn(call).id),
        list: prizes.map(prizeView),
        winningList: winnersOf(lottery),
      },
    }
  },
  '/lottery/beginLottery.json'(call) {
    const { id: userId, phone } = signedIn(call)
    const lottery = lotteryOf(call.params.id)
    if (!phone) refuse('请先绑定手机号')
    checkMayDraw(lottery, userId)
    const drawn = nextPrize(lottery)
    // A prize that has run out turns into a blank; there is no second roll.
    const prize = drawn && isInStock(drawn) ? drawn : undefined
    const operationHint = prize && award(userId, prize)
    // Must come before the draw is recorded below. Afterwards the person's own new draw would be
    // found each time, and the number of participants would never grow.
    if (!drawsIn(lottery).some(draw => draw.userId === userId)) lottery.actualNumber++
    draws().unshift({ lotteryId: lottery.id, userId, time: now(), hasWon: Boolean(prize) })
    if (!prize) return { prize: { isWinning: 0 } }
    prize.stock--
    return { prize: { isWinning: 1, prizeName: lookOf(prize).name, operationHint } }
  },
}

export const panelTitle = '抽奖'

export const controls: Controls = {
  decideDraw: {
    label: '决定下一次抽奖',
    about: '这场抽奖的下一次抽中这一类里还有库存的第一件奖品，或者不中；连续决定几次，就依次生效',
    example: { lotteryId: 851, outcome: 'goods' },
    choices: {
      outcome: { goods: '商品', dish: '菜品', coupon: '优惠券', points: '积分', nothing: '未中奖' },
    },
    run({ params }) {
      const { id: lotteryId } = lotteryOf(params.lotteryId)
      const outcome = text(params.outcome)
      // Stock is tested here and again at the draw, as two decisions may both point to the last
      // item; the later one then ends as a blank.
      const prize = termsOf(lotteryId).prizes.find(one => one.kind === outcome && isInStock(one))
      if (!prize && outcome !== 'nothing') refuse('这场抽奖没有这类奖品，或已抽完')
      decided().push({ lotteryId, prize })
    },
  },
}
