import type { Id } from '@/backend/records/basics'
import { ignoreFailed } from '@/backend/reply'
import { deliveryAreaFlag, getUserDefAddr } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { onEnter } from '@/host'
import { readAddresses, selectExpressAddress } from '@/pages/common/addresses/address'
import { openAddresses } from '@/pages/common/addresses/openAddresses'
import { asUser } from '@/session'

/** The type of the addresses that are picked on a map. */
const type = 2

/** Where a meal is delivered: to the default address, unless the guest chooses another. */
export function useDoorstep(shopId: Id, isNeeded: () => boolean) {
  let chosenId: number | undefined

  async function readDefault() {
    const { addr } = await asUser(getUserDefAddr, { def: 1, type })
    // An address out of reach is told, and stays: the order is the server's to refuse.
    if (addr) asUser(deliveryAreaFlag, { id: addr.id, shopId }).catch(ignoreFailed)
    return addr
  }

  // In the address book, the chosen address may have been corrected or deleted.
  const readChosen = async () => (await readAddresses({ type, shopId })).find(({ id }) => id === chosenId)

  const address = useLoaded(async () => (chosenId && (await readChosen())) || readDefault(), {
    when: 'asked',
    pullDown: false,
  })

  function startAnew() {
    chosenId = undefined
    return isNeeded() && address.load()
  }

  selectExpressAddress.on(({ predata }) => {
    chosenId = predata.id
    address.set(predata)
  })
  onEnter(() => isNeeded() && address.load())

  return { address, startAnew, choose: () => openAddresses({ type, shopId }) }
}
