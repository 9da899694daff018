import type { Query } from '@/host'

/** A scanned goods code brings the goods, who shared them and in which role as one text. */
export function unpackScene(query: Query): Query {
  if (!query.scene) return query
  const [id = '', superId = '', roleId = ''] = query.scene.split('_')
  return { ...query, id, superId, roleId }
}
