import { computed, ref, shallowRef } from 'vue'
import { type Delivery, type Rider, trackSteps } from '@/backend/records/dining/deliveries'
import { ignoreFailed, needed } from '@/backend/reply'
import { driverStatus, getRiderPosition } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { asUser } from '@/session'

export const reachedSteps = (delivery: Delivery) =>
  delivery.statusRecord?.filter(({ flag }) => flag === 1) ?? []

/** A delivery, and from the kitchen's first step on its rider, who is asked for every five seconds. */
export function useRider(id: string) {
  const { after } = useTimers()
  const delivery = useLoaded(read)
  /** Stays on the map when a later answer names nobody. */
  const lastSeen = shallowRef<Rider>()
  const isInTouch = ref(false)
  /** Counts the readings: a poll ends when a newer one has begun. */
  let rounds = 0

  async function poll(round: number) {
    if (round !== rounds) return
    const found = await asUser(getRiderPosition, { id }).catch(ignoreFailed)
    if (round !== rounds) return
    const isFurther = found?.driverStatus !== lastSeen.value?.driverStatus
    isInTouch.value = Boolean(found?.riderName && found.riderPhone)
    if (isInTouch.value) lastSeen.value = found
    if (isInTouch.value && isFurther) await followSteps(round)
    after(5000, () => poll(round))
  }

  /** With the rider the whole delivery has come further. */
  async function followSteps(round: number) {
    const found = await readDelivery().catch(ignoreFailed)
    if (found && round === rounds) delivery.set(found)
  }

  async function readDelivery() {
    const found = await asUser(driverStatus, { id })
    // An order that has not got anywhere may come without its steps.
    needed(found.statusRecord ?? found.shopLat)
    return found
  }

  async function read() {
    const round = ++rounds
    lastSeen.value = undefined
    const found = await readDelivery()
    const { status = 0 } = reachedSteps(found).at(-1) ?? {}
    if (status >= trackSteps.preparing) after(5000, () => poll(round))
    return found
  }

  const rider = computed(() => (isInTouch.value ? lastSeen.value : undefined))
  return { delivery, lastSeen, rider }
}
