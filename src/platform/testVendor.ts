import { overlay } from './overlay'
import type { Position } from './position'
import { control } from './sandboxControl'
import type { Vendor } from './vendor'

/** On request the sheet is another app, which answers, never answers, or reports a failure. */
type Manner = 'away' | 'silent' | 'fails'

function showAsHidden(isHidden: boolean) {
  if (isHidden) Object.defineProperty(document, 'hidden', { value: true, configurable: true })
  else Reflect.deleteProperty(document, 'hidden')
  document.dispatchEvent(new Event('visibilitychange'))
}

/** Stands in for the vendors while a deployment has none: works with the sandbox, and moves no money. */
const testVendor: Vendor = {
  async pay({ package: packageVal }) {
    const { default: TestPayment } = await import('./TestPayment.vue')
    const { amount, manner } = await control<{ amount: number; manner?: Manner }>('paymentAmount', {
      packageVal,
    })
    if (manner) showAsHidden(true)
    try {
      const confirmed = await overlay<boolean>(TestPayment, { amount })
      if (confirmed) await control('settlePayment', { packageVal })
      if (manner === 'fails') throw new Error('the payment sheet has failed')
      return manner === 'silent' ? new Promise(() => {}) : Boolean(confirmed)
    } finally {
      if (manner) showAsHidden(false)
    }
  },
  async findPlaces(keyword, near) {
    const { list } = await control<{ list: Awaited<ReturnType<Vendor['findPlaces']>> }>('places', {
      keyword,
      ...near,
    })
    return list
  },
  placeAt: position => control('placeAt', position),
  position: async () => (await control<{ position?: Position }>('phonePosition', {})).position,
  pushClientId: async () => 'test-phone',
}

export default testVendor
