/*
 * Lists what a member can gain or take out beside orders: balance, a card, a sign-in gift, a
 * coupon and a commission payout. None of these roads has a `paid` count, so `setOut` measures
 * both making and paying by `count`, and the thanks must come with exactly one new record.
 */
import { vouchers } from '../../../sandbox/subjects/common/coupons/vouchers'
import { entries } from '../../../sandbox/subjects/common/people/walletEntries'
import { heldCards } from '../../../sandbox/subjects/member/cards/held'
import { withdrawals as commissionPayouts } from '../../../sandbox/subjects/member/distribution/withdrawals'
import { control } from '../openApp'
import { customer, type Road } from './road'

/**
 * Returns a function because the count is taken again and again while the user walks. Filtering by
 * type keeps an entry of another kind, which one action may also leave, out of the sum.
 */
const countEntries = (typeName: string) => () => entries().filter(one => one.typeName === typeName).length
/**
 * A step that is a function is called only when its turn comes. The code is asked for after
 * '发送验证码' has been tapped, and `take` then fills it in like a fixed field.
 */
const enterSmsCode = async () => ({
  输入验证码: (await control<{ code: string }>('smsCode', { phone: customer })).code,
})

export const memberRoads: Road[] = [
  {
    name: 'a top-up',
    page: '/packagesA/recharge/main',
    steps: ['充500元', '立即充值', '确定'],
    calls: ['/userBalance/buyBalance.json'],
    thanks: '充值成功',
    count: countEntries('充值'),
  },
  {
    name: 'a card',
    page: '/packagesD/interestsCard/main',
    steps: ['去购买'],
    calls: ['/equityCard/buyEquityCard.json'],
    thanks: '购买成功',
    count: () => heldCards().length,
  },
  {
    name: 'the day’s sign-in',
    page: '/packagesD/signIn/main',
    steps: ['签到'],
    calls: ['/usersign/userSign.json'],
    thanks: '并获赠',
    count: countEntries('每日签到'),
  },
  {
    name: 'a coupon',
    page: '/packagesB/discountDetail/main?id=41',
    steps: ['立即领取'],
    calls: ['/voucher/addUserVoucher.json'],
    thanks: '领取成功',
    count: () => vouchers().length,
  },
  {
    name: 'a partner’s withdrawal',
    page: '/packagesG/cashOut/main',
    steps: [{ 提现金额: '50.5' }, '提交', '发送验证码', enterSmsCode, '确定'],
    calls: ['/retail/userReplyTx.json'],
    thanks: '提现申请已提交',
    // Counts commission payouts, a different list from the withdrawals that the shop roads count.
    count: () => commissionPayouts().length,
  },
]
