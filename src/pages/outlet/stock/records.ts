import type { Id, Page } from '@/backend/records/basics'
import type { StockRecord } from '@/backend/records/outlet/stock'
import { appEvent } from '@/host'

/** With `status` 1: this record has been submitted. */
export const updateRecordSataus = appEvent<{ id: number | string; status: number }>()

export const isPending = ({ status }: StockRecord) => Number(status) === 1

/** A list holds the first fifty records and no more. */
export const firstPage = { curPage: 1, pageSize: 50 }

/** How the records of stock-in, or those of stock-out, are read. */
export interface Book<Stored> {
  read(id: Id): Promise<Stored | undefined>
  list(filter?: { status: string }): Promise<{ page?: Page<StockRecord> }>
  codesIn(record: Stored): string[]
}

/** The cases in all records that can still be changed. */
export async function savedCodes<Stored>({ read, list, codesIn }: Book<Stored>) {
  const pending = (await list({ status: '1' })).page?.dataList ?? []
  const records = await Promise.all(pending.map(({ id }) => read(id)))
  return records.flatMap(record => (record ? codesIn(record) : []))
}
