import { fen, number, refuse } from '../../../core'

/** Attributes to choose, each value with its part of the price. */
export type Variants = Record<string, Record<string, number>>

export interface Attribute {
  attrName: string
  attrValList: { id: number; attrValue: string; part: number }[]
}

/** One variant; its price is in fen. */
export interface Sku {
  id: number
  price: number
  stock: number
  attrPath: string
  attrVal: string
}

const attributesOf = (goodsId: number, variants: Variants = {}): Attribute[] =>
  Object.entries(variants).map(([attrName, values], place) => ({
    attrName,
    attrValList: Object.entries(values).map(([attrValue, part], index) => {
      const id = goodsId * 100 + place * 10 + index
      return { id, attrValue, part }
    }),
  }))

/** Every way to choose one value of each attribute. */
const choices = (attributes: Attribute[]) =>
  attributes.reduce<Attribute['attrValList'][]>(
    (paths, { attrValList }) => paths.flatMap(path => attrValList.map(value => [...path, value])),
    [[]],
  )

/** The attributes and variants of a seeded goods; one without attributes has one variant without a name. */
export function variantsOf(
  goods: { id: number; price: number; variants?: Variants },
  stock: (nth: number) => number,
) {
  const keyList = attributesOf(goods.id, goods.variants)
  const skuList = choices(keyList).map((path, nth): Sku => {
    const part = path.reduce((all, value) => all * value.part, 1)
    return {
      id: goods.id * 100 + nth + 1,
      price: fen(part === 1 ? goods.price : Math.round(goods.price * part)),
      stock: stock(nth),
      attrPath: path.map(value => value.id).join(','),
      attrVal: path.map(value => value.attrValue).join('-'),
    }
  })
  return { keyList, skuList }
}

/** The variant with this id, or the first when none is named. */
export const skuIn = ({ skuList }: { skuList: Sku[] }, skuId: unknown) =>
  skuList.find(({ id }) => !number(skuId) || id === number(skuId)) ?? refuse('商品规格不存在')
