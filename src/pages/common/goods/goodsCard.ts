import { queryText, type ShareCard } from '@/host'
import { referral } from '@/pages/common/links/referral'
import { goodsPath } from './openGoods'

/** Whoever follows the card comes to the mall's page of these goods, with the user as referrer. */
export function goodsCard(id: string, title = ''): ShareCard {
  return {
    title,
    path: `${goodsPath}?${queryText({ id, ...referral() })}`,
  }
}
