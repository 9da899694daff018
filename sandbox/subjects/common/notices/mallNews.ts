/*
 * Expands short rows into full news and activity items, and decides which of them a mall
 * publishes. The items are built once, when the module loads, and shared between malls; the two
 * functions at the end merely filter them, so their order stays that of the rows.
 */
import { dice, number } from '../../../core'
import { picture } from '../../../picture'
import { newMall } from '../malls/mallRows'

type Row = [look: string, title: string, summary: string, sponsor: string, lables: string]

const news: Row[] = [
  ['fireworks', '跨年夜营业至凌晨一点', '中庭倒数、乐队演出，地铁末班车同步延后。', '', '公告|跨年'],
  ['croissant', '第一炉可颂七点半出炉', '法国黄油，二十七层酥皮，早到的人有口福。', '麦田烘焙', '美食|新品'],
  ['coat', '一件大衣的五种穿法', '通勤、约会、周末出游，店长亲自示范。', '棉时', '穿搭'],
  ['tangerine', '砂糖橘到了最甜的两周', '果园当天采摘，次日送到家。', '岭南果园', '时令|美食'],
  ['automobile', '停车缴费不用再排队', '绑定车牌，离场前在手机上付好即可。', '', '停车|指南'],
  ['books', '店员私藏的十本冬日读物', '从推理到食谱，总有一本适合被窝。', '纸鸢书店', '阅读'],
  [
    'hot-beverage',
    '手冲入门：水温比豆子更重要',
    '九十二度，三段注水，在家也能冲好一杯。',
    '半盏咖啡',
    '咖啡|知识',
  ],
  ['baby-bottle', '三楼母婴室焕新开放', '独立哺乳间、温奶器与尿布台，免费使用。', '', '亲子|服务'],
  ['bouquet', '让鲜花多开五天的办法', '斜剪、浅水、远离果盘。', '花间集', '生活'],
  ['running-shoe', '跑鞋多久该换一双', '看鞋底，也看里程：八百公里是个坎。', '步云鞋履', '运动|知识'],
  ['dog-face', '带毛孩子逛街须知', '一楼与花园全面开放，服务台可借推车。', '毛球宠物', '宠物|指南'],
  ['wrapped-gift', '会员积分年终兑换开始', '纪念杯、桂花糖与停车券，先到先得。', '', '会员'],
  ['camera', '商场里最出片的六个角落', '旋转楼梯的下午四点，光线刚刚好。', '橙光影像', '摄影'],
]

const activities: Row[] = [
  ['circus-tent', '周末手作市集', '四十个摊位，周六、周日 11:00 起在中庭。', '', '活动|市集'],
  ['artist-palette', '小小画家涂鸦日', '四至十岁可参加，画材由商场提供。', '小象乐园', '活动|亲子'],
  ['guitar', '屋顶民谣夜', '每周五 19:30，凭当日小票入场。', '', '活动|演出'],
]

/**
 * Takes the first id and returns a callback for `map`: with 31, the third row becomes 33. Moving a
 * row changes its id, and with it the pictures made for that id.
 */
const written = (firstId: number) => (row: Row, nth: number) => {
  const [look, title, summary, sponsor, lables] = row
  const id = firstId + nth
  const headImgUrl = picture.banner(look, '', '', id)
  // An item without a sponsor is published by the mall's service desk.
  return {
    id,
    title,
    summary,
    sponsor,
    lables,
    headImgUrl,
    publisher: sponsor || '商场服务台',
    publisherImg: picture.logo(look, '', id),
    content: `<p>${summary}</p><p><img src="${headImgUrl}" alt=""></p><p>详情请到店咨询，或询问一楼服务台。</p>`,
  }
}

/**
 * These take ids 31 to 43, the activities 61 to 63. The ranges must not meet, since items of both
 * lists are later looked up together by id.
 */
export const mallNews = news.map(written(31))
export const mallActivities = activities.map(written(61))

/** These publish all there is, the others a part. */
const busyMalls = [1, 54]

/**
 * The new mall publishes nothing; elsewhere an item is left out when its roll is 0. Mall and item
 * together seed the roll, so each pair is decided separately.
 */
const publishedBy = (marketId: unknown) => (item: { id: number }) =>
  busyMalls.includes(number(marketId)) ||
  (number(marketId) !== newMall && dice(`${marketId} ${item.id}`)(4) > 0)

export const newsOf = (marketId: unknown) => mallNews.filter(publishedBy(marketId))
export const activityNewsOf = (marketId: unknown) => mallActivities.filter(publishedBy(marketId))
