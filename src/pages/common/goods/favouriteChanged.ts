import type { Id } from '@/backend/records/basics'
import type { FavouriteMark } from '@/backend/records/common/favourites'
import { appEvent } from '@/host'

/** A thing has become a favourite or ceased to be one. Every open page that shows its mark follows. */
export const favouriteChanged = appEvent<FavouriteMark & { type: number; id: Id }>()
