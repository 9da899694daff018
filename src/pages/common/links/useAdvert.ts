import { shallowReactive } from 'vue'
import { getAdvPopup } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import type { LinkItem } from '@/backend/records/common/links'
import { ignoreFailed } from '@/backend/reply'
import { stored } from '@/platform/storage'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'

async function hasCome({ imgUrl = '' }: LinkItem) {
  const picture = new Image()
  picture.src = imgUrl
  return picture.decode().then(
    () => true,
    () => false,
  )
}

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
    const adverts = [...(answer?.indexList ?? [])]
    // It opens with its picture: until then it would be an empty box in the way.
    while (adverts[0] && !(await hasCome(adverts[0]))) adverts.shift()
    if (adverts.length) assign(popup, { popupData: adverts, popupFlag: true })
  }

  return { popup, show }
}
