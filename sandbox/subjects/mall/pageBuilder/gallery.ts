/** A page that shows every kind of widget in every layout. */
import { shopKinds } from '../../../../src/backend/records/common/malls'
import { campaigns, mainEntries } from './links'
import { goodsSearch, mallBar, mallList, parks, shops } from './pages'
import {
  category,
  cellSizes,
  cube,
  type Definition,
  menu,
  richText,
  slides,
  type Template,
  widget,
} from './template'

/**
 * Builds one widget in a given layout; `more` brings the title and count that inLayouts sets.
 */
type Make = (layout: number, more: Partial<Template>) => Template

/**
 * Counts from 1, as the layouts do: upTo(3) is 1, 2, 3.
 */
const upTo = (last: number) => Array.from({ length: last }, (_, nth) => nth + 1)

/**
 * Makes one widget for each layout and puts the layout's number in its title, so 轮播 in layout 2 is
 * titled 轮播2.
 */
const inLayouts = (name: string, layouts: number[], count: number, make: Make) =>
  layouts.map(layout => make(layout, { title: `${name}${layout}`, count }))

/**
 * Fixes the kind so that a plain widget fits Make; kinds that need rows or a child type pass their
 * own function instead.
 */
const listing =
  (kind: string): Make =>
  (layout, more) =>
    widget(kind, layout, more)

const { shop, restaurant, supplier, ownSupplier } = shopKinds
/**
 * Picked by layout minus one: layout 1 shows restaurants and layout 4 own suppliers. Layout 5 has
 * no entry and falls back to shops.
 */
const kindsOfShops = [restaurant, shop, supplier, ownSupplier]

/**
 * The cube layouts come from the keys of cellSizes, so a layout added there appears here by
 * itself. A widget's id has two digits for its place, so the page must stay below a hundred
 * widgets, counting a notice on top.
 */
export const gallery = (marketId: number): Definition => ({
  name: '装修样板间',
  templates: [
    mallBar(),
    goodsSearch,
    richText('<p>这里陈列着<b>每一种组件</b>的每一种样式，数字是样式的编号。</p>', {
      title: '图文',
      lables: '样板|十六种组件',
    }),
    ...inLayouts('轮播', upTo(8), 0, (layout, more) => slides(layout, campaigns.slice(0, 3), more)),
    ...inLayouts('魔方', Object.keys(cellSizes).map(Number), 0, (layout, more) =>
      cube(layout, campaigns, more),
    ),
    menu(mainEntries(marketId), { title: '魔方32' }),
    ...inLayouts('商品', upTo(5), 4, listing('commodity')),
    ...inLayouts('会员商品', upTo(5), 4, listing('members')),
    ...inLayouts('商铺', upTo(5), 2, (layout, more) => shops(layout, kindsOfShops[layout - 1] ?? shop, more)),
    ...inLayouts('优惠券', upTo(6), 3, listing('voucher')),
    ...inLayouts('秒杀', upTo(6), 3, listing('seckill')),
    ...inLayouts('拼团', upTo(6), 3, listing('groupBuying')),
    ...inLayouts('活动', upTo(5), 2, listing('exercise')),
    ...inLayouts('抽奖', upTo(1), 2, listing('lottery')),
    ...inLayouts('资讯', upTo(5), 2, listing('infor')),
    ...inLayouts('门店', upTo(5), 2, mallList),
    ...inLayouts('停车场', upTo(4), 2, (layout, more) => parks(layout, marketId, more)),
    category(1, 'commodity', { title: '商品分类', count: 2 }),
    category(2, 'mall', { title: '商铺分类', count: 2 }),
    category(1, 'information', { title: '资讯分类', count: 2, fixedtTop: 'true' }),
  ],
})
