/*
 * Reads the user's invoice records page by page and gives names and looks to the numbers used for
 * order kinds and statuses.
 */
import { getFapiaoRecordList } from '@/backend/mall'
import type { StatusLook } from '@/components/Status.vue'
import { asUser } from '@/session'

export const mallOrder = 1
export const parkingOrder = 2

export const failed = 2

/**
 * Only 0, 1 and 2 have a look; another status yields undefined, although the type doesn't say so.
 */
export const statuses: Record<number, StatusLook> = {
  0: { text: '申领中', tone: 'pending' },
  1: { text: '已开票', tone: 'good' },
  [failed]: { text: '失败', tone: 'bad' },
}

export const readInvoices = async (curPage: number) => (await asUser(getFapiaoRecordList, { curPage })).list
