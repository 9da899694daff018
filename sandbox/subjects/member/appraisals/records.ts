/** The records of appraised bottles and cases, which all appraisers share. */
import type { AppraisalRecord } from '../../../../src/backend/records/member/appraisals'
import { assign } from '../../../../src/utils/assign'
import {
  type Call,
  day,
  daysAgo,
  type Handlers,
  newId,
  number,
  page,
  part,
  refuse,
  type Samples,
  type Scannable,
  text,
} from '../../../core'
import { picture } from '../../../picture'
import { checkAppraiser } from './permission'

/**
 * The posters are kept with the record but are no part of what the pages call a record; `view`
 * removes them.
 */
interface Stored extends AppraisalRecord {
  posters: string[]
}

const customers = ['沈砚秋', '杭州陈酿收藏馆', '贺云舟', '江岸商会'].map((name, nth) => ({
  id: 1 + nth,
  name,
}))

/**
 * Everything follows from the name and the place. The first, of 2018, is dated 2018-05-10, belongs
 * to customer 1 and was filed 3 days ago; the next ones were filed 12 and 21 days ago. The date
 * relies on the name starting with a four-digit year.
 */
const seeded = (orderName: string, nth: number): Stored => ({
  id: 1 + nth,
  customId: 1 + nth,
  customName: customers[nth]?.name,
  orderName,
  productCode: `690000010${nth}018`,
  produceDate: `${orderName.slice(0, 4)}-05-1${nth}`,
  wineWeight: orderName.includes('整箱') ? '6420g' : `95${nth}g`,
  wineGrade: 'AAAAA',
  fileDate: day(daysAgo(3 + nth * 9)),
  caseCode: `XM8800210${nth}`,
  bottleCode: `PM6600450${nth}`,
  posters: [picture.poster('amphora', '鉴定证书', orderName, nth)],
})

/** The newest comes first. */
const records = part(() =>
  ['2018年飞天牌茅台酒', '2021年生肖牛茅台酒（整箱）', '2016年飞天牌茅台酒'].map(seeded),
)

/**
 * Checks the permission before looking anything up, so its callers don't repeat the check and
 * others learn nothing about which ids exist.
 */
function recordIn(call: Call) {
  checkAppraiser(call)
  return records().find(({ id }) => id === number(call.params.id)) ?? refuse('记录不存在')
}

/**
 * `entered` copies only the fields named in these two lists, so a new field has to be added to one
 * of them to be stored.
 */
const needed = ['orderName', 'productCode', 'produceDate', 'wineGrade', 'caseCode', 'notice']
const optional = ['wineWeight', 'fileDate', 'bottleCode', 'wineStandard']

/**
 * The customer's name is taken from the list by id, not from what was sent.
 */
function entered({ params }: Call) {
  const customer = customers.find(({ id }) => id === number(params.customId)) ?? refuse('客户不存在')
  // `imgList` is required too, but it is named apart because it is stored split into `posters` and
  // not as a text.
  if (![...needed, 'imgList'].every(name => text(params[name]))) refuse('请填写完整')
  const texts = Object.fromEntries([...needed, ...optional].map(name => [name, text(params[name])]))
  return {
    ...texts,
    customId: customer.id,
    customName: customer.name,
    posters: text(params.imgList).split(','),
  }
}

/**
 * Use this for whatever leaves as a record, as the spread drops `posters` from the copy and leaves
 * the stored one intact.
 */
const view = ({ posters, ...record }: Stored) => record

export const handlers: Handlers = {
  '/thingCode/getAdminList.json'(call) {
    checkAppraiser(call)
    return { adminList: customers }
  },
  '/thingCode/getThingCodePageList.json'(call) {
    checkAppraiser(call)
    return { page: page(records().map(view), call.params) }
  },
  '/thingCode/getThingCodeById.json'(call) {
    // The pictures go beside the record, with ids from 1 that are just their places.
    const record = recordIn(call)
    return {
      thingCode: view(record),
      imgList: record.posters.map((imgUrl, nth) => ({ id: 1 + nth, imgUrl })),
    }
  },
  '/thingCode/addThingCode.json'(call) {
    checkAppraiser(call)
    // Put in front to keep the newest first. `entered` runs before the insertion, so refused input
    // adds nothing.
    records().unshift({ ...entered(call), id: newId() })
  },
  '/thingCode/updateThingCode.json'(call) {
    // Both arguments are evaluated first: permission, record, then input. A refusal therefore
    // leaves the record unchanged, and its id stays because `entered` returns none.
    assign(recordIn(call), entered(call))
  },
  '/thingCode/delThingCode.json'(call) {
    // `recordIn` refuses an unknown id, so `indexOf` always finds the record; a -1 here would
    // remove the last one.
    records().splice(records().indexOf(recordIn(call)), 1)
  },
}

export const panelTitle = '一物一码'

export const scannable: Scannable = {
  送检的酒: () => [
    { text: '6900000109018', label: '产品编码', kind: 'bar' },
    { text: 'XM88002109', label: '产品箱码' },
    { text: 'PM66004509', label: '产品瓶码' },
  ],
}

export const samples: Samples = () => [
  { address: '/packagesC/articleCodeList/main' },
  { address: '/packagesC/addArticleCode/main', label: '新增' },
  {
    address: `/packagesC/addArticleCode/main?data=${encodeURIComponent('{"id":1,"type":"view"}')}`,
    label: '查看',
  },
]
