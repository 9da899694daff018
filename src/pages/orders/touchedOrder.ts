import { onShow, pageBelow, usePage } from '@/host'

/** A page that shows an order tells the page below it, whose list then reads this order again. */
export function tellPageBelow(id: string | undefined) {
  const page = usePage()
  onShow(() => {
    const below = pageBelow(page)
    if (below) below.data.curOrderId = id
  })
}

/** Runs at each show of a list after a page above it has shown an order. */
export function onOrderTouched(run: (id: string) => unknown) {
  const page = usePage()
  onShow(() => (page.data.curOrderId ? run(String(page.data.curOrderId)) : undefined))
}
