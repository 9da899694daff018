import type { GoodsInfo } from '@/backend/records/common/goods'
import { goodsStatus } from '@/backend/records/common/goodsCodes'
import type { GoodsApplication, VariantRow } from '@/backend/records/outlet/ownGoods'
import { labelsIn } from '@/utils/text'
import { withChanges } from '@/utils/withChanges'
import { errandFeeOf } from './goods'

/** An application while it is filled in. */
export interface Draft extends Omit<GoodsApplication, 'goodsLables' | 'authorizationContract'> {
  goodsLables: string[]
  proofs: string[]
}

export const newVariant = (): VariantRow => ({
  attrVal: '',
  price: '',
  underlinedPrice: '',
  code: '',
  conversion: 1,
})

/** Empty, or filled with goods that are applied for again: all that the server told of them goes back to it. */
export const draftOf = (stored?: GoodsInfo): Draft => ({
  name: '',
  catalogId: '',
  catalogName: '',
  stock: 0,
  content: '',
  showType: '3',
  imageContent: [],
  authorizationContractImg: [],
  containErrandExpenses: 0,
  errandExpensesUpperLimit: '',
  ...(stored && { ...stored.goods, ...errandFeeOf(stored) }),
  goodsLables: labelsIn(stored?.goods.goodsLables),
  headImgList: stored?.goodsIndexList?.map(({ imgUrl }) => imgUrl) ?? [],
  skuList: stored?.skuList?.map(row => ({ ...row })) ?? [],
  proofs: [],
})

/** What `mine` has changed since `before`, upon the goods as they are stored `now`. Variants may have come and gone. */
export function renewedDraft(mine: Draft, before: Draft, now: Draft): Draft {
  const skuList = mine.skuList.map(row => {
    const isSame = ({ id }: VariantRow) => id !== undefined && id === row.id
    return withChanges(now.skuList.find(isSame) ?? row, row, before.skuList.find(isSame))
  })
  return { ...withChanges(now, mine, before), skuList }
}

const conversionOf = ({ conversion }: VariantRow) => Number(conversion) || 1

export const applicationOf = ({ proofs, ...draft }: Draft): GoodsApplication => ({
  ...draft,
  goodsLables: draft.goodsLables.join('|'),
  authorizationContract: proofs[0] ?? '',
  skuList: draft.skuList.map(row => ({ ...row, conversion: conversionOf(row) })),
})

/** What the goods page needs to show goods that no server knows yet. */
export const previewOf = ({ name, content, goodsLables, headImgList, skuList, stock }: Draft) => ({
  goodsIndexList: headImgList.map(imgUrl => ({ imgUrl })),
  goods: {
    name,
    content,
    goodsDesc: '',
    goodsLables: goodsLables.join('|'),
    status: goodsStatus.other,
    goodsType: '1',
    price: skuList[0]?.price,
    priceDraw: skuList[0]?.underlinedPrice,
  },
  skuList: skuList.map((row, index) => ({
    id: `2024${index}`,
    attrVal: row.attrVal,
    code: row.code,
    price: row.price,
    priceDraw: row.underlinedPrice,
    stock: Number(stock) / conversionOf(row),
  })),
})
