/*
 * Supplies the sandbox's entry points to the article pages, their labels telling apart pages that
 * differ only in a parameter.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/pagesArticle/articleDetail?id=1', label: '自己的' },
  { address: '/pagesArticle/articleDetail?id=6', label: '别家门店的' },
  { address: '/pagesArticle/publishArticle?type=2', label: '图文' },
  { address: '/pagesArticle/publishArticle?type=1', label: '视频' },
  { address: '/pagesArticle/previewVideo', from: '/pagesArticle/list', label: '在文章列表里点一段视频' },
]
