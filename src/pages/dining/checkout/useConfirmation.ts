/*
 * Keeps the mode and the confirmed figures in step. A load reads which modes the restaurant
 * offers, settles on one and has the order confirmed in it; a switch has the order confirmed first
 * and changes the mode afterwards.
 */
import { ref } from 'vue'
import type { Id } from '@/backend/records/basics'
import { type OrderingMode, orderingModes } from '@/backend/records/common/dishes'
import type { OrderingFlags } from '@/backend/records/common/shops'
import type { MealActivity } from '@/backend/records/dining/checkout'
import { noneIfRefused, Refused } from '@/backend/reply'
import { affirmOrder, getFlagByShopId } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { toast, whileSending } from '@/host'
import { currentPosition, type Position } from '@/platform/position'
import { asUser } from '@/session'
import { services } from '../menu/services'
import { priced } from './useMealCheckout'

/** The mode in force, and the server's confirmation of the order in that mode. */
export function useConfirmation(shopId: Id, wanted: number, activity?: MealActivity) {
  const mode = ref<OrderingMode>()
  let flags: Partial<OrderingFlags> = {}
  let position: Promise<Position | undefined> | undefined

  // A missing flag counts as offered; only 0 rules a mode out.
  const offered = () => services.filter(({ flag }) => flags[flag] !== 0).map(({ value }) => value)

  async function whereabouts() {
    // The promise is kept, so later confirmations reuse the first position. Without a position,
    // both figures go out as empty strings.
    position ??= currentPosition()
    const { longitude, latitude } = (await position) ?? ({ longitude: '', latitude: '' } as const)
    return { longitude, latitude }
  }

  async function confirm(type: OrderingMode) {
    const isPickUp = type === orderingModes.pickUp
    const place = isPickUp ? await whereabouts() : undefined
    const reply = await asUser(affirmOrder, { shopId, type, ...activity, ...place })
    // For a delivery, `price` is what the dishes lack to the minimum: 24 where 60 is needed and
    // they cost 36. Throwing keeps such a reply from being taken for a confirmation.
    if (isPickUp || !reply.price) return priced(reply)
    const msg = `商品价格还差${reply.price}元才能配送`
    toast(msg, { duration: 2500 })
    throw new Refused({ msg })
  }

  const confirmation = useLoaded(async () => {
    // Without them, the confirmation itself tells which way is not offered.
    flags = (await asUser(getFlagByShopId, { id: shopId }).catch(noneIfRefused)) ?? {}
    // Settled by the first load and kept by later ones: the wanted mode if offered, else the first
    // offered, else pick-up.
    mode.value ??= offered().find(value => value === wanted) ?? offered()[0] ?? orderingModes.pickUp
    return confirm(mode.value)
  })

  /** Returns whether it has switched. Where the confirmation fails, the mode stays. */
  async function switchTo(type: OrderingMode) {
    if (!offered().includes(type)) {
      toast(`暂未开通${services.find(({ value }) => value === type)?.text}服务`, { duration: 2000 })
      return false
    }
    // A failure throws here, before either value changes, so the old mode keeps its own figures.
    confirmation.set(await whileSending(confirm(type), '正在加载~'))
    mode.value = type
    return true
  }

  return { mode, confirmation, switchTo }
}
