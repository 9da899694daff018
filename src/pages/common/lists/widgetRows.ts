/** The ways in which a full list reads what its widget holds, each for the `read` of `FullList`. */
import type { Asks } from '@/backend/calls'
import { getCatalogDetail, getTemplate, pageFrameworkList } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import type { ListedRow, TemplateRow } from '@/backend/records/common/widgets'
import { dataOf, needed } from '@/backend/reply'
import type { Query } from '@/host'
import { asUser } from '@/session'
import { rowsAs } from './rowsAs'

/** A page of what the server lists for the widget `id`. */
export async function widgetPage<Row extends ListedRow>(
  { id, marketId }: Query,
  curPage: number,
  more?: Partial<Asks<'/framework/pageFrameworkList.json'>>,
) {
  const wanted = { templateId: id, marketId, pageFlag: true, curPage, count: 0, ...more }
  const { dataList, title } = await asUser(pageFrameworkList, wanted)
  return { rows: rowsAs<Row>(dataList), title }
}

/** The same for a list that the link to it names, whatever the widget is called. */
export async function untitledPage<Row extends ListedRow>(...asked: Parameters<typeof widgetPage>) {
  const { rows } = await widgetPage<Row>(...asked)
  return { rows }
}

/** A page of the category widget's tab `curId`. */
export async function tabPage<Row extends ListedRow>(query: Query, curPage: number, token?: string) {
  const { curId: id, mainId, childType, marketId } = query
  const wanted = { id, mainId, childType, marketId, pageFlag: true, curPage, pageSize: 10, count: 0 }
  const { result } = await dataOf(getCatalogDetail({ ...wanted, token }))
  return { rows: rowsAs<Row>(result?.dataList) }
}

/** All that the operator has put into the widget itself. */
export async function wholeTemplate<Row extends TemplateRow>(templateId?: Id, marketId?: Id) {
  const { array, title } = needed((await dataOf(getTemplate({ templateId, marketId }))).template)
  return { rows: rowsAs<Row>(array), title }
}
