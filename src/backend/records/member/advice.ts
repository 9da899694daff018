/** Goods of the chain that a shop has found on sale outside their channel. */
export interface DivertedGoods {
  type: 1
  adDate: string
  adProduct: string
  adAddr: string
}

declare module '../../calls' {
  interface Calls {
    /** Such a report, or what a customer has to say. `imgs` are addresses, joined with ",". */
    '/advise/addAdvise.json': {
      asks: Partial<DivertedGoods> & { content?: string; contact?: string; imgs: string }
    }
  }
}
