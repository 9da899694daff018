import type { OrderInfo } from '@/backend/records/orders'
import { ignoreFailed } from '@/backend/reply'
import type { TabbedRows } from '@/utils/useTabbedList'
import { orderChanged } from './orderChanges'

/** Lets each row of a list follow what becomes of its order. Answers the way to read one row again. */
export function followOrders(list: TabbedRows<OrderInfo, string>, read: (id: number) => Promise<OrderInfo>) {
  const rowOf = (id: number) => list.rows.value.find(row => row.id === id)
  /** The newest reading of each row: an older one that comes after it would turn the row back. */
  const readings = new Map<number, Promise<unknown>>()

  function show(order: OrderInfo) {
    const row = rowOf(order.id)
    if (row) list.renew(order, list.tab.value !== '' && order.status !== row.status)
  }

  async function reread(id: number) {
    if (!rowOf(id)) return
    const reading = read(id).catch(ignoreFailed)
    readings.set(id, reading)
    const order = await reading
    if (order && readings.get(id) === reading) show(order)
  }

  orderChanged.on(({ id, known }) => {
    const row = rowOf(id)
    if (row && known) show({ ...row, ...known })
    return reread(id)
  })

  return reread
}
