/*
 * Lists spending away from shop and table: a cinema ticket, parking, a paid sign-up and a lottery
 * draw. The ticket and the sign-up take two calls, one to create the order and one to pay it. The
 * ticket puts its own thanks after the spread of `anOrder`, which would otherwise win.
 */
import { addCarPlateNumber } from '@/backend/parking'
import { asUser } from '@/session'
import { draws } from '../../../sandbox/subjects/activities/lotteries/draws'
import { control } from '../openApp'
import { anOrder, aPayment, type Road } from './road'

/**
 * Signs in, owns the wallet and is typed into the form, so all three must agree.
 */
const newcomer = '13800000022'
/**
 * Links the user's saved plate with the car that enters.
 */
const plate = '粤BD12345'

export const outingRoads: Road[] = [
  {
    name: 'a ticket',
    page: '/packagesH/cinemaIndex/main?id=1',
    steps: ['明天', ['购票', 0], '3排4座', '确认选座', '去支付'],
    calls: ['/yy/createMovieOrder.json', '/yy/payMovieOrder.json'],
    ...anOrder,
    thanks: '购票成功',
  },
  {
    name: 'a parking fee',
    async before() {
      await asUser(addCarPlateNumber, { plate })
      await control('carEnters', { plate, parkId: 54, minutesAgo: 100 })
    },
    page: '/packagesA/parkPay/main?hotmId=54',
    steps: ['支付离场', '去支付'],
    calls: ['/ttPark/payParkOrder.json'],
    ...aPayment,
  },
  {
    name: 'a sign-up with a fee',
    phone: newcomer,
    // Starts the newcomer from known amounts: 5 in balance and no points.
    before: () => control('setWallet', { phone: newcomer, balance: 5, points: 0 }),
    page: '/packagesF/activeDetail/main?id=809',
    steps: ['报名', { 请输入姓名: '方以南', 请输入手机号: newcomer }, '确认报名', '支付'],
    calls: ['/activity/activityApplyOrder.json', '/order/payActivityApplyOrder.json'],
    ...anOrder,
  },
  {
    name: 'a draw',
    // The outcome is settled beforehand, because the thanks expected below are those of a win. The
    // lottery id must match the one in the address.
    before: () => control('decideDraw', { lotteryId: 851, outcome: 'points' }),
    page: '/packagesG/lotteryIndex/main?id=851',
    steps: ['开始抽奖'],
    calls: ['/lottery/beginLottery.json'],
    thanks: '恭喜你，中奖了',
    count: () => draws().length,
  },
]
