/** The paging record of a list: what to ask for next, and what the line below the list says. */
export const $getPageQuery = () => ({
  curPage: 1,
  pageSize: 10,
  totalCount: 0,
  loadStatus: 'loadmore' as 'loadmore' | 'loading' | 'nomore',
  loadText: { loadmore: '轻轻上拉', loading: '努力加载中', nomore: '实在没有了' },
})

/** For calls that are told the number of a page only from the second on. */
export const further = (curPage: number) => (curPage > 1 ? { curPage } : {})
