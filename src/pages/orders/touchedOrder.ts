import { appEvent, onShow } from '@/host'

const orderShown = appEvent<string | undefined>()

/** A page that shows an order tells the lists below it, which then read this order again. */
export const tellPageBelow = (id: string | undefined) => onShow(() => orderShown.emit(id))

/** Runs when a list shows again after a page above it has shown an order. */
export function onOrderTouched(run: (id: string) => unknown) {
  let curOrderId: string | undefined
  orderShown.on(id => {
    curOrderId = id
  })
  onShow(() => {
    const id = curOrderId
    curOrderId = undefined
    return id && run(id)
  })
}
