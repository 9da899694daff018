import type { Paging } from './common'

declare module '../calls' {
  interface Calls {
    /** `count` is the number of open cases. */
    '/afterSalesService/afterSalesServiceList.json': { asks: Paging; answers: { count?: number } }
  }
}
