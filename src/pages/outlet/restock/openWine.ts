import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

const path = '/subShopPages/pages/productDetails/index'

/** Opens goods that the outlet can order from the chain. */
export const openWine = (id: Id) => openPage(path, { id })

/** Opens the same page for the outlet's own goods. */
export const openOwnGoods = (id: Id) => openPage(path, { id, type: 1 })

/** Opens it for the draft in storage `goods_preview_data`. */
export const openGoodsPreview = () => openPage(path, { id: '', type: 2 })
