/** The calls of an author, which carry the token of the user's record in place of the session's. */
import { addDynamic, getDynamic, getDynamicPage, updateDynamic } from '@/backend/articles'
import type { Id } from '@/backend/records/basics'
import type { SentArticle } from '@/backend/records/outlet/articles'
import { dataOf, needed } from '@/backend/reply'
import { getters } from '@/session'

export const pageSize = 20

/**
 * Worked out anew for each call, so a change of user is followed. An empty token in the record
 * also falls back to the session's.
 */
const token = () => getters.getUserInfo().accessToken || getters.getToken()

/**
 * An empty `examined` asks for articles in every state; 0 cannot serve for that, as it means
 * waiting for review.
 */
export async function readOwnPage(curPage: number, examined: number | '') {
  const asked = { curPage, pageSize, loadStatus: '', userId: getters.getUserInfo().id, examined }
  const { dynamicPage } = await dataOf(getDynamicPage({ ...asked, token: token() }))
  const { dataList: rows = [], totalCount: total } = needed(dynamicPage)
  return { rows, total }
}

export const readOwn = async (id: Id) => needed((await dataOf(getDynamic({ id, token: token() }))).dynamic)

/**
 * The `id` decides: a record that has one is updated, and one without is added as new.
 */
export const saveOwn = (record: SentArticle) =>
  dataOf((record.id ? updateDynamic : addDynamic)({ ...record, token: token() }))
