/** The pages that the operator has put together. Each is drawn up for the mall that asks. */

import { shopKinds } from '../../../../src/backend/records/common/malls'
import { ownFirst } from '../../../core'
import { carParks, carParkView } from '../../common/malls/carParks'
import type { Listed } from '../../common/malls/directory'
import { malls, mallView } from '../../common/malls/malls'
import * as links from './links'
import {
  category,
  cube,
  type Definition,
  menu,
  richText,
  type Sign,
  search,
  slides,
  type Template,
  widget,
} from './template'

/**
 * A function rather than a constant, so the malls are read anew for each page. The rows go out
 * with the definition, because this kind is never asked for them separately.
 */
export const mallBar = (): Template => ({
  templateId: 'mall',
  childType: 'location',
  count: 0,
  rows: malls(),
})

/**
 * Shares its kind with mallBar and differs in the child type. `more` is spread last, so a caller
 * can override the child type or the rows.
 */
export const mallList = (layout: number, more: Partial<Template>) =>
  widget('mall', layout, { childType: 'list', rows: malls(), ...more })

/** The mall's own comes first. */
export function parks(layout: number, marketId: number, more: Partial<Template>) {
  // A car park has the same id as its mall, so comparing the two finds the mall's own. The rows
  // are sent whole, and `count` goes along as a separate field.
  const ordered = ownFirst(carParks, ({ id }) => id === marketId)
  return widget('park', layout, { rows: ordered.map(carParkView), ...more })
}

/**
 * The kind travels as text in `childType`, and contents turns it back into a number to choose the
 * shops.
 */
export const shops = (layout: number, kind: number, more: Partial<Template>) =>
  widget('shop', layout, { childType: String(kind), ...more })

/**
 * Several pages can share this one object, because definitionOf copies a template before giving it
 * an id.
 */
export const goodsSearch = search('/packagesE/searchCommotdity/main')

/**
 * The first slide on the home and mall pages, naming the mall that asks and linking to it by id.
 */
const greeting = (marketId: number): Sign => [
  'department-store shopping-bags balloon',
  mallView(marketId).name,
  '逛吃玩乐，一站到齐',
  `/packagesB/liveList/main?id=${marketId}`,
]

/**
 * A widget's place in this list is part of its id: 本周好物 stands at place 6 and gets 100006 while
 * there are no notices. Moving a widget therefore changes ids that open pages still hold. The full
 * lists find their widgets by the titles 本周好物, 值得一逛 and 新鲜事, so renaming one makes that lookup
 * refuse. Looking for voucher finds the first widget of that kind.
 */
export const home = (marketId: number): Definition => ({
  name: mallView(marketId).name,
  hasAdvert: true,
  templates: [
    mallBar(),
    goodsSearch,
    slides(6, [greeting(marketId), ...links.campaigns]),
    menu(links.mainEntries(marketId)),
    widget('voucher', 1, { title: '领券再逛', count: 6 }),
    widget('seckill', 2, { title: '限时秒杀', lables: '两小时一场', count: 6 }),
    widget('commodity', 2, { title: '本周好物', lables: '买手精选', count: 8 }),
    cube(34, links.perks),
    widget('groupBuying', 6, { title: '特惠拼团', lables: '人多更划算', count: 3 }),
    shops(1, shopKinds.restaurant, { title: '人气餐厅', count: 2 }),
    widget('exercise', 3, { title: '精彩活动', count: 2 }),
    shops(5, shopKinds.shop, { title: '值得一逛', count: 4 }),
    widget('lottery', 1, { title: '幸运抽奖', count: 1 }),
    menu(links.orderEntries, { title: '我的订单' }),
    menu(links.memberEntries, { title: '会员服务' }),
    widget('members', 1, { title: '会员专区', count: 6 }),
    category(1, 'information', { title: '新鲜事', count: 3 }),
    menu(links.serviceEntries(marketId), { title: '更多服务' }),
    category(2, 'commodity', { title: '为你推荐', count: 10, fixedtTop: 'true' }),
  ],
})

/**
 * The full lists look up the first mall and park widgets here, so both kinds must stay on the
 * page. It has no `hasAdvert`, so the app is told `playScreen` 1, where home gives 0.
 */
export const mall = (marketId: number): Definition => ({
  name: mallView(marketId).name,
  templates: [
    slides(1, [greeting(marketId), ...links.campaigns]),
    menu(links.mainEntries(marketId)),
    widget('voucher', 4, { title: '到店好券', count: 6 }),
    category(2, 'mall', { title: '品牌商铺', count: 4 }),
    widget('exercise', 1, { title: '本店活动', count: 2 }),
    widget('infor', 2, { title: '商场资讯', count: 3 }),
    shops(4, shopKinds.supplier, { title: '线上好店', count: 2 }),
    parks(2, marketId, { title: '停车场', count: 1 }),
    mallList(4, { title: '同城门店', count: 3 }),
  ],
})

const note = (words: string) => `<p style="color: #6f6463; font-size: 13px">${words}</p>`

/**
 * The same for every mall, so it takes no id. Only the first goods widget is limited to goods with
 * points; the last one lists all goods of the mall.
 */
export const points = (): Definition => ({
  name: '积分商城',
  templates: [
    slides(1, [
      ['coin wrapped-gift sparkles', '积分当钱花', '好物、好券随心换', '/packagesE/searchCommotdity/main'],
    ]),
    cube(34, links.perks),
    widget('commodity', 3, { title: '积分兑换', count: 4, only: { withPoints: true } }),
    widget('voucher', 6, { title: '好券免费领', count: 2 }),
    widget('members', 5, { title: '会员专区', count: 4 }),
    widget('lottery', 1, { title: '积分抽奖', count: 1 }),
    richText(note('消费、签到和邀请好友都能获得积分。兑换的订单退款后，积分原路退回。'), {
      title: '积分规则',
    }),
    widget('commodity', 4, { title: '更多好物', count: 6 }),
  ],
})

/**
 * The list of car parks starts with the asking mall's own, and the other widgets do not depend on
 * the mall's id.
 */
export const parking = (marketId: number): Definition => ({
  name: '智慧停车',
  templates: [
    mallBar(),
    slides(1, [['automobile p-button', '离场不排队', '手机缴费，抬杆就走', links.payForParking]]),
    menu(links.parkingEntries),
    parks(3, marketId, { title: '停车场', count: 3 }),
    richText(note('入场 15 分钟内免费，此后按小时计费，每天最多 60 元。'), { title: '收费说明' }),
    widget('voucher', 2, { title: '顺手领张券', count: 4 }),
  ],
})

/**
 * Gathers the menus that have no place on the home page; only the car parks here depend on the
 * mall, through their order.
 */
export const services = (marketId: number): Definition => ({
  name: '全部服务',
  templates: [
    mallBar(),
    menu(links.searchEntries, { title: '找一找' }),
    menu(links.diningEntries, { title: '餐饮与影院' }),
    menu(links.parkingEntries, { title: '停车' }),
    menu(links.otherEntries, { title: '其他' }),
    parks(4, marketId, { title: '停车场', count: 2 }),
    mallList(1, { title: '同城门店', count: 3 }),
  ],
})

/**
 * The page belongs to the shop's own mall, whatever market the call names. Shop 401 has page
 * 100401, so its voucher widget at place 2 gets the id 1004010002 while there are no notices.
 */
export function shop({ id, name, mainGoods, feature, floor, marketId, indexImg }: Listed): Definition {
  // Shared by the three widgets below: the offers are fetched by this shop's id, and the goods of
  // the asking mall are filtered by it.
  const only = { shopId: id }
  return {
    name,
    templates: [
      widget('imgSlide', 5, {
        rows: [{ title: name, imgUrl: indexImg, wechatUrl: `/packagesB/shopDetails/main?sId=${id}` }],
      }),
      richText(note(`位于${mallView(marketId).name} ${floor}，主营${mainGoods}。${feature}。`), {
        title: name,
      }),
      widget('voucher', 1, { title: '本店好券', only }),
      widget('commodity', 1, { title: '店长推荐', count: 3, only }),
      widget('commodity', 4, { title: '全部商品', count: 10, only }),
    ],
  }
}
