import type { StockRecord } from '@/backend/records/outlet/stock'
import { appEvent } from '@/host'

/** With `status` 1: this record has been submitted. */
export const updateRecordSataus = appEvent<{ id: number | string; status: number }>()

export const isPending = ({ status }: StockRecord) => Number(status) === 1

/** A list holds the first fifty records and no more. */
export const firstPage = { curPage: 1, pageSize: 50 }
