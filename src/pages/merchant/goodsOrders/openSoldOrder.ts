import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

const path = '/packagesC/supplyStoreHandling/main'

/** Opens an order of goods for its supplier to look at. */
export const openSoldOrder = (id: Id) => openPage(path, { id, isNo_HeXiao: true })

/** Opens it with the button that verifies it. */
export const openToVerify = (id: Id) => openPage(path, { id })
