/** The page of widgets that showed last, and the way back to it from the mall list. */
import type { Id } from '@/backend/records/basics'
import type { MallInfo } from '@/backend/records/common/malls'
import { appEvent, openPage, relaunch } from '@/host'
import { confirmChoice } from '@/pages/common/malls/currentMall'
import { store, stored } from '@/platform/storage'

export function rememberFramework(name: string, frameworkId?: Id) {
  store('for', name)
  if (frameworkId) store('lastFrameworkId', frameworkId)
}

/** A mall was chosen on the list that the bar of the page below has opened. */
export const chosenFromBar = appEvent<Id>()

/** The home and the custom page open anew for the chosen mall; the others follow it once the user comes back. */
export function returnToFramework(mall: MallInfo) {
  const name = stored('for')
  chosenFromBar.emit(mall.id)
  if (name === 'index') return relaunch('/pages/index/main')
  if (name === 'custom') return openPage('/packagesE/custom/main', { frameworkId: stored('lastFrameworkId') })
  confirmChoice(mall)
}
