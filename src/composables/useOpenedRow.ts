import { onShow } from '@/host'

/** Reads the row that the user has last opened again when the list shows: it may have changed by then. Returns what notes that row. */
export function useOpenedRow(reread: (id: number) => unknown) {
  let opened: number | undefined

  onShow(() => {
    if (opened) reread(opened)
    opened = undefined
  })

  return ({ id }: { id: number }) => {
    opened = id
  }
}
