import type { Id } from './common'

/** A shop's application to swap damaged goods, or goods for others. */
export interface ExchangeApplication {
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

declare module '../calls' {
  interface Calls {
    '/damageEA/getDamageEAById.json': {
      asks: { id: Id; curpage?: number; pageSize?: number }
      answers: { damageExchangeApplication?: ExchangeApplication }
    }
  }
}
