import { appEvent } from '@/host'

/** Another page has put something into the shop's cart, or may have. */
export const cartChanged = appEvent()
