/*
 * Reports a shop's annual task: what it has charged, how far its lower outlets have come, its
 * rewards, and the gift packs it has unlocked and been sent. It stores nothing itself but combines
 * the user's kind, channels, trade figures, purse and purchases on each call. Trade and purse sums
 * come in fen and leave in yuan, or in units of 10,000 yuan where they stand beside the task.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { at, type Call, day, type Handlers, sum, text, yuan } from '../../../core'
import { isClosed } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { purseOf } from '../../common/people/wallet'
import { giftQuota, purchasesOf, tradeOf } from '../restock/trade'
import { giftPacks } from '../restock/wines'
import { kindOfUser } from './applications'
import { channelsOf } from './channels'

/** The annual task in 10,000 yuan, by kind of outlet. */
const tasks: Record<number, number> = { 1: 30, 2: 20, 3: 12, 4: 8, 5: 5, 6: 60 }

/** Cases of each gift pack that a shop may unlock in a year. */
const giftsGranted = [120, 200]

const rebatePercent = 3

/**
 * In yuan, for each lower outlet that has completed its task.
 */
const serviceFee = 5000

/**
 * A status without an entry is shown as signed for. That holds only because closed orders are
 * filtered out before the lookup.
 */
const shipmentStates: Record<number, string> = {
  [orderStatus.unpaid]: '待付款',
  [orderStatus.paid]: '待发货',
  [orderStatus.shipped]: '已发货',
}

/**
 * An outlet counts as completed when exactly 0 is left of its task. A user of kind 1 has 7
 * outlets, 4 of them with something left, which gives 3 completed.
 */
function outletOf(call: Call) {
  const user = signedIn(call)
  const channels = channelsOf(user)
  const uncompleted = channels.filter(({ uncompletedPrice }) => uncompletedPrice).length
  return { userId: user.id, kind: kindOfUser(user), completed: channels.length - uncompleted, uncompleted }
}

/**
 * Builds the field names from the index, so 0 gives gift1Name and 1 gives gift2Name, and the two
 * results can be spread into one answer without clashing. The unlocked number is not stored: 30
 * used and 20 left mean 50 unlocked.
 */
function giftPack(userId: number, index: number) {
  const used = at(tradeOf(userId).giftUsed, index)
  const surplus = at(giftQuota(userId), index)
  const gift = `gift${index + 1}`
  return {
    [`${gift}Name`]: at(giftPacks, index).name,
    [`${gift}Stock`]: giftsGranted[index],
    [`${gift}UnlockStock`]: used + surplus,
    [`${gift}UsedStock`]: used,
    [`${gift}SurplusStock`]: surplus,
  }
}

export const handlers: Handlers = {
  '/market/getMarketTask.json'(call) {
    const { userId, kind, completed, uncompleted } = outletOf(call)
    // In fen. For 123,456 yuan the total becomes 1234.56, rounds to 1235 and is shown as 12.35,
    // while the rebate is 3 percent of the unrounded sum, 3703.68 yuan.
    const charged = tradeOf(userId).chargedThisYear
    return {
      ...giftPack(userId, 0),
      ...giftPack(userId, 1),
      taskPrice: tasks[kind] ?? 0,
      // In 10,000 yuan, like the task.
      totalChargedBalance: Math.round(yuan(charged) / 100) / 100,
      balance: yuan(purseOf(userId).subsidy),
      replenishPrice: rebatePercent,
      rebateAmount: yuan((charged * rebatePercent) / 100),
      completedCount: completed,
      uncompletedCount: uncompleted,
    }
  },
  '/market/annualRewards.json'(call) {
    const { completed, uncompleted } = outletOf(call)
    return {
      serviceCharge: completed * serviceFee,
      deliveryCompletedCount: completed,
      deliveryUncompletedCount: uncompleted,
      giftNum: 1,
      branchCompletedCount: completed,
      branchUncompletedCount: uncompleted,
    }
  },
  '/market/getMarketGiftPageList.json'(call) {
    const orders = purchasesOf(signedIn(call).id).filter(order => !isClosed(order))
    // Only lines with the requested gift's exact name add to the stock, so an order without that
    // gift comes to 0 and is dropped below.
    const shipments = orders.map(({ orderNum, lines, postTime, ems, status }) => ({
      orderNum,
      postDate: postTime && day(postTime),
      status: shipmentStates[status] ?? '已签收',
      logisticsNo: ems?.emsCode,
      logisticsCompany: ems?.emsName,
      stock: sum(lines, ({ goodsName, stock }) => (goodsName === text(call.params.giftName) ? stock : 0)),
    }))
    return { giftPackList: shipments.filter(({ stock }) => stock) }
  },
}
