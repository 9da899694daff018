import { replacePage, stack, type Values } from '@/host'

/**
 * Shows a section of the console in place of the current page. The same section below makes way too: staff who come
 * back to it after every order would pile it up all day.
 */
export function showSection(address: string, query: Values) {
  replacePage(address, query)
  const [below, shown] = stack.value.slice(-2)
  if (below?.row.path === shown?.row.path) below?.close()
}
