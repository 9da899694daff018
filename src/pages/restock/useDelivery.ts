import { ref } from 'vue'
import { succeeded } from '@/backend/apiClient'
import { addressList } from '@/backend/mall'
import type { AddressInfo } from '@/backend/records/addresses'
import { onShow } from '@/host'
import { getters } from '@/session'
import { latest } from '@/utils/latest'
import { regionOf, selectExpressAddress } from '../addresses/address'

/** Where the order goes: to the default address, unless the user chooses another. */
export function useDelivery() {
  const address = ref<{ id: number; name: string; phone: string; text: string }>()

  const deliverTo = (chosen: AddressInfo, gap = '') => {
    const { id, name, phone, addrDetail } = chosen
    address.value = { id, name, phone, text: regionOf(chosen).join('') + gap + addrDetail }
  }

  /** In the address book, the present address may have been corrected or deleted. */
  const fetchAddressList = latest(
    () => addressList({ token: getters.getToken() }),
    reply => {
      if (!succeeded(reply)) return
      const list = reply.data.addrList ?? []
      const present = list.find(({ id }) => id === address.value?.id)
      const usual = list.findLast(({ def }) => def === 1) ?? list[0]
      if (present) deliverTo(present)
      else if (usual) deliverTo(usual, ' ')
      else address.value = undefined
    },
  )

  onShow(fetchAddressList)
  selectExpressAddress.on(({ predata }) => deliverTo(predata))

  return address
}
