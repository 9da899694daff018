import { type ShallowRef, watch } from 'vue'
import { useTimers } from '@/composables/useTimers'
import { onLoad, onPullDown, onReachBottom, toast } from '@/host'
import { acceptPrivacy } from '@/pages/common/documents/privacy'
import { getShareScene } from '@/session/sharing'
import type { Framework } from './useFramework'

/** What the mall's home does beyond the other pages of widgets. */
export function useHome(
  { definition, hasMore, showMore }: Framework,
  content: Readonly<ShallowRef<HTMLElement | null>>,
) {
  onLoad(getShareScene)
  onLoad(acceptPrivacy)
  onPullDown(acceptPrivacy)

  let hasToldEnd = false

  function goOn() {
    if (hasMore.value) return showMore()
    if (definition.data && !hasToldEnd) {
      hasToldEnd = true
      toast('已经到底了~')
    }
  }
  onReachBottom(goOn)

  const { after } = useTimers()
  let stopFilling = () => {}

  /** A page shorter than the screen can't be scrolled to its next slice. */
  function fillScreen() {
    stopFilling()
    stopFilling = after(300, () => {
      if (!content.value) return
      // A widget that turns out to be empty leaves less than its placeholder takes.
      if (content.value.querySelector('.skeleton')) return fillScreen()
      if (content.value.offsetHeight - innerHeight >= 50) return
      if (hasMore.value) fillScreen()
      goOn()
    })
  }
  watch(() => definition.data, fillScreen)
}
