interface Column {
  head: string
  sign: '￥' | ''
  /** The figure's name in a day's row, and among the totals. */
  field?: string
  total?: string
}

const amount = (field: string, total = field): Column => ({ head: '金额', sign: '', field, total })
const borne = (field: string, total: string): Column => ({ head: '商家承担', sign: '￥', field, total })

const columns = [
  amount('commissionCheckingPrice'),
  amount('commissionCheckedPrice'),
  amount('serviceCheckingPrice'),
  amount('serviceCheckedPrice'),
  borne('cuponCheckingPrice2', 'cuponCheckingPrice'),
  amount('cuponCheckedPrice2', 'cuponCheckedPrice'),
  borne('cuponCheckedPrice1', 'cuponCheckedPrice'),
  amount('allInPrice'),
]

/** An unknown figure has a head, but no amounts. */
export const columnOf = (vType?: string): Column =>
  columns.find(({ field }) => field === vType) ?? { head: '金额', sign: '' }
