import type { Id } from '../basics'

/** A shop's application to swap damaged goods, or goods for others. */
export interface ExchangeApplication {
  /** 1 damaged goods, 2 goods for others. */
  type?: number
  typeName?: string
  orderNumber?: string
  productName?: string
  quantity?: number | string
  /** 1 cases, 2 bottles. */
  unit?: number | string
  reason?: string
  /** Addresses of pictures, joined with ",". */
  voucherImage?: string
}

declare module '../../calls' {
  interface Calls {
    '/damageEA/addDamageEA.json': { asks: Omit<ExchangeApplication, 'typeName'> }
    '/damageEA/getDamageEAById.json': {
      asks: { id: Id; curpage?: number; pageSize?: number }
      answers: { damageExchangeApplication?: ExchangeApplication }
    }
  }
}
