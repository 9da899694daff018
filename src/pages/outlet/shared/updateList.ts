import { appEvent } from '@/host'

/** A form has saved something, and tells the list below it: which customer, or nothing more for an article. */
export const updateList = appEvent<{ type: 'item'; id: number } | { type: 'list'; id: '' } | undefined>()
