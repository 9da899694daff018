/** The paging record of a list: what to ask for next, and what the line below the list says. */
export const $getPageQuery = () => ({
  curPage: 1,
  pageSize: 10,
  totalCount: 0,
  loadStatus: 'loadmore' as 'loadmore' | 'loading' | 'nomore',
  loadText: { loadmore: '轻轻上拉', loading: '努力加载中', nomore: '实在没有了' },
})

/** Returns `curPage` from the second page on; some calls are sent none for the first. */
export const further = (curPage: number) => (curPage > 1 ? { curPage } : {})
