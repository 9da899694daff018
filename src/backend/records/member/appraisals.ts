import type { Id } from '../basics'

/** What is put on record of a bottle or a case of aged liquor that was appraised for a customer. */
export interface Appraisal {
  customName: string
  customId?: number
  /** The product's name. */
  orderName: string
  productCode: string
  produceDate: string
  wineWeight: string
  wineGrade: string
  fileDate: string
  caseCode: string
  bottleCode: string
  wineStandard: string
  notice: string
}

export interface AppraisalRecord extends Partial<Appraisal> {
  id: number
}

/** `imgList` holds the posters' addresses, joined by ",". */
type Saved = Appraisal & { imgList: string }

declare module '../../calls' {
  interface Calls {
    '/thingCode/getThingCodePageList.json': { answers: { page?: { dataList?: AppraisalRecord[] } } }
    '/thingCode/getThingCodeById.json': {
      asks: { id: Id }
      answers: { thingCode?: AppraisalRecord; imgList?: { id: number; imgUrl: string }[] }
    }
    '/thingCode/delThingCode.json': { asks: { id: Id } }
    /** The customers. */
    '/thingCode/getAdminList.json': { answers: { adminList?: { id: number; name: string }[] } }
    '/thingCode/addThingCode.json': { asks: Saved }
    '/thingCode/updateThingCode.json': { asks: Saved & { id: Id } }
  }
}
