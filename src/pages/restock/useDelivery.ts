import { ref } from 'vue'
import { succeeded } from '@/backend/apiClient'
import { addressList } from '@/backend/mall'
import type { AddressInfo } from '@/backend/records'
import { getters } from '@/session'
import { regionOf, selectExpressAddress } from '../addresses/address'

/** Where the order goes: to the default address, unless the user chooses another. */
export function useDelivery() {
  const address = ref<{ id: number; name: string; phone: string; text: string }>()

  const deliverTo = (chosen: AddressInfo, gap = '') => {
    const { id, name, phone, addrDetail } = chosen
    address.value = { id, name, phone, text: regionOf(chosen).join('') + gap + addrDetail }
  }

  async function fetchAddressList() {
    const reply = await addressList({ token: getters.getToken() })
    const list = (succeeded(reply) && reply.data.addrList) || []
    const usual = list.findLast(({ def }) => def === 1) ?? list[0]
    if (usual && !address.value) deliverTo(usual, ' ')
  }

  selectExpressAddress.on(({ predata }) => deliverTo(predata))

  return { address, fetchAddressList }
}
