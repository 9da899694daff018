/*
 * Wraps three components in dynamic imports, so each is fetched when its loader first runs.
 */
import { laterPart } from '@/components/laterPart'

export const GoodsTabs = laterPart(() => import('@/pages/common/goods/GoodsTabs.vue'))
export const OpenGroups = laterPart(() => import('@/pages/common/groupBuys/OpenGroups.vue'))
export const PurchaseSheet = laterPart(() => import('./PurchaseSheet.vue'))
