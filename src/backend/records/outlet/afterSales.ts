import type { Id, Page, Paging } from '../basics'

/** What a customer has complained of to the shop. */
export interface AfterSale {
  id: number
  /** 1 waiting, 2 being handled, 3 completed, 4 cancelled. */
  status: number
  statusName?: string
  afterSalesNum?: string
  shopName?: string
  /** The customer's. */
  phone?: string
  boxCode?: string
  createTime?: string
  afterSalesDescription?: string
  /** Addresses of pictures, joined with ","; so is `receiptPhoto`. */
  productPhoto?: string
  receiptPhoto?: string
  /** Not in lists. `type` "1" is complained of; the others were bought along with it. */
  goodsList?: { type?: string; goodsName?: string; imgUrl?: string }[]
}

declare module '../../calls' {
  interface Calls {
    /** `count` is the number of open requests. */
    '/afterSalesService/afterSalesServiceList.json': {
      asks: Paging
      answers: { count?: number; page?: Page<AfterSale> }
    }
    '/afterSalesService/getAfterSalesServiceById.json': {
      asks: { id?: Id }
      answers: { afterSalesService?: AfterSale }
    }
    '/afterSalesService/updateStatus.json': { asks: { id: Id; status: number } }
  }
}
