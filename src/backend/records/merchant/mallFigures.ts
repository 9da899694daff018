import type { Id } from '../basics'

type Total =
  'count' | 'totalPrice' | 'realPrice' | 'pointPrice' | 'vPrice' | 'freeMoney' | 'balance' | 'totalPoint'

type Stage = 'noPay' | 'payed' | 'posted' | 'complete' | 'refunding' | 'refunded' | 'close'

/** A mall's totals, and its orders counted by stage: meals without an ending, goods with 1, parking with 2. */
export type MallFigures = Partial<Record<Total | `${Stage}Order${'' | 1 | 2}`, number | string>>

declare module '../../calls' {
  interface Calls {
    '/market/queryOrderNumAndMoney.json': { asks: { marketId: Id }; answers: MallFigures }
  }
}
