import { computed, watch } from 'vue'
import { getGroupBooking, getGroupBookingUserList } from '@/backend/mall'
import { groupStatuses } from '@/backend/records/common/groupBuys'
import { dataOf, ignoreFailed, needed } from '@/backend/reply'
import { useCountdown } from '@/composables/useCountdown'
import { useLoaded } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { turnBackWhenRefused } from '@/composables/useTurnBack'
import { topPage, usePage } from '@/host'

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
  const page = usePage()
  const reading = useLoaded(() => read(groupFlag), { when: 'show' })
  const clock = useCountdown({ onEnd: reading.load })
  const { after } = useTimers()
  turnBackWhenRefused(reading)

  const isUnfinished = () => reading.data?.group.groupStatus === groupStatuses.open
  const secondsAtReading = () => reading.data?.group.timeLong

  let stopAsking = () => {}

  function followClock() {
    const seconds = secondsAtReading()
    clock.stop()
    stopAsking()
    if (!isUnfinished() || seconds === undefined) return
    if (seconds > 0) return clock.start(seconds)
    // The server may take some seconds to close a group.
    stopAsking = after(3000, () => page === topPage.value && reading.load())
  }
  watch(() => reading.data, followClock)

  /** The time is over, and the server has not said yet how the group has ended. */
  const isUndecided = computed(
    () => isUnfinished() && secondsAtReading() !== undefined && !clock.running.value,
  )
  const isOpen = computed(() => isUnfinished() && !isUndecided.value)

  return { reading, clock, isUndecided, isOpen }
}
