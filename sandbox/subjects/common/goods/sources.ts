import type { GoodsInfo } from '../../../../src/backend/records/common/goods'
import { type Call, type Handlers, number, refuse, type Sent } from '../../../core'

/** Answers for the goods that a subject knows, and with nothing for all others. */
type Source = (id: number, call: Call) => Sent<GoodsInfo> | undefined

const sources: Source[] = []

/** Called once by each subject that has goods. */
export const knowsGoods = (source: Source) => sources.push(source)

export const goodsInfo = (id: number, call: Call) => sources.map(source => source(id, call)).find(Boolean)

export const handlers: Handlers = {
  '/goods/getGoods.json': call => goodsInfo(number(call.params.id), call) ?? refuse('商品不存在'),
}
