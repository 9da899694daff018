import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const goodsPath = '/packagesC/conversionDetail/main'

interface Terms {
  /** The buyer joins this group. */
  groupFlag?: string
  /** They are this member's gift, or this prize. */
  memberGoodsId?: Id
  winningId?: Id
}

/** Opens the mall's page of these goods. */
export const openGoods = (id: Id, more?: Terms) => openPage(goodsPath, { id, ...more })
