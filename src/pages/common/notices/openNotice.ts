/*
 * Opens the detail page of one notice by its id.
 */
import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const openNotice = (id: Id) => openPage('/pages/InformationDemo/main', { id })
