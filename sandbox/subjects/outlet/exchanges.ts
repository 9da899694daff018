/*
 * Holds the applications to exchange goods and answers the request for one by its id. The list is
 * exported, so other modules can read or extend it.
 */
import type { ExchangeApplication } from '../../../src/backend/records/exchanges'
import { type Handlers, number, part, refuse } from '../../core'
import { signedIn } from '../people/accounts'

/** The newest comes first. */
export const exchanges = part((): (ExchangeApplication & { id: number; userId: number })[] => [
  {
    ...{ id: 1, userId: 101, typeName: '产品调换', productName: '棠月头曲', quantity: 6, unit: 2 },
    ...{ reason: '本地更认酱香，想换成砚秋匠心酱香', voucherImage: '/oss/static/receipts/1.png' },
  },
])

export const handlers: Handlers = {
  '/damageEA/getDamageEAById.json'(call) {
    // Narrowed to the user's own first, so somebody else's id gets the same refusal as an unknown
    // one.
    const own = exchanges().filter(({ userId }) => userId === signedIn(call).id)
    return {
      damageExchangeApplication: own.find(({ id }) => id === number(call.params.id)) ?? refuse('申请不存在'),
    }
  },
}
