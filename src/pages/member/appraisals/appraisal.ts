/*
 * Supplies the appraisal form with its values and opens its page. `openAppraisal` passes the
 * record's id and the mode as JSON in the address; `readDraft` then fetches that record and lays
 * it over `blankDraft`, which also serves a new record as it is. All readings go through `asUser`.
 */
import { getThingCodeById, getThingCodePageList } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import type { Appraisal } from '@/backend/records/member/appraisals'
import { needed } from '@/backend/reply'
import { openPage } from '@/host'
import { asUser } from '@/session'
import { appraisalCompany, appraisalStandard } from '@/settings'

/** What the form holds: a record, and the addresses of its posters. */
export interface Draft extends Appraisal {
  /**
   * Kept as a list here; saving joins it into one text with commas.
   */
  imgList: string[]
}

export interface Opened {
  id: Id
  type: 'view' | 'edit'
}

/** Without a record, the form starts a new one. */
export const openAppraisal = (opened?: Opened) =>
  openPage('/packagesC/addArticleCode/main', opened && { data: JSON.stringify(opened) })

const notice = [
  '1、若查询标签损毁、仿制、涂改等其他异常，查询内容无效;',
  '2、鉴定备案结果仅对送检机构和送检个人负责，若对鉴定备案结果持有异议，需在鉴定备案日期后7天内提出申请复核，逾期不予受理;',
  '3、送检样品均由委托单位及委托人提供，鉴定备案结果不涉及酒品交易等环节;',
  `4、本备案数据存证于国家标准化研究机构下属${appraisalCompany}司法鉴定所。`,
].join('\n')

/**
 * A new object on each call, so that no two forms share an `imgList`. Its keys also decide what
 * `readDraft` keeps, which is why `customId` is listed although it is undefined: without the key,
 * a stored customer id would be dropped.
 */
export const blankDraft = (): Draft => ({
  customName: '',
  customId: undefined,
  orderName: '',
  productCode: '',
  produceDate: '',
  wineWeight: '',
  wineGrade: 'AAAAA',
  fileDate: '',
  caseCode: '',
  bottleCode: '',
  wineStandard: appraisalStandard,
  notice,
  imgList: [],
})

export const readAppraisals = async () => (await asUser(getThingCodePageList)).page?.dataList ?? []

/** Returns the record, with the defaults wherever the server sends nothing. */
export async function readDraft(id: Id): Promise<Draft> {
  const { thingCode, imgList = [] } = await asUser(getThingCodeById, { id })
  const blank = blankDraft()
  // Drops keys that the form doesn't hold, and undefined values, which would otherwise cover the
  // defaults. From `{ id: 1, wineWeight: '948g', wineGrade: undefined }` only the weight remains,
  // and the grade stays `AAAAA`.
  const sent = Object.entries(needed(thingCode)).filter(([key, value]) => key in blank && value !== undefined)
  return { ...blank, ...Object.fromEntries(sent), imgList: imgList.map(({ imgUrl }) => imgUrl) }
}
