/*
 * Loads the first page of a shop's reviews and tells an empty answer from one that has not come.
 */
import { getDiscussList } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { dataOf } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'

/** The latest reviews; a restaurant without any has no `list`. */
export function useReviews(shopId: Id, when: 'asked' | 'show') {
  const reviews = useLoaded(() => dataOf(getDiscussList({ shopId, curPage: 1 })), { when })
  // A function, so that each call looks at the current data.
  return { reviews, hasNone: () => Boolean(reviews.data && !reviews.data.list) }
}

export type Reviews = ReturnType<typeof useReviews>['reviews']
