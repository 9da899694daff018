/*
 * Opens the page of a group buy; callers may pass a larger record, since just these two fields go
 * into the query.
 */
import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const openGroup = (group: { groupFlag?: string; goodsId?: Id }) =>
  openPage('/packagesG/groupBuyDetail/main', { groupFlag: group.groupFlag, goodsId: group.goodsId })
