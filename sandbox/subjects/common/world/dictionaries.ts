/*
 * Serves short option lists by code, with an empty list for an unknown code.
 */
import { type Handlers, text } from '../../../core'

/**
 * Values are positions, so 瓶 is "2" in goods_unit. A new item belongs at the end, or the values
 * after it shift.
 */
const dictionaries = new Map([
  ['goods_unit', ['箱', '瓶']],
  ['marketing_support_place', ['遵义', '井冈山', '延安', '嘉兴南湖']],
  ['marketing_support_product', ['砚秋匠心酱香', '棠月头曲', '知夏赤霞珠干红']],
])

/** The values of a dictionary count from "1". */
export const dictionary = (dictCode: unknown) =>
  (dictionaries.get(text(dictCode)) ?? []).map((itemText, index) => ({ itemValue: `${index + 1}`, itemText }))

export const handlers: Handlers = {
  '/sys/selectDictItemList.json': ({ params }) => ({ list: dictionary(params.dictCode) }),
}
