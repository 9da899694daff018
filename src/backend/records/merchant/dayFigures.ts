import type { Id, Paging } from '../basics'

/** Figures by their keys, such as `totalPrice`. */
export type DayFigures = Record<string, number | string | undefined>

/** A time slot, a day, a week or a month, with its figure under the key that was asked for. */
export interface FigureRow extends DayFigures {
  countDay: string
  /** How it compares with the one before. */
  scaleNum?: number | string
}

/** `type` 1 is a restaurant, 2 a supplier; `checkType` is the figure's key. */
export interface FigureAsk {
  shopId: Id
  type: Id
  checkType: string
}

/** So many steps before today, last week or last month. */
export type SteppedAsk = FigureAsk & { diffValue?: number }

type Days = { orderDayList?: FigureRow[] }

declare module '../../calls' {
  interface Calls {
    '/orderCount/getShopOrderDayCount.json': {
      asks: { shopId: Id; type: Id }
      answers: { orderDay?: DayFigures }
    }
    '/orderCount/getOrderTimeList.json': { asks: FigureAsk; answers: Days }
    '/orderCount/getOrderDayList.json': { asks: SteppedAsk; answers: Days }
    '/orderCount/getShop7OrderDayCount.json': { asks: FigureAsk; answers: Days }
    '/orderCount/getShop30OrderDayCount.json': { asks: FigureAsk; answers: Days }
    '/orderCount/getOrderWeekList.json': { asks: SteppedAsk; answers: { orderWeekList?: FigureRow[] } }
    '/orderCount/getOrderMonthList.json': { asks: SteppedAsk; answers: { orderMonthList?: FigureRow[] } }
    /** Without `checkType` it lists all that the shop pays out, by `createTime`, with the totals of the range. */
    '/orderCount/getAdjOrderDayList.json': {
      asks: Omit<FigureAsk, 'checkType'> &
        Paging & { checkType?: string; queryDate1: string; queryDate2: string }
      answers: Days & { countPriceMap?: DayFigures }
    }
  }
}
