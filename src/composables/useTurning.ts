import { onBeforeUnmount, onMounted, type ShallowRef } from 'vue'
import { topPage, usePage } from '@/host'
import { useTimers } from './useTimers'

/** Runs `turn` every few seconds, but only while the element is on screen. */
export function useTurning(element: Readonly<ShallowRef<Element | null>>, turn: () => unknown, pause = 5000) {
  const page = usePage()
  let isInSight = false
  const watcher = new IntersectionObserver(changes => {
    isInSight = Boolean(changes.at(-1)?.isIntersecting)
  })
  onMounted(() => element.value && watcher.observe(element.value))
  onBeforeUnmount(() => watcher.disconnect())
  useTimers().every(pause, () => isInSight && topPage.value === page && turn())
}
