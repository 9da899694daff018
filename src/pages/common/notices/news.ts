/*
 * Opens the detail page of one news entry by its id.
 */
import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const openNews = (id: Id) => openPage('/pages/InformationDemo/main', { id })
