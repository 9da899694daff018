/*
 * Answers what the chain's programmes offer an outlet: the annual task with its gift packs and
 * rebate, the yearly rewards, marketing support and subsidies. Each handler starts from the local
 * `outletOf`, which finds the kind of the user's outlet, and the kind then selects from the fixed
 * tables. Purchases, gift quotas and the subsidy balance are read from the shared trade and wallet
 * records, and nothing is written here.
 */
import { at, type Call, type Handlers, yuan } from '../../core'
import { giftPacks } from '../chain/wines'
import { giftQuota, tradeOf } from '../orders/trade'
import { signedIn } from '../people/accounts'
import { purseOf } from '../people/wallet'
import { outlets } from './outlets'

const dealer = 6
/** The kind of outlet that has not applied for anything yet. */
const beginner = 4

/** The annual task in 10,000 yuan, by kind of outlet. */
const tasks: Record<number, number> = { 1: 30, 2: 20, 3: 12, 4: 8, 5: 5, 6: 60 }

/** Cases of each gift pack that a shop may unlock in a year. */
const giftsGranted = [120, 200]

const rebatePercent = 3

const support = [
  { type: 1, typeName: '品鉴顾问', usedQuota: 1, quota: 2, totalQuota: 4 },
  { type: 2, typeName: '品鉴会', usedQuota: 3, quota: 8, totalQuota: 12 },
]

const subsidies = [
  { type: '1', typeName: '房租补贴', arrivedAmount: 12000, totalPrice: 3000 },
  { type: '2', typeName: '装修补贴', arrivedAmount: 18000, totalPrice: 60000 },
  { type: '3', typeName: '人员补贴', arrivedAmount: 16000, totalPrice: 2 },
]
const dealerSubsidies = [{ type: '4', typeName: '随货补贴', arrivedAmount: 26800, totalPrice: 8 }]

const serviceFee = 5000

/** Outlets that this one has opened up, with their annual task done and not yet done. */
const expanded: Record<number, [completed: number, uncompleted: number]> = {
  1: [3, 4],
  2: [1, 2],
  6: [12, 8],
}

/**
 * A user without a known outlet gets kind 0, and a kind missing from `expanded` gets two zeros.
 */
function outletOf(call: Call) {
  const { id: userId, marketId } = signedIn(call)
  const kind = outlets().find(({ id }) => id === marketId)?.type ?? 0
  const [completed, uncompleted] = expanded[kind] ?? [0, 0]
  return { userId, kind, completed, uncompleted }
}

/**
 * Index 0 or 1 chooses the pack and the prefix of the keys, so the two results can be merged
 * without overwriting each other. Unlocked is the sum of both parts: 20 used and 30 left make 50.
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
    // This is in yuan, unlike the wallet's amounts. Charged 123456 becomes 1235 / 100 = 12.35, in
    // units of 10,000 yuan like the task. Multiplying yuan by the percentage gives fen directly:
    // 123456 × 3 = 370368 fen, a rebate of 3703.68 yuan.
    const charged = tradeOf(userId).chargedThisYear
    return {
      ...giftPack(userId, 0),
      ...giftPack(userId, 1),
      ...{ taskPrice: tasks[kind] ?? 0, totalChargedBalance: Math.round(charged / 100) / 100 },
      ...{
        balance: yuan(purseOf(userId).subsidy),
        replenishPrice: rebatePercent,
        rebateAmount: yuan(charged * rebatePercent),
      },
      ...{ completedCount: completed, uncompletedCount: uncompleted },
    }
  },
  '/market/annualRewards.json'(call) {
    // An outlet of kind 1 has 3 completed, so its service charge is 3 × 5000 = 15000.
    const { completed, uncompleted } = outletOf(call)
    return {
      ...{
        serviceCharge: completed * serviceFee,
        deliveryCompletedCount: completed,
        deliveryUncompletedCount: uncompleted,
      },
      ...{ giftNum: 1, branchCompletedCount: completed, branchUncompletedCount: uncompleted },
    }
  },
  '/marketingSupport/selectMarketingSupport.json': call => ({
    list: outletOf(call).kind === beginner ? [] : support,
  }),
  '/subsidyApplication/selectSubsidyApplication.json'(call) {
    const { kind } = outletOf(call)
    // Beginners get an empty list. A kind of 0 is not caught here and receives the ordinary
    // subsidies.
    if (kind === beginner) return { list: [] }
    return { list: kind === dealer ? dealerSubsidies : subsidies }
  },
}
