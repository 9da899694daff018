/*
 * Derives the phase of a group buy and the seconds left, for it and for its groups, from one
 * ticking `now`. Each new `readAt` resets that clock, and the computed values follow.
 */
import { computed, reactive, ref, watch } from 'vue'
import type { GroupOffer } from '@/backend/records/common/groupBuys'
import { useTimers } from '@/composables/useTimers'

/** How the group buy and its groups stand, second by second. Goods without one have no `phase`. */
export function useGroupClock(info: () => GroupOffer & { readAt: number }) {
  const now = ref(Date.now())
  const { every } = useTimers()
  watch(
    () => info().readAt,
    (readAt, _, atNext) => {
      now.value = readAt
      // The timer's stopper runs before the next reading is handled, so timers don't pile up.
      if (info().groupId) atNext(every(1000, () => (now.value = Date.now())))
    },
    { immediate: true },
  )

  const passed = computed(() => Math.round((now.value - info().readAt) / 1000))
  // `timeLong` is in seconds as of the reading: 90 with 30 passed leaves 60. Status 1 means no
  // wait at all.
  const toStart = computed(() => (info().groupStatus === 1 ? 0 : (info().timeLong ?? 0) - passed.value))
  // The end is a point in time in milliseconds, so it is measured against `now` rather than
  // `passed`.
  const toEnd = computed(() => Math.trunc(((info().activityTimeEnd ?? 0) - now.value) / 1000))

  const phase = computed(() => {
    if (!info().groupId) return undefined
    if (toStart.value > 0) return 'coming'
    return toEnd.value > 0 ? 'running' : 'over'
  })
  const left = computed(() => (phase.value === 'coming' ? toStart.value : toEnd.value))
  const groups = computed(() =>
    (info().groupBookingResList ?? []).map(group => ({
      ...group,
      timeLong: (group.timeLong ?? 0) - passed.value,
    })),
  )

  return reactive({ phase, left, groups })
}

export type GroupClock = ReturnType<typeof useGroupClock>
