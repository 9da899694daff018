import type { Id } from '@/backend/records/basics'

export const isSameId = (one?: Id, other?: Id) => String(one) === String(other)

/** From the lowest to the highest. */
export const inOrder = <Given extends Id>(ids: Given[]) =>
  ids.toSorted((one, other) => String(one).localeCompare(String(other), 'en', { numeric: true }))

/** Later records have higher ids. Nothing where there are none. */
export const newestId = <Given extends Id>(ids: Given[]) => inOrder(ids).at(-1)
