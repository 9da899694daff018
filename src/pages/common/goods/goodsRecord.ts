/*
 * Reads off a goods record's codes whether it is off the shelf and whether it is posted; a missing
 * `emsType` means not posted.
 */
import type { GoodsRecord } from '@/backend/records/common/goods'
import { goodsKinds, goodsStatus } from '@/backend/records/common/goodsCodes'

export const isOffShelf = ({ status }: GoodsRecord) =>
  status === goodsStatus.offSale || status === goodsStatus.unlisted

export const isPosted = ({ goodsKind, emsType = '' }: GoodsRecord) =>
  goodsKind === goodsKinds.sent && emsType.includes('1')
