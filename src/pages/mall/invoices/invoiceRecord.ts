import { getFapiaoRecordList } from '@/backend/mall'
import { asUser } from '@/session'

export const mallOrder = 1
export const parkingOrder = 2

export const failed = 2

export const statuses: Record<number, { text: string; color: string }> = {
  0: { text: '申领中', color: 'var(--warn)' },
  1: { text: '已开票', color: 'var(--good)' },
  [failed]: { text: '失败', color: 'var(--danger)' },
}

export const readInvoices = async (curPage: number) => (await asUser(getFapiaoRecordList, { curPage })).list
