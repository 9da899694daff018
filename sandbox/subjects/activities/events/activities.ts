/** What the malls organise, and who has signed up. */
import type { ActivityRow } from '../../../../src/backend/records/common/activities'
import { daysAgo, now, number, ownFirst, part, refuse } from '../../../core'
import { picture } from '../../../picture'
import { mallOf } from '../../common/malls/shops'
import { orders } from '../../common/orders/ledger'
import { isClosed, type Order } from '../../common/orders/record'
import { passerBy, personOf } from '../../common/people/passersBy'

/**
 * Days are counted from today, and a negative `startsInDays` lies in the past. That keeps the mix
 * of coming, running and finished activities the same whenever the sandbox runs.
 */
type Row = [
  id: number,
  marketId: number,
  name: string,
  look: string,
  label: string,
  organizers: string,
  /** In yuan. */
  fee: number,
  /** 0 is no limit. */
  places: number,
  /** Beside those whose sign-ups are in the ledger. */
  signedUp: number,
  startsInDays: number,
  more?: { isPaused?: boolean; hidesCount?: boolean },
]

const rows: Row[] = [
  [801, 62, '周末葡萄酒品鉴会', 'wine-glass grapes cheese-wedge', '品鉴', 'Orvessa 酒友会', 99, 30, 21, 3],
  [802, 62, '天台民谣音乐夜', 'guitar microphone musical-notes', '演出', '木棉天地', 0, 200, 145, -1],
  [803, 54, '亲子烘焙课：做一只小蛋糕', 'cupcake strawberry cookie', '亲子', '麦田烘焙', 68, 12, 11, 5],
  [804, 54, '城市晨跑五公里', 'running-shoe sun sports-medal', '运动', '步云鞋履', 0, 0, 58, 7],
  [805, 1, '宋式点茶体验', 'teacup-without-handle teapot', '茶艺', '山岚茶事', 128, 16, 5, 2],
  [
    806,
    1,
    '运河夜市手作集',
    'red-paper-lantern yarn',
    '市集',
    '棠溪新天地',
    0,
    0,
    311,
    -1,
    { hidesCount: true },
  ],
  [807, 62, '花艺沙龙：一束冬日暖阳', 'bouquet tulip sunflower', '花艺', '花间集', 158, 20, 0, 9],
  [808, 54, '纸鸢读书会', 'books hot-beverage', '阅读', '纸鸢书店', 0, 40, 26, 4],
  [809, 2, '小小画家写生日', 'artist-palette crayon', '亲子', '小象乐园', 39.9, 24, 8, 6],
  [
    810,
    81,
    '海边胶片摄影漫步',
    'camera beach-with-umbrella',
    '摄影',
    '橙光影像',
    49,
    15,
    6,
    -1,
    { isPaused: true },
  ],
  [811, 55, '萌宠见面会', 'dog-face cat-face', '宠物', '毛球宠物', 0, 50, 49, -12],
  [812, 1, '手冲咖啡入门', 'hot-beverage croissant', '咖啡', '半盏咖啡', 88, 10, 9, -20],
]

/**
 * Added to the start day to get the end day. A start of -1 ends at -1 + 2 = 1, tomorrow, so that
 * activity is under way; a start of -12 ended ten days ago.
 */
const daysLong = 2

/**
 * `daysAgo` gets the negated offset, since a day to come is a negative number of days ago. The
 * strangers are consecutive passers-by beginning at the activity's id and wrapping at 900: 806
 * with 311 of them takes 806 to 899 and then 0 to 216. Up to 900 sign-ups, no index repeats within
 * one activity.
 */
export const activities = part(() =>
  rows.map(([id, marketId, name, look, label, organizers, fee, places, signedUp, startsInDays, more]) => ({
    id,
    marketId,
    name,
    label,
    organizers,
    fee,
    places,
    postersImg: picture.banner(look, '', '', id),
    start: daysAgo(-startsInDays, 14),
    end: daysAgo(-startsInDays - daysLong, 21),
    strangers: Array.from({ length: signedUp }, (_, nth) => passerBy((id + nth) % 900)),
    ...more,
  })),
)

export type Activity = ReturnType<typeof activities>[number]

/**
 * Callers may pass a raw parameter, because the id is converted here. An unknown id is refused, so
 * they need no check of their own for a missing activity.
 */
export const activityOf = (id: unknown) =>
  activities().find(one => one.id === number(id)) ?? refuse('活动不存在')

/** A sign-up holds its place from the moment it is made, until somebody ends it or its time to pay runs out. */
export const holdsPlace = (order: Order) => !isClosed(order) && !order.endedBy

/**
 * Worked out from the ledger at each call and never stored, so a cancelled or expired sign-up
 * gives its place back without further bookkeeping. `participantsOf` reverses this order to put
 * the earliest first.
 */
export const standingSignUps = ({ id }: Activity) =>
  orders().filter(order => order.signUp?.activityId === id && holdsPlace(order))

/** The user ids of those who have signed up, the earliest first. */
export const participantsOf = (activity: Activity) => [
  ...activity.strangers,
  ...standingSignUps(activity)
    .map(({ userId }) => userId)
    .reverse(),
]

/**
 * The words returned here are also keys of `statusCodes` in the views and are compared literally
 * by the sign-in call and the panel, so a change of wording has to be made there too.
 */
export function activityStatus({ start, end, isPaused }: Activity) {
  // The end is tested before the pause, so a paused activity still counts as over once its time
  // has passed.
  if (end < now()) return '已结束'
  if (isPaused) return '暂停中'
  return start > now() ? '未开始' : '进行中'
}

const dayWords = (date: Date) => `${date.getMonth() + 1}月${date.getDate()}日`

export function activityRow(activity: Activity): ActivityRow {
  const { id, name, label, organizers, postersImg } = activity
  // One list serves both the count and the faces shown. `actualNumber` is its full length, while
  // people are looked up just for the first ten.
  const participants = participantsOf(activity)
  const { province, city, country, name: addr } = mallOf(activity.marketId)
  return {
    id,
    name,
    label,
    organizers,
    postersImg,
    province,
    city,
    country,
    addr,
    activityStatus: activityStatus(activity),
    time: `${dayWords(activity.start)}-${dayWords(activity.end)}`,
    price: activity.fee,
    number: activity.places,
    actualNumber: participants.length,
    isApplyNumber: activity.hidesCount ? 1 : 0,
    applyList: participants
      .slice(0, 10)
      .map(personOf)
      .map(({ headImg, nickName }) => ({ headPortraits: headImg, memberName: nickName })),
  }
}

/** Every mall advertises all of them, its own first. */
export const activitiesOf = (marketId: unknown) =>
  ownFirst(activities(), activity => activity.marketId === number(marketId))
