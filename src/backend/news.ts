/** News and notices. */
import { get } from './apiCalls'
import type { FavouriteMark } from './records'

export interface Notice extends FavouriteMark {
  id: number
  title: string
  publisher: string
  publisherImg: string
  content: string
}

export const getSubjectList = get('/subject/getSubjectList.json')
export const getSub = get<{ subject: Notice }>('/subject/getSubject.json')
