import type { ArticleInfo } from '@/backend/records/outlet/articles'
import { chooseFrom, openPage } from '@/host'
import { preview, reviews } from './article'

const actions = {
  预览: (article: ArticleInfo) => preview(article, article.id),
  详情: ({ id }: ArticleInfo) => openPage('/pagesArticle/articleDetail', { id }),
  修改: ({ id, dynamicType }: ArticleInfo) =>
    openPage('/pagesArticle/publishArticle', { type: dynamicType, id }),
}

type Offers = (keyof typeof actions)[]

const editable: Offers = ['预览', '修改']

/** In the order of the list's tabs. */
export const reviewStates: { value: number; text: string; label: string; colour: string; offers: Offers }[] =
  [
    { value: reviews.approved, text: '审核通过', label: '通过', colour: '--good', offers: ['预览', '详情'] },
    { value: reviews.waiting, text: '待审核', label: '待审核', colour: '--link', offers: ['预览'] },
    { value: reviews.rejected, text: '未通过', label: '未通过', colour: '--danger', offers: editable },
    { value: reviews.draft, text: '草稿', label: '草稿', colour: '--warn', offers: editable },
  ]

export const stateOf = ({ examined }: ArticleInfo) =>
  reviewStates.find(({ value }) => value === Number(examined))

export async function offerActions(article: ArticleInfo) {
  const offers = stateOf(article)?.offers ?? editable
  const chosen = offers[(await chooseFrom(offers)) ?? -1]
  return chosen && actions[chosen](article)
}
