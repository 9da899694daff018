import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const goodsPath = '/packagesC/conversionDetail/main'

/** Opens the mall's page of these goods; with `groupFlag` the buyer joins that group, with `memberGoodsId` they are that gift. */
export const openGoods = (id: Id, more?: { groupFlag?: string; memberGoodsId?: Id }) =>
  openPage(goodsPath, { id, ...more })
