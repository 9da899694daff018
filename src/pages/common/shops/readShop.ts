/*
 * Asks the backend for a shop as the user, and returns its `shop` through `needed`.
 */
import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { getStoreMessage } from '@/backend/restaurants'
import { asUser } from '@/session'

export const readShop = async (id: Id, type?: number) =>
  needed((await asUser(getStoreMessage, { id, type })).shop)
