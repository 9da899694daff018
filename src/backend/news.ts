/** News and notices. */
import { get } from './apiCalls'

export const getSubjectList = get('/subject/getSubjectList.json')
/**
 * Takes its parameter and answer types from its own path.
 */
export const getSub = get('/subject/getSubject.json')
