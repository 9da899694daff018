import type { Id } from '@/backend/records/basics'
import type { OrderInfo } from '@/backend/records/common/orders'
import { ignoreFailed } from '@/backend/reply'
import type { TabbedRows } from '@/composables/useTabbedList'
import { isSameId } from '@/utils/ids'
import { orderChanged } from './orderChanges'

/** Changes single rows of a list, which so keeps its place. `all` is the tab that holds every status. */
export function orderRows<Tab>(
  list: TabbedRows<OrderInfo, Tab>,
  all: Tab,
  read: (row: OrderInfo) => Promise<OrderInfo | undefined>,
) {
  const rowOf = (id: Id) => list.rows.value.find(row => isSameId(row.id, id))
  /** Of each row, what was learnt or asked last: a reading that began before it would turn the row back. */
  const newest = new Map<string, unknown>()

  function show(order: OrderInfo) {
    const row = rowOf(order.id)
    if (row) list.renew(order, list.tab.value !== all && order.status !== row.status)
  }

  /** Shows what is known at once. Returns a function that tells whether no newer change has come. */
  function learn(id: Id, known: Partial<OrderInfo>) {
    const row = rowOf(id)
    if (row) show({ ...row, ...known })
    newest.set(String(id), known)
    return () => newest.get(String(id)) === known
  }

  async function reread(id: Id) {
    const row = rowOf(id)
    if (!row) return
    const reading = read(row).catch(ignoreFailed)
    newest.set(String(id), reading)
    const order = await reading
    if (order && newest.get(String(id)) === reading) show(order)
  }

  return { learn, reread }
}

/** Lets each row of a list follow what becomes of its order. Returns a function that reloads one row. */
export function followOrders(list: TabbedRows<OrderInfo, string>, read: (id: number) => Promise<OrderInfo>) {
  const { learn, reread } = orderRows(list, '', ({ id }) => read(id))

  orderChanged.on(({ id, known }) => {
    if (known) learn(id, known)
    return reread(id)
  })

  return reread
}
