import { shallowReactive } from 'vue'
import { getAdvPopup } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import type { LinkItem } from '@/backend/records/common/links'
import { ignoreFailed } from '@/backend/reply'
import { stored } from '@/platform/storage'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'

/** The advert over a page; `popup` is for `AdvPopup`. A page without a `type` has none. */
export function useAdvert(type?: number) {
  const popup = shallowReactive<{ popupData: LinkItem[]; popupFlag: boolean; onClosePopup(): void }>({
    popupData: [],
    popupFlag: false,
    onClosePopup() {
      popup.popupFlag = false
    },
  })

  async function show(marketId: Id) {
    if (!type) return
    const answer = await asUser(getAdvPopup, { type, marketId, newUser: stored('newUser') }).catch(
      ignoreFailed,
    )
    if (answer?.indexList?.length) assign(popup, { popupData: answer.indexList, popupFlag: true })
  }

  return { popup, show }
}
