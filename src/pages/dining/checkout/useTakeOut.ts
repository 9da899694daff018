/*
 * Holds together the checkout of a delivered or picked-up meal. The confirmation read for the
 * restaurant supplies prices, fees and delivery times, and the current mode decides which fees,
 * contact details and complaint apply. The user's own choices lie in refs that stay undefined
 * until something is chosen, with computed fallbacks beside them. At payment, pay gathers these
 * values into one request and hands it to the ordering step, which creates the order, pays it and
 * leaves through the checkout.
 */
import { computed, ref, watch } from 'vue'
import type { Asks } from '@/backend/calls'
import { type OrderingMode, orderingModes } from '@/backend/records/common/dishes'
import { Refused } from '@/backend/reply'
import { createOrder } from '@/backend/restaurants'
import { useAction } from '@/composables/useAction'
import { onPullDown, type Query } from '@/host'
import { shownDishes } from '@/pages/common/meals/mealOrder'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { sumOf } from '@/pages/common/payment/deductions'
import type { Checkout } from '@/pages/common/payment/useCheckout'
import { asUser, getters } from '@/session'
import { activityIn, storedDish } from './mealActivity'
import { useConfirmation } from './useConfirmation'
import { useDoorstep } from './useDoorstep'
import { discounted, useMealCheckout } from './useMealCheckout'
import { useOrderAndPay } from './useOrderAndPay'

export type TakeOut = ReturnType<typeof useTakeOut>

/** A meal that is delivered or picked up, from its confirmation to its payment. */
export function useTakeOut(query: Query) {
  const shopId = query.data ?? ''
  const activity = activityIn(query)
  const { mode, confirmation, switchTo } = useConfirmation(shopId, Number(query.orderDishesType), activity)
  const isDelivered = computed(() => mode.value === orderingModes.delivery)
  const kind = () => (isDelivered.value ? 'delivery' : 'pickUp')
  const doorstep = useDoorstep(shopId, () => isDelivered.value)
  const remarks = ref('')

  const typedPhone = ref<string>()
  // An emptied field stays empty, because '' is not nullish; the account's phone shows only while
  // typedPhone is undefined.
  const phone = computed(() => typedPhone.value ?? getters.getUserInfo().phone ?? '')

  const chosenTime = ref<string>()
  // A slot without a text of its own is shown by its time2, which is also the value that
  // chosenTime holds and the order sends.
  const days = computed(() =>
    (confirmation.data?.deliveryTimeList ?? []).map(({ list = [], ...day }) => ({
      ...day,
      list: list.map(({ time, time2 }) => ({ time: time || time2, time2 })),
    })),
  )
  // With nothing chosen, or a choice that a new reading no longer lists, this falls back to the
  // first slot of the first day. If that day has no slots the result is undefined, not a slot of
  // the next day.
  const slot = computed(() => {
    const slots = days.value.flatMap(({ time: day, list }) => list.map(slot => ({ ...slot, day })))
    const soonest = slots.find(({ day }) => day === days.value[0]?.time)
    return slots.find(({ time2 }) => time2 === chosenTime.value) ?? soonest
  })

  // The same rows are shown and summed for the charge: packing 2 and delivery 8 make 10 when
  // delivered, but 2 when picked up.
  const fees = computed(() => {
    const { balingCharges = 0, distributionFee = 0 } = confirmation.data ?? {}
    const packing = { leftText: '打包费', rightText: balingCharges }
    return isDelivered.value ? [packing, { leftText: '配送费', rightText: distributionFee }] : [packing]
  })

  const checkout: Checkout = useMealCheckout({
    variant: kind,
    shopId: () => shopId,
    charge: () =>
      confirmation.data && {
        amount: discounted(confirmation.data),
        fees: sumOf(fees.value, ({ rightText }) => rightText),
        couponBase: confirmation.data.totalPrice2,
        isCoupon: confirmation.data.isCoupon,
      },
    async readAgain() {
      const isRead = await confirmation.load()
      // The dishes have perhaps been ordered on another phone: they go from the screen, and the reason takes their place.
      if (confirmation.failure instanceof Refused) confirmation.answer = undefined
      return isRead
    },
    // "As soon as possible" moves with the clock, which needs no telling until it is another day.
    alsoShown: () => [
      shownDishes(confirmation.data?.goodsInfo),
      chosenTime.value ? slot.value?.time2 : slot.value?.day,
    ],
    complaint: () => isDelivered.value && !doorstep.address.data && '请选择地址再进行支付',
    pay,
  })

  // This must come after the checkout, whose leave is read here at once. The hoisted pay can be
  // handed over above, but may run only once this constant exists.
  const orderAndPay = useOrderAndPay({
    shopId,
    kind,
    create: async (asked: Asks<'/takeOut/createOrder.json'>) => (await asUser(createOrder, asked)).orderId,
    leave: checkout.leave,
  })

  function pay(shown: Shown) {
    const handOver = isDelivered.value
      ? { type: orderingModes.delivery, addrId: doorstep.address.data?.id }
      : { type: orderingModes.pickUp, phone: phone.value }
    // An activity brings its own fields and takes the place of the stored dish, which is not read
    // then.
    const dishes = activity ?? { goodsList: storedDish() }
    const wishes = { deliveryTime: slot.value?.time2, remarks: remarks.value }
    return orderAndPay({ shopId, ...handOver, ...dishes, ...wishes }, shown)
  }

  const { act: switchMode } = useAction(async (type: OrderingMode) => {
    // A switch that did not succeed keeps the chosen time.
    if (await switchTo(type)) chosenTime.value = undefined
  })

  watch(mode, doorstep.startAnew)
  onPullDown(() => {
    chosenTime.value = undefined
    return doorstep.startAnew()
  })

  return {
    confirmation,
    mode,
    isDelivered,
    switchMode,
    doorstep,
    phone,
    typedPhone,
    days,
    slot,
    chosenTime,
    fees,
    remarks,
    checkout,
  }
}
