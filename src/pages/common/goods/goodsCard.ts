import { queryText, type ShareCard } from '@/host'
import { getters } from '@/session'
import { goodsPath } from './openGoods'

const customer = 3

/** Whoever follows the card comes to the mall's page of these goods, with the user as referrer. */
export function goodsCard(id: string, title = ''): ShareCard {
  const superId = getters.getUserId() || undefined
  return {
    title,
    path: `${goodsPath}?${queryText({ id, superId, roleId: superId && customer })}`,
  }
}
