import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core'
import { inject, onBeforeUnmount, ref, watch } from 'vue'
import { inSight } from './overlay'
import { barHeights, isNative } from './system'

/** How many components in sight are dark at the top. */
const dark = ref(0)

watch(
  () => dark.value > 0,
  isDark =>
    SystemBars.setStyle({
      bar: SystemBarType.StatusBar,
      style: isDark ? SystemBarsStyle.Dark : SystemBarsStyle.Light,
    }),
)

/** Makes clock and battery light while the component is in sight, and `isDark` at its top. */
export function useDarkTop(isDark = () => true) {
  // An older web view ends below the status bar, which stays white.
  if (!isNative || !barHeights().statusBar) return
  let counted = false
  function follow(now: boolean) {
    if (now !== counted) dark.value += now ? 1 : -1
    counted = now
  }
  const isOnTop = inject(inSight, () => true)
  watch(() => isOnTop() && isDark(), follow, { immediate: true })
  onBeforeUnmount(() => follow(false))
}
