import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const goodsPath = '/packagesC/conversionDetail/main'

/** Opens the mall's page of these goods; with `groupFlag` the buyer joins that group. */
export const openGoods = (id: Id, more?: { groupFlag?: string }) => openPage(goodsPath, { id, ...more })
