import type { Id } from '../basics'

export interface CaseTrace {
  /** `bottleCode` holds the codes of the boxes in the case, joined by ",". */
  thingCode?: { logisticsCode?: string; bottleCode?: string }
  goodsInformation?: { goodsName?: string; specification?: string }
}

export interface ScanRecord {
  createTime?: string | number
  scanCodeLocation?: string
}

export interface TraceRecord {
  operate: string
  createTime: string
  orderId?: Id
}

/** What a courier tells, the newest step first. It comes in no envelope; `status` 200 means that it was found. */
export interface Tracking {
  status?: Id
  /** Without a `status`, the server has refused. */
  state?: Id
  data?: { status?: string; context?: string; ftime?: string }[]
}

type OfCase<Answer> = { asks: { logisticsCode?: string }; answers: Answer }

declare module '../../calls' {
  interface Calls {
    '/thingCode/getThingImgList.json': OfCase<{ thingImgList?: { imgUrl: string }[] }>
    '/thingCode/getThingCode.json': OfCase<CaseTrace>
    '/thingCode/getThingRecordList.json': OfCase<{
      scanCodeRecord?: ScanRecord[]
      thingRecordList?: TraceRecord[]
    }>
    '/order/queryExpress.json': { asks: { orderId: Id }; answers: Tracking }
  }
}
