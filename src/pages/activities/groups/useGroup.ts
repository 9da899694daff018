import { computed, watch } from 'vue'
import { getGroupBooking, getGroupBookingUserList } from '@/backend/mall'
import { groupStatuses } from '@/backend/records/common/groupBuys'
import { dataOf, ignoreFailed, needed } from '@/backend/reply'
import { useCountdown } from '@/composables/useCountdown'
import { useLoaded } from '@/composables/useLoaded'
import { turnBackWhenRefused } from '@/composables/useTurnBack'

async function read(groupFlag?: string) {
  const [{ groupBook, groupList = [] }, members] = await Promise.all([
    dataOf(getGroupBooking({ groupFlag })),
    dataOf(getGroupBookingUserList({ groupFlag, status: 1 })).catch(ignoreFailed),
  ])
  // The records show the same faces.
  return { group: needed(groupBook), records: groupList, members: members?.userList ?? groupList }
}

/** A group and its clock. When the clock has run out, only the server can say how the group has ended. */
export function useGroup(groupFlag?: string) {
  const reading = useLoaded(() => read(groupFlag), { when: 'show' })
  const clock = useCountdown({ onEnd: reading.load })
  turnBackWhenRefused(reading)

  const secondsAtReading = computed(() => {
    const { groupStatus, timeLong = 0 } = reading.data?.group ?? {}
    return groupStatus === groupStatuses.open ? timeLong : 0
  })
  watch(
    () => reading.data,
    () => (secondsAtReading.value > 0 ? clock.start(secondsAtReading.value) : clock.stop()),
  )

  /** The time is over, and the server has not answered since. */
  const isUndecided = computed(() => secondsAtReading.value > 0 && !clock.running.value)
  const isOpen = computed(() => reading.data?.group.groupStatus === groupStatuses.open && !isUndecided.value)

  return { reading, clock, isUndecided, isOpen }
}
