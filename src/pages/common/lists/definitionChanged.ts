import { Refused } from '@/backend/reply'
import { useTimers } from '@/composables/useTimers'
import { appEvent, type Page, pageBelow, toast, usePage } from '@/host'

const definitionChanged = appEvent<Page | undefined>()

/** For a page of widgets: runs when a list that it opened has found its definition out of date. */
export function onDefinitionChanged(run: () => unknown) {
  const page = usePage()
  definitionChanged.on(below => below === page && run())
}

export const isOutdated = (problem: unknown) =>
  problem instanceof Refused && Number(problem.reply?.state) === 400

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
    return definitionChanged.emit(below)
  }

  return (problem: unknown): never => {
    if (isOutdated(problem)) {
      toast('页面已更新，请返回上一页刷新', { mask: true, duration: 2000 })
      after(2000, leave)
    }
    throw problem
  }
}
