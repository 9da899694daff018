import type { Id } from '@/backend/records/basics'
import { appEvent } from '@/host'

/** The category picker's choice; an empty `catalogId` takes it back. */
export const selectClass = appEvent<{ needRefresh: 1; catalogId: Id }>()
