import { type Handlers, page, type Samples } from '../../../core'
import { directoryOf } from '../../common/malls/directory'
import { customerPhone } from '../../common/people/accounts'

const busiestMall = 54

/** What its shops sell, so that every word finds one. */
const hotWords = () => [
  ...new Set(directoryOf(busiestMall).flatMap(({ mainGoods }) => mainGoods.split('、'))),
]

export const handlers: Handlers = {
  '/keyword/getHotKeyWordList.json': ({ params }) => ({ hotWordList: page(hotWords(), params).dataList }),
  /** The server keeps no history of shop searches, so the page shows its own. */
  '/keyword/getSearchHistoryList.json': () => ({ keyWordList: null }),
}

export const samples: Samples = () => [
  { address: `/packagesD/searchGroom/main?id=${busiestMall}`, phone: customerPhone },
]
