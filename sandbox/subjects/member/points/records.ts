/*
 * Serves the signed-in user's point movements page by page, all of them or only one direction.
 */
import { type Handlers, moment, page, type Samples, text } from '../../../core'
import { customerPhone, signedIn } from '../../common/people/accounts'
import { amountIn, movementsOf } from '../../common/people/wallet'

export const handlers: Handlers = {
  '/point/getJifenRecordList.json'(call) {
    const flag = text(call.params.flag)
    // An empty flag keeps everything, '1' keeps amounts above zero, and any other value keeps the
    // rest: '2' would drop 200 and keep -50.
    const records = movementsOf(signedIn(call).id, 'points')
      .filter(({ amount }) => !flag || amount > 0 === (flag === '1'))
      .map(({ typeName, amount, createTime }) => ({
        typeName,
        jifen: amount,
        remaining: amount,
        createTime: moment(createTime),
      }))
    return { jifenRecordList: page(records, call.params).dataList }
  },
}

export const samples: Samples = () => [
  { address: `/pages/integral/main?userJifen=${amountIn(121, 'points')}`, phone: customerPhone },
]
