import type { ArticleInfo } from '@/backend/records/outlet/articles'
import { isVideo } from './article'

/** The height of a cover, in widths of its card. It is known beforehand, so that no card moves when covers come. */
export const coverHeight = (article: ArticleInfo) => (isVideo(article) ? 4 / 3 : 1)

const titleLines = ({ title = '' }: ArticleInfo) => Math.min(2, Math.ceil(title.length / 11))

/** Two columns; each card goes to the one that is shorter so far. */
export function waterfall(articles: ArticleInfo[]) {
  const column = () => ({ height: 0, cards: [] as ArticleInfo[] })
  const left = column()
  const right = column()
  for (const article of articles) {
    const shorter = right.height < left.height ? right : left
    shorter.cards.push(article)
    shorter.height += coverHeight(article) + 0.12 * titleLines(article) + 0.33
  }
  return [left.cards, right.cards]
}
