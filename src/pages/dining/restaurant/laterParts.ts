/*
 * Wraps four components in `laterPart`, each with a dynamic import that runs only when its loader
 * is called.
 */
import { laterPart } from '@/components/laterPart'

export const BindPhone = laterPart(() => import('@/pages/common/signIn/BindPhone.vue'))
export const RichText = laterPart(() => import('@/components/RichText.vue'))
export const ShopReviews = laterPart(() => import('./ShopReviews.vue'))
export const TakeOutMenu = laterPart(() => import('./TakeOutMenu.vue'))
