/*
 * Gives the operator the two steps that an outlet can't take itself: deciding on a waiting
 * article, and putting an article of any type and status straight into the list. Both change the
 * shared records that the article handlers read.
 */
import { type Controls, chosenIn, isTicked, newId, now, number, refuse, text } from '../../../core'
import { accountIn, demoPhone } from '../../common/people/accounts'
import { articleOf, articles, kinds, reviews } from './records'

export const panelTitle = '文章'

export const controls: Controls = {
  reviewArticle: {
    label: '审核文章',
    about: '总部审核一篇文章；不填编号则是最新一篇待审核的',
    example: { id: '', approved: true },
    run({ params: { id, approved } }) {
      // Only waiting articles can be chosen, so the id of a draft or of one already decided is not
      // found.
      const waiting = articles().filter(({ examined }) => examined === reviews.waiting)
      const article = chosenIn(waiting, id) ?? refuse('没有待审核的文章')
      article.examined = isTicked(approved) ? reviews.approved : reviews.rejected
      return { id: article.id }
    },
  },
  makeArticle: {
    label: '写一篇文章',
    about: '一家门店写了一篇文章。dynamicType：1 视频，2 图文；examined：0 待审核，1 通过，2 未通过，3 草稿',
    example: { phone: demoPhone, title: '今日到货', content: '欢迎到店品尝。', dynamicType: 2, examined: 1 },
    run({ params }) {
      // The defaults apply to missing parameters only and give an approved picture article. The
      // status isn't limited here as it is for authors.
      const { title, content, dynamicType = kinds.pictures, examined = reviews.approved } = params
      const article = articleOf(newId(), accountIn(params).id, {
        title: text(title),
        content: text(content),
        created: now(),
        dynamicType: number(dynamicType),
        examined: number(examined),
      })
      articles().unshift(article)
      return { id: article.id }
    },
  },
}
