/**
 * Describes as data how records are laid out: a column gives a title, the key of its value and,
 * where plain text will not do, the way to show it. `detailColumns` groups columns by kind of
 * record, and `supportColumns` does so for trips and tastings. The keys of `detailColumns` also
 * form the type that the readers in `records.ts` are checked against, so a new kind there needs a
 * reader as well.
 */
export interface DetailColumn {
  title: string
  valueKey: string
  /** `imgArr` holds the addresses of pictures, joined with ",". */
  type?: 'imgArr' | 'day' | 'money' | 'status'
  /** Left out where the record has nothing for it. */
  optional?: boolean
}

const column = (title: string, valueKey: string, type?: DetailColumn['type']): DetailColumn => ({
  title,
  valueKey,
  type,
})

/**
 * Left without a type annotation, because a general one such as `Record<string, DetailColumn[]>`
 * would lose the exact keys that `RecordKind` is made from.
 */
export const detailColumns = {
  giftBag: [
    column('发货时间', 'postDate'),
    column('发货数量', 'stock'),
    column('订单号', 'orderNum'),
    column('物流单号', 'logisticsNo'),
    column('物流公司', 'logisticsCompany'),
    column('状态', 'status', 'status'),
  ],
  replenishment: [
    column('时间', 'createTime', 'day'),
    column('数量', 'balance'),
    column('类型', 'typeName'),
    column('单号', 'oddNumbers'),
  ],
  redTravel: [
    column('时间', 'applicationTime', 'day'),
    column('人数', 'numberOfPeople'),
    column('地点', 'location'),
    column('状态', 'statusName', 'status'),
    column('金额', 'amount', 'money'),
  ],
  subsidy: [
    column('类型', 'typeName'),
    column('状态', 'statusName', 'status'),
    column('金额', 'amount', 'money'),
    column('装修图片', 'documentation', 'imgArr'),
    column('发票', 'invoice', 'imgArr'),
  ],
  exchange: [
    column('类型', 'typeName'),
    column('相关订单号', 'orderNumber'),
    column('产品', 'productName'),
    column('数量', 'quantity'),
    column('单位', 'unitName'),
    column('原因', 'reason'),
    column('凭证图片', 'voucherImage', 'imgArr'),
  ],
}

/**
 * Both kinds keep their size in `numberOfPeople`, which is titled as people for a trip and as
 * tables for a tasting.
 */
export const supportColumns = {
  trip: [
    column('审核状态', 'statusName', 'status'),
    column('场次', 'dictionaryText'),
    column('人数', 'numberOfPeople'),
  ],
  tasting: [
    column('审核状态', 'statusName', 'status'),
    column('时间', 'applicationTime', 'day'),
    column('地点', 'location'),
    column('桌数', 'numberOfPeople'),
    column('品鉴内容', 'dictionaryText'),
    { ...column('核销照片', 'imgUrl', 'imgArr'), optional: true },
  ],
}
