/** The draws that all malls hold together. */
import type { LotteryRow } from '../../../../src/backend/records/common/activities'
import { daysAgo, dice, moment, part } from '../../../core'
import { picture } from '../../../picture'

type Row = [id: number, name: string, look: string, subTitle: string, startsInDays: number, days: number]

/**
 * startsInDays counts from today and is negative once a draw has begun; days is how long it runs.
 * So 851 opened 10 days ago and has 50 to go, 859 opens in 2 days, and 861 ended 20 days ago. The
 * ids are also the keys in terms.ts, where 859 to 861 have no entry and get the usual terms.
 */
const rows: Row[] = [
  [851, '天天抽好礼', 'wrapped-gift party-popper', '每天三次机会，最高赢降噪耳机', -10, 60],
  [852, '会员日幸运球', 'crystal-ball gem-stone', '会员专享，积分好券抽不停', -3, 30],
  [853, '美食免单抽', 'steaming-bowl dumpling', '招牌菜免费吃', -6, 20],
  [854, '电影票大放送', 'popcorn clapper-board', '', -1, 14],
  [855, '停车券刮刮乐', 'automobile ticket', '开车来逛，停车我请', -15, 45],
  [856, '新人见面礼', 'four-leaf-clover sparkles', '新会员首抽必中', -30, 90],
  [857, '周末亲子扭蛋', 'teddy-bear balloon', '带孩子来赢抱抱熊', -2, 10],
  [858, '鲜果盲盒', 'strawberry tangerine', '当季水果随机送', -5, 12],
  [859, '红包雨', 'red-envelope coin', '整点开抢，手快有', 2, 7],
  [860, '周年庆终极大奖', 'trophy confetti-ball', '一整年的咖啡，等你带走', 10, 5],
  [861, '开业幸运星', 'glowing-star firecracker', '感谢参与，下次再见', -40, 20],
]

/**
 * daysAgo takes negative numbers for days ahead, hence the minus signs. Every fourth draw, 854 and
 * 858, hides its participants, and one that has not begun counts none.
 */
export const lotteries = part(() =>
  rows.map(([id, name, look, subTitle, startsInDays, days], nth) => ({
    id,
    name,
    subTitle,
    activityPicture: picture.banner(look, name, '试试今天的手气', id + 1),
    start: daysAgo(-startsInDays, 10),
    end: daysAgo(-startsInDays - days, 22),
    showsParticipants: nth % 4 !== 3,
    virtualNumber: startsInDays > 0 ? 0 : 100,
    actualNumber: startsInDays > 0 ? 0 : 23 + dice(`draw ${id}`)(800),
  })),
)

export type Lottery = ReturnType<typeof lotteries>[number]

/**
 * isParticipants runs the other way from showsParticipants: 0 when they are shown, 1 when they are
 * not.
 */
export function lotteryRow(lottery: Lottery): LotteryRow {
  const { id, name, subTitle, activityPicture, virtualNumber, actualNumber } = lottery
  return {
    id,
    name,
    subTitle,
    activityPicture,
    virtualNumber,
    actualNumber,
    activityTimeBegin: moment(lottery.start),
    isParticipants: lottery.showsParticipants ? 0 : 1,
  }
}
