import type { MealActivity } from '@/backend/records/dining/checkout'
import type { Query } from '@/host'
import { mealActivities } from '@/pages/common/meals/openMealCheckout'
import { stored } from '@/platform/storage'

/** The one dish that a group buy or a prize has left in storage. */
export const storedDish = () => JSON.stringify([stored('goodsList')])

/** What the checkout was opened for; nothing for the restaurant's cart. */
export function activityIn(query: Query): MealActivity | undefined {
  const { activityFlag, activeityId, groupFlag, teamPayFlag, isMeal } = query
  const oneDish = { activityFlag, activityId: activeityId, goodsList: storedDish() }
  if (groupFlag || Number(activityFlag) === mealActivities.prize)
    return { ...oneDish, groupFlag: groupFlag ?? '' }
  if (teamPayFlag === 'true') return oneDish
  if (isMeal !== 'true') return undefined
  return {
    activityFlag: mealActivities.setMeal,
    activityId: stored('setId'),
    goodsList: JSON.stringify(stored('sureList')),
  }
}
