/*
 * Types a user's messages, and merges the calls that count and page them into `Calls`.
 */
import type { Paging } from '../basics'

export interface Message {
  id: number
  /** Chooses how the message is drawn. */
  type: number
  title: string
  createTime: string
  name: string
  /**
   * No `type` guarantees these three, so check each before use.
   */
  imgUrl?: string
  orderNum?: string
  redNum?: number
}

declare module '../../calls' {
  interface Calls {
    '/userMsg/getUserMsgNum.json': { answers: { num: number } }
    '/userMsg/getUserMsgList.json': { asks: Paging; answers: { msgList?: Message[] } }
  }
}
