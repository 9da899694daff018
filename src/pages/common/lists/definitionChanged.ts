import { Refused } from '@/backend/reply'
import { useTimers } from '@/composables/useTimers'
import { appEvent, type Page, pageBelow, toast, usePage } from '@/host'

const rebuilt = appEvent<Page | undefined>()

/** For a page of widgets: runs when a page that it opened has found that it no longer holds. */
export function onRebuild(run: () => unknown) {
  const page = usePage()
  rebuilt.on(wanted => wanted === page && run())
}

/** Has a page of widgets built anew. */
const rebuild = (page: Page | undefined) => rebuilt.emit(page)

export const isOutdated = (problem: unknown) => problem instanceof Refused && problem.state === 400

/**
 * For a widget's full list. Returns a `catch` handler: where the definition has changed, it says so, goes back, and
 * has the page below rebuilt. Every failure travels on.
 */
export function useLeaveOutdated() {
  const page = usePage()
  const below = pageBelow(page)
  const { after } = useTimers()

  function leave() {
    page.close()
    return rebuild(below)
  }

  return (problem: unknown): never => {
    if (isOutdated(problem)) {
      page.isLeaving = true
      toast('页面已更新，请返回上一页刷新', { mask: true, duration: 2000 })
      after(2000, leave)
    }
    throw problem
  }
}
