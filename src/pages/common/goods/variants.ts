import type { Id } from '@/backend/records/basics'
import type { GoodsAttribute, SkuInfo } from '@/backend/records/common/goods'
import { inOrder } from '@/utils/ids'

const pathOf = (ids: Id[]) => inOrder(ids).join()

/** The values that a variant's `attrPath` names. */
export const valuesIn = (path = '', attributes: GoodsAttribute[] = []) =>
  attributes
    .flatMap(({ attrValList = [] }) => attrValList.map(({ id }) => id))
    .filter(id => path.split(',').includes(String(id)))

/** The first value of each attribute is chosen until the user chooses another. */
export const firstChoice = (attributes?: GoodsAttribute[]) =>
  (attributes ?? []).flatMap(({ attrValList }) => (attrValList ?? []).slice(0, 1).map(({ id }) => id))

/** The variant with exactly the chosen values; of several, the last one. */
export const findVariant = <Sku extends SkuInfo>(variants: Sku[] | undefined, chosen: number[]) =>
  variants?.findLast(({ attrPath = '' }) => pathOf(attrPath.split(',')) === pathOf(chosen))

/** The choice with this value in place of any other of its attribute. */
export const withValue = (chosen: number[], { attrValList }: GoodsAttribute, id: number) => [
  ...chosen.filter(one => !attrValList.some(value => value.id === one)),
  id,
]

export interface Bounds {
  stock: number
  /** The most that one user may buy, 0 for any number, and how many this one has bought. */
  limit?: number
  bought?: number
}

/** Why so many cannot be had; nothing where they can. */
export function tooMany(quantity: number, { stock, limit, bought = 0 }: Bounds) {
  if (quantity > stock) return '仓库没有那么多商品'
  if (limit && quantity > limit - bought) return `该商品每人限购${limit}件`
}
