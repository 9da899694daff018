/*
 * Holds the state of the seat page: the hall as last read, the chosen seats, their total and the
 * notice about a gap. Taps change a list of seat ids, from which the chosen seats are derived anew
 * whenever the hall is read. `confirm` checks the choice and hands it to the lock. Every reading
 * first releases an order left over from an earlier lock.
 */
import { computed, ref, shallowRef } from 'vue'
import type { Id } from '@/backend/records/basics'
import { useLoaded } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { onEnter, onResume, toast, usePage } from '@/host'
import { afterTap, leavesGap, maxSelect, type Seat, totalOf } from './seatRules'
import { type ChosenShow, readSeats } from './show'
import { useSeatLock } from './useSeatLock'

const tell = (text: string) => toast(text, { duration: 2000 })

export function useSeatChoice(show: ChosenShow) {
  const page = usePage()
  const { after } = useTimers()
  const hall = useLoaded(readHall, { when: 'asked' })
  // A refused lock reads the hall again through `hall.load`, which shows who else has taken a
  // seat.
  const { lock, busy, release } = useSeatLock(show, hall.load)

  /** Kept by id, so that a fresh reading drops only those that somebody else has taken. */
  const chosenIds = shallowRef<Id[]>([])
  const choosable = computed(
    () => new Map(hall.data?.filter(seat => seat.canClick).map(seat => [seat.cineSeatId, seat])),
  )
  // An id that can no longer be chosen yields an empty list, which `flatMap` drops, while the
  // order of the taps stays.
  const chosen = computed(() => chosenIds.value.flatMap(id => choosable.value.get(id) ?? []))
  const total = computed(() => totalOf(chosen.value))
  const showsGap = ref(false)

  async function readHall(): Promise<Seat[]> {
    // This has to come before the reading, or the user's own locked seats would come back as sold.
    await release()
    const seats = await readSeats(show)
    if (!seats.length) {
      tell('获取座位图失败')
      after(1000, page.close)
    }
    return seats
  }

  function clickSeat(seat: Seat) {
    // `afterTap` returns nothing only where the choice would exceed the limit; a tap on a seat
    // that cannot be chosen returns the same choice.
    const next = afterTap(hall.data ?? [], chosen.value, seat)
    if (next) chosenIds.value = next.map(({ cineSeatId }) => cineSeatId)
    else tell(`最多只能选择${maxSelect}个座位哦~`)
  }

  function tellGap() {
    showsGap.value = true
    after(2000, () => {
      showsGap.value = false
    })
  }

  function confirm() {
    if (!chosen.value.length) return tell('请至少选择一个座位~')
    if (leavesGap(hall.data ?? [], chosen.value)) return tellGap()
    if (!total.value) return tell('锁座失败了~,金额为0')
    return lock(chosen.value)
  }

  onEnter(() => {
    chosenIds.value = []
    return hall.restart()
  })
  // While a lock is under way the hall is left alone, because reading it would begin with a
  // release.
  onResume(() => busy.value || hall.load())

  return { hall, chosen, total, showsGap, busy, clickSeat, confirm }
}
