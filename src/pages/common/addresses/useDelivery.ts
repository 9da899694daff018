import { computed, ref, watch } from 'vue'
import { useLoaded } from '@/composables/useLoaded'
import { toast } from '@/host'
import { readAddresses, regionOf, selectExpressAddress } from './address'

export type Delivery = ReturnType<typeof useDelivery>

/** Where the order goes: to the default address, unless the user chooses another. */
export function useDelivery() {
  // In the address book, the present address may have been corrected or deleted.
  const book = useLoaded(readAddresses, { when: 'show' })
  const chosenId = ref<number>()

  const address = computed(() => {
    const list = book.data ?? []
    const chosen = list.find(({ id }) => id === chosenId.value)
    const found = chosen ?? list.findLast(({ def }) => def === 1) ?? list[0]
    if (!found) return
    const { id, name, phone, addrDetail } = found
    return { id, name, phone, text: [regionOf(found).join(''), addrDetail].join(chosen ? '' : ' ') }
  })

  selectExpressAddress.on(({ predata }) => {
    chosenId.value = predata.id
    book.set([predata])
  })

  watch(
    () => book.data,
    list => {
      if (!chosenId.value || !list || list.some(({ id }) => id === chosenId.value)) return
      chosenId.value = undefined
      toast('所选地址已被删除，请核对收货地址')
    },
  )

  return { book, address }
}
