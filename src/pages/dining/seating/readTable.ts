import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { getTableInfoById } from '@/backend/tableService'
import { asUser } from '@/session'

/** Fails where the reply does not tell whether the table is free. */
export async function readTable(id: Id) {
  const table = await asUser(getTableInfoById, { id })
  needed(table.status)
  return table
}
