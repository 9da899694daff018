/*
 * Builds addresses of the review pages for the customer's phone. The average and the review's id
 * are computed from the reviews of goods 501 at each call, so they follow the ledger.
 */
import { at, type Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'
import { averageOf, reviewsOf } from './reviews'

const goodsId = 501

export const samples: Samples = () => {
  const reviews = reviewsOf(goodsId)
  return [
    '/packagesF/supplierToEvaluate/main?orderId=2007',
    `/packagesF/supplierGoodsEvaluateList/main?goodsId=${goodsId}&averageScore=${averageOf(reviews)}`,
    `/packagesF/supplierGoodsEvaluateDetail/main?id=${at(reviews, -1).id}`,
  ].map(address => ({ address, phone: customerPhone }))
}
