/** Reads what widgets show. */
import { getTemplate, pageFrameworkList } from '@/backend/mall'
import type { ListedRow, TemplateRow } from '@/backend/records/common/widgets'
import { Refused } from '@/backend/reply'
import { toast } from '@/host'
import { isOutdated } from '@/pages/common/lists/definitionChanged'
import { rowsAs } from '@/pages/common/lists/rowsAs'
import { asUser } from '@/session'
import type { PlacedItem, Widget } from './widget'

/** The server's definition is no longer the one that the page was built from. */
export class DefinitionChanged extends Refused {}

export function noticeChange(problem: unknown): never {
  if (!isOutdated(problem)) throw problem
  const msg = '页面已发生改变，请下拉刷新页面'
  toast(msg)
  throw new DefinitionChanged({ msg })
}

/** A `count` of 0 shows all. */
export const hasMore = ({ count = 0 }: Pick<PlacedItem, 'count'>, totalCount = 0) =>
  count > 0 && count < totalCount

export async function askForRows<Row extends ListedRow>(
  { id, marketId, count = 0 }: Omit<PlacedItem, 'array'>,
  more?: object,
) {
  const asked = { marketId, templateId: id, pageFlag: false, curPage: 1, count, ...more }
  const { dataList, data, totalCount } = await asUser(pageFrameworkList, asked).catch(noticeChange)
  return { rows: rowsAs<Row>(dataList?.length ? dataList : data), data: rowsAs<Row>(data), totalCount }
}

/** The first rows of the widget's list. */
export async function firstRows<Row extends ListedRow>(
  item: Omit<PlacedItem, 'array'>,
  more?: object,
): Promise<Widget<Row>> {
  const { rows: array, totalCount } = await askForRows<Row>(item, more)
  return { ...item, array, moreFlag: array.length > 0 && hasMore(item, totalCount) }
}

/** The rows that the operator has put into the widget itself. */
export async function templateRows<Row extends TemplateRow>(item: PlacedItem): Promise<Widget<Row>> {
  const { template } = await asUser(getTemplate, { templateId: item.id, marketId: item.marketId }).catch(
    noticeChange,
  )
  return { ...item, array: rowsAs<Row>(template?.array) }
}

/** The rows that came with the definition. */
export const givenRows = async <Row extends TemplateRow>(item: PlacedItem): Promise<Widget<Row>> => ({
  ...item,
  array: rowsAs<Row>(item.array),
})
