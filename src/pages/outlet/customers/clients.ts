import { clientList, getClientById } from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import type { ClientSearch } from '@/backend/records/outlet/clients'
import { needed } from '@/backend/reply'
import { appEvent } from '@/host'
import { asUser } from '@/session'

/** The form has changed the customer with this `id`, or added one. */
export const updateList = appEvent<{ type: 'item'; id: number } | { type: 'list'; id: '' }>()

export const customerPage = '/subShopPages/pages/customerInfor/addCustomer'

export const readClient = async (id: Id) => needed((await asUser(getClientById, { id })).client)

/** The ids of the customers who go by this name and number. */
export async function namesakes({ name = '', phone = '' }: ClientSearch) {
  const { page } = await asUser(clientList, { name, phone, curPage: 1, pageSize: 100 })
  return page?.dataList?.map(({ id }) => id) ?? []
}
