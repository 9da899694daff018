import { at, type Samples, sum } from '../../../core'
import { customerPhone } from '../../common/people/accounts'
import { reviewsOf } from './reviews'

const goodsId = 501

export const samples: Samples = () => {
  const reviews = reviewsOf(goodsId)
  const averageScore = Math.round(sum(reviews, review => review.averageScore) / reviews.length)
  return [
    '/packagesF/supplierToEvaluate/main?orderId=2007',
    `/packagesF/supplierGoodsEvaluateList/main?goodsId=${goodsId}&averageScore=${averageScore}`,
    `/packagesF/supplierGoodsEvaluateDetail/main?id=${at(reviews, -1).id}`,
  ].map(address => ({ address, phone: customerPhone }))
}
