/*
 * Holds, for six kinds of record, how a page of matches is read from the server and how its rows
 * are drawn. The rows that read yields are meant for draw of the same entry, which also gets the
 * page's query. Entries differ in the names under which the words are sent, in calling through
 * asUser or dataOf, and in whether distance decides the order. Nothing is kept here between calls.
 */
import { h, type VNode } from 'vue'
import { getCouponList, getStoreList, getSubjectList, integralGoods } from '@/backend/mall'
import { storeList } from '@/backend/mallGuide'
import { parkList } from '@/backend/parking'
import type { Id } from '@/backend/records/basics'
import { shopKinds } from '@/backend/records/common/malls'
import { dataOf } from '@/backend/reply'
import type { Query } from '@/host'
import OfferCard from '@/pages/common/coupons/OfferCard.vue'
import GoodsWaterFlow from '@/pages/common/goods/GoodsWaterFlow.vue'
import { inColumns } from '@/pages/common/goods/goodsRows'
import { openGoods } from '@/pages/common/goods/openGoods'
import { visitMall } from '@/pages/common/malls/currentMall'
import MallList from '@/pages/common/malls/MallList.vue'
import { mallsByDistance, parksByDistance } from '@/pages/common/malls/nearby'
import ParkList from '@/pages/common/malls/ParkList.vue'
import InforList from '@/pages/common/notices/InforList.vue'
import ShopList from '@/pages/common/shops/ShopList.vue'
import { openShopOfKind } from '@/pages/common/shops/shopRows'
import { asUser, isSignedIn } from '@/session'

export interface Wanted {
  keyWord: string
  marketId: Id
  /** The records that a link has grouped; empty for a free search. */
  mainId: string
  /**
   * Reaches the server through the spread in shops; the other entries don't pass it on.
   */
  shopType?: string
}

export interface Search<Row = unknown> {
  titles: { list: string; search: string }
  /**
   * Undefined when the reply carries no list: the entries hand that on instead of turning it into
   * an empty array.
   */
  read(curPage: number, wanted: Wanted): Promise<Row[] | undefined>
  /**
   * Declared as a method, not as a property with a function type: TypeScript checks method
   * parameters loosely, and that lets a Search of one row type pass as a Search of unknown.
   */
  draw(rows: Row[], query: Query): VNode
  /** Its rows are sorted by distance, so it shows the first page only. */
  onePage?: boolean
  /** Guests see a link's list, but can't search. */
  needsUser?: boolean
}

/** Ties what a search reads to what it draws. */
const search = <Row>(one: Search<Row>): Search => one

export const searches = {
  goods: search({
    titles: { list: '商品列表', search: '商品搜索' },
    // marketId is left out, so goods are asked for by words and link alone, not by the current
    // mall.
    read: async (curPage, { keyWord, mainId }) =>
      (await asUser(integralGoods, { goodsKeyword: keyWord, curPage, mainId })).goodsList,
    // Without a sign-in the tap ends at isSignedIn() and opens no goods.
    draw: rows =>
      h(GoodsWaterFlow, { ...inColumns(rows), onGoodsClick: ({ id }) => isSignedIn() && openGoods(id) }),
  }),
  coupons: search({
    titles: { list: '优惠券列表', search: '优惠券搜索' },
    async read(curPage, { keyWord, marketId, mainId }) {
      const asked = { title: keyWord, curPage, status: 1, marketId, mainId }
      const { voucherList } = await asUser(getCouponList, asked)
      // Only widgets hand out those with "-1".
      return voucherList?.map(offer => (offer.getFlag === '-1' ? { ...offer, getFlag: undefined } : offer))
    },
    // Vue needs keys that differ among siblings, so a coupon must not occur twice in the rows.
    draw: rows =>
      h(
        'div',
        rows.map(coupon => h(OfferCard, { key: coupon.id, coupon })),
      ),
  }),
  news: search({
    titles: { list: '资讯列表', search: '资讯搜索' },
    read: async (curPage, { keyWord, marketId, mainId }) =>
      (await asUser(getSubjectList, { title: keyWord, curPage, marketId, type: 1, from: 'fx', mainId }))
        .subjectList,
    draw: list => h(InforList, { list }),
  }),
  malls: search({
    titles: { list: '门店列表', search: '门店搜索' },
    onePage: true,
    // The words go out twice, as name and as keyWord.
    read: async (curPage, { keyWord, mainId }) =>
      (await dataOf(getStoreList({ name: keyWord, curPage, mainId, keyWord }))).marketList,
    // The sorting covers just the rows at hand. With further pages a nearer mall could jump above
    // those already seen, which onePage rules out.
    draw: rows => h(MallList, { list: mallsByDistance(rows), onNavTo: visitMall }),
  }),
  carParks: search({
    titles: { list: '停车场列表', search: '停车场搜索' },
    onePage: true,
    read: async (curPage, { keyWord, mainId }) =>
      (await dataOf(parkList({ parkName: keyWord, curPage, mainId }))).parkingList,
    draw: rows => h(ParkList, { list: parksByDistance(rows) }),
  }),
  shops: search({
    titles: { list: '商铺列表', search: '商铺搜索' },
    needsUser: true,
    // The spread comes first, so curPage and name hold whatever wanted contains. It also sends
    // keyWord, marketId, mainId and shopType.
    read: async (curPage, wanted) =>
      (await asUser(storeList, { ...wanted, curPage, name: wanted.keyWord })).shopList,
    // Links group restaurants only.
    draw: (list, { mainId, shopType }) =>
      h(ShopList, {
        list,
        // An empty or absent mainId leaves the kind to the query's shopType. With mainId=905 the
        // restaurant kind wins, even over a shopType in the address.
        onNavTo: ({ id }) => openShopOfKind(id, mainId ? shopKinds.restaurant : shopType),
      }),
  }),
}
