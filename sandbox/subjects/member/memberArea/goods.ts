/*
 * Serves the featured goods, narrowed by a keyword and page by page, and lists sample pages for
 * members.
 */
import { type Handlers, page, type Samples, text } from '../../../core'
import { customerPhone as phone } from '../../common/people/accounts'
import { goodsOfMall, goodsRow, isFeatured } from '../../mall/goods/goodsRows'

export const handlers: Handlers = {
  '/framework/getMembersList.json'({ params }) {
    // An empty keyword is contained in every name, so it filters nothing out.
    const found = goodsOfMall(undefined)
      .filter(isFeatured)
      .filter(({ name }) => name.includes(text(params.goodsKeyword).trim()))
    return { goodsList: page(found, params).dataList.map(goodsRow) }
  },
}

export const samples: Samples = () => [
  { address: '/packagesD/mamberArea/main', phone },
  { address: '/packagesD/memberInfoMore/main?for=vip', phone, label: '会员精选' },
  { address: '/packagesD/memberInfoMore/main?for=information', phone, label: '会员资讯' },
]
