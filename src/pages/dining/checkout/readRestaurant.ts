import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { getStoreMessage } from '@/backend/restaurants'
import { asUser } from '@/session'

export const readRestaurant = async (id: Id) => needed((await asUser(getStoreMessage, { id })).shop)
