/*
 * Ties each review state of an article to its tab, its label and the actions that its author may
 * choose. `offerActions` finds the state, lets the user pick one of its offers, and runs the
 * function that `actions` holds under that name.
 */
import type { ArticleInfo } from '@/backend/records/outlet/articles'
import { chooseOne } from '@/components/chooseOne'
import type { Tone } from '@/components/Status.vue'
import { openArticle, openArticleForm, preview, reviews } from './article'

/**
 * The keys are both the words in the menu and the way back to the function, so a renamed key must
 * be renamed in the offers too.
 */
const actions = {
  预览: (article: ArticleInfo) => preview(article, article.id),
  详情: ({ id }: ArticleInfo) => openArticle(id),
  修改: ({ id, dynamicType }: ArticleInfo) => openArticleForm(dynamicType, id),
}

type Offers = (keyof typeof actions)[]

interface ReviewState {
  value: number
  /** On its tab. */
  text: string
  /** On an article. */
  label: string
  tone: Tone
  offers: Offers
}

const editable: Offers = ['预览', '修改']

/** In the order of the list's tabs. */
export const reviewStates: ReviewState[] = [
  { value: reviews.approved, text: '审核通过', label: '通过', tone: 'good', offers: ['预览', '详情'] },
  { value: reviews.waiting, text: '待审核', label: '待审核', tone: 'pending', offers: ['预览'] },
  { value: reviews.rejected, text: '未通过', label: '未通过', tone: 'bad', offers: editable },
  { value: reviews.draft, text: '草稿', label: '草稿', tone: 'closed', offers: editable },
]

export const stateOf = ({ examined }: ArticleInfo) => reviewStates.find(({ value }) => value === examined)

export async function offerActions(article: ArticleInfo) {
  // An article whose state is missing or unknown is treated like a draft and can be edited.
  const offers = stateOf(article)?.offers ?? editable
  const chosen = await chooseOne(offers)
  // Where nothing was chosen, that empty result is returned and no action runs.
  return chosen && actions[chosen](article)
}
