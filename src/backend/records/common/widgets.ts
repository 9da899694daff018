import type { Id, Paging } from '../basics'
import type { ActivityRow, LotteryRow } from './activities'
import type { VoucherOffer } from './coupons'
import type { DealTab, FlashSaleRow, GroupBuyRow } from './deals'
import type { GoodsRow } from './goodsLists'
import type { LinkItem } from './links'
import type { CarParkRow, MallInfo, ShopRow } from './malls'
import type { NewsItem } from './news'

/** A page as the operator has put it together. */
export interface FrameworkPage {
  frameworkName?: string
  /** 0 shows the page's advert. */
  playScreen?: number
  templateList?: FrameworkItem[]
}

/** One widget of such a page. */
export interface FrameworkItem {
  /** Calls name it `templateId`. It holds until the page's definition changes; then they answer state 400. */
  id: number
  /** Its kind: "commodity", "cube" and so on. */
  templateId?: string
  /** Its layout, from "template1" on. */
  styleType?: string
  /** What a "mall" or a "category" holds, or the kind of a "shop" widget's shops. */
  childType?: string
  title?: string
  /** Joined by "|". */
  lables?: string
  /** How many rows it shows; 0 is all. */
  count?: number
  /** "true" keeps a category's tabs at the top. */
  fixedtTop?: string
  array?: TemplateRow[]
}

export interface CubeLink extends LinkItem {
  /** Its slot, from 1. */
  type: number
}

export interface CategoryTab {
  id: number
  /** Names the rows that it holds. */
  mainId?: number
  name?: string
  lable?: string
}

export interface WidgetNews extends NewsItem {
  publisher?: string
  /** How often it was read. */
  clickNum?: number
  /** Joined by "|". */
  subjectLables?: string
}

/** What the operator puts into a widget. */
export type TemplateRow =
  LinkItem | CubeLink | CategoryTab | MallInfo | CarParkRow | { textContent?: string } | { link?: string }

/** What the server lists for a widget. */
export type ListedRow =
  | GoodsRow
  | ShopRow
  | VoucherOffer
  | WidgetNews
  | ActivityRow
  | LotteryRow
  | FlashSaleRow
  | GroupBuyRow
  | DealTab

/** With `pageFlag` a page of the full list, without it the first `count` rows. */
interface RowsWanted extends Paging {
  marketId?: Id
  pageFlag: boolean
  count: number
}

declare module '../../calls' {
  interface Calls {
    '/framework/getHomePageMarketList.json': { answers: { marketList?: MallInfo[] } }
    '/framework/getFramework.json': {
      asks: { frameworkId?: Id; marketId?: Id }
      answers: { framework?: FrameworkPage }
    }
    '/framework/getTemplateDetail.json': {
      asks: { templateId?: Id; marketId?: Id }
      answers: { template?: FrameworkItem }
    }
    '/framework/pageFrameworkList.json': {
      asks: RowsWanted & {
        templateId?: Id
        /** When a flash sale's slot starts, and whether it runs (0) or comes later (1). */
        endTime?: string
        status?: Id
        /** "1" asks for the deals under tabs. */
        seckillFlag?: string
        groupBuyingFlag?: string
      }
      /** Deals come in `data` where there is no `dataList`; the tabs of a flash sale always do. */
      answers: { dataList?: ListedRow[]; data?: ListedRow[]; totalCount?: number; title?: string }
    }
    /** The rows of a category's tab `id`. */
    '/framework/getCatalogDetail.json': {
      asks: RowsWanted & { id?: Id; mainId?: Id; childType?: string }
      answers: { result?: { dataList?: ListedRow[]; totalCount?: number } }
    }
    /** `type` names the page. */
    '/index/getPlayScreenIndexImgList.json': {
      asks: { type: number; marketId?: Id; newUser?: string }
      answers: { indexList?: LinkItem[] }
    }
  }
}
