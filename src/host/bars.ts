import { barHeights } from '@/platform/system'

const bars = () => {
  const { statusBar, navigationBar } = barHeights()
  return { stateBarHeight: statusBar, navigationbar: navigationBar }
}

export const getNavBarHeight = async () => bars()

/** The bars of a page that draws its own, and the width of the window. */
export const customHeight = () => ({ ...bars(), height: document.body.clientWidth || innerWidth })
