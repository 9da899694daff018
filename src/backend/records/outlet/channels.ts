import type { Id } from '../basics'

/** An outlet below the shop; its annual task in units of 10,000 yuan. */
export interface Channel {
  id: number
  name?: string
  typeName?: string
  taskPrice?: number
  completedPrice?: number
  uncompletedPrice?: number
}

export interface ChannelDetails {
  marketCode?: string
  name?: string
  master?: string
  phone?: string
  addr?: string
  indexList?: { imgUrl?: string }[]
}

declare module '../../calls' {
  interface Calls {
    '/market/subordinateMarketList.json': { answers: { list?: Channel[] } }
    '/market/getMarketView.json': { asks: { id?: Id }; answers: { market?: ChannelDetails } }
  }
}
