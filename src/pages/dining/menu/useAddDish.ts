import type { CartChange } from '@/backend/records/common/dishes'
import { useWrite, type Write } from '@/composables/useWrite'
import type { CartCalls } from './calls'
import { type Addition, keyOf, unitsIn } from './cart'

/** How many of a variant the server's cart holds now. */
export const readCount = async (calls: CartCalls, line: Pick<CartChange, 'shopGoodsId' | 'skuId'>) =>
  unitsIn((await calls.read()).goodsInfo, other => keyOf(other) === keyOf(line))

type Endings = Pick<Write<[Addition], unknown, number>, 'doneText' | 'done' | 'failed'>

/** Puts several of a dish into a cart. That adds up, so after no answer it is never sent again unasked. */
export const useAddDish = (calls: CartCalls, endings: Endings) =>
  useWrite<[Addition], unknown, number>({
    ...endings,
    key: keyOf,
    countsTwice: true,
    send: addition => calls.change({ ...addition, flag: 1 }),
    lookUp: addition => readCount(calls, addition),
  })
