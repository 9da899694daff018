import type { GoodsAttribute, SkuInfo } from '@/backend/records/goods'

const ascending = (ids: number[]) => ids.toSorted((one, other) => one - other).join()
const idsIn = (path?: string) => (path ? path.split(',').map(Number) : [])

/** The first value of each attribute is chosen until the user chooses another. */
export const firstChoice = (attributes?: GoodsAttribute[]) =>
  (attributes ?? []).flatMap(({ attrValList }) => (attrValList ?? []).slice(0, 1).map(({ id }) => id))

/** The variant with exactly the chosen values; of several, the last one. */
export const findVariant = <Sku extends SkuInfo>(variants: Sku[] | undefined, chosen: number[]) =>
  variants?.findLast(({ attrPath }) => ascending(idsIn(attrPath)) === ascending(chosen))
