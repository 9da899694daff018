/*
 * Tells whether goods are posted, which takes both the right kind and a fitting `emsType`.
 */
import type { GoodsRecord } from '@/backend/records/common/goods'
import { goodsKinds } from '@/backend/records/common/goodsCodes'

export const isPosted = ({ goodsKind, emsType = '' }: GoodsRecord) =>
  goodsKind === goodsKinds.posted && emsType.includes('1')
