/*
 * Describes the form's one-line inputs as data: which value of the record each one edits, its
 * texts, and how the value is entered. The order of the array is the order on the page.
 */
import type { Appraisal } from '@/backend/records/member/appraisals'

export interface AppraisalField {
  /**
   * `customId` has no line of its own; the draft holds it beside `customName`.
   */
  key: Exclude<keyof Appraisal, 'customId'>
  label: string
  /**
   * The tests find typed fields by this text, so a new wording has to be changed there too.
   */
  placeholder: string
  /** How its value is entered; by default it is typed. */
  by?: 'customer' | 'product' | 'date' | 'scan'
  /**
   * What blocks saving is decided by the `required` map of `useAppraisalForm`, not by this mark.
   */
  optional?: boolean
}

/** The fields of one line each, in their order. */
export const fields: AppraisalField[] = [
  { key: 'customName', label: '客户列表', placeholder: '请选择客户列表', by: 'customer' },
  { key: 'orderName', label: '产品名称', placeholder: '请选择产品名称', by: 'product' },
  { key: 'productCode', label: '产品编码', placeholder: '扫码获取产品编码', by: 'scan' },
  { key: 'produceDate', label: '生产日期', placeholder: '请选择生产日期', by: 'date' },
  { key: 'wineWeight', label: '备案称重', placeholder: '请输入备案称重' },
  { key: 'wineGrade', label: '收藏等级', placeholder: '请选择收藏等级' },
  { key: 'fileDate', label: '备案时间', placeholder: '请选择备案时间', by: 'date' },
  { key: 'caseCode', label: '产品箱码', placeholder: '扫码获取产品箱码', by: 'scan' },
  { key: 'bottleCode', label: '产品瓶码', placeholder: '扫码获取产品瓶码', by: 'scan', optional: true },
]
