/*
 * Collects the prices, the wallet, the address and the postage of a purchase, and derives its
 * totals from them. Terms and wallet can be read at once, while postage needs both an address and
 * the emsType that comes with the terms. A watcher therefore restarts the postage whenever the
 * destination becomes known or changes. Completeness, failure and reading again all go through one
 * list of readings, which holds the address book and the postage just while the purchase goes by
 * post.
 */
import { computed, ref, watch } from 'vue'
import {
  countUserBalance,
  getDiscountBetweenCuponPrice,
  getGoodsPrice,
  getOrderPrice,
  getPostPriceComputer,
  myPoint,
} from '@/backend/mall'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import type { CheckoutShop, GoodsPricing } from '@/backend/records/mall/checkout'
import { useLoaded } from '@/composables/useLoaded'
import { useDelivery } from '@/pages/common/addresses/useDelivery'
import { sumOf, toMoney } from '@/pages/common/payment/deductions'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'
import { cartIds, type Purchase, pointsOf, wishOf } from './purchase'

export type Quote = ReturnType<typeof useQuote>

const onDemand = { when: 'asked', pullDown: false } as const

/** Gifts, prizes and group buys come with their prices. */
async function readPricing({ mode, lines, first }: Purchase): Promise<GoodsPricing> {
  // With no pricing there is no emsType either, so byPost falls back on the flags of the purchase
  // itself.
  if (mode === 'gift' || mode === 'group') return {}
  if (mode === 'cart') return asUser(getOrderPrice, { shoppingCartIds: cartIds(lines) })
  const pricing = await asUser(getGoodsPrice, wishOf(first))
  // The zero keeps cuponPrice1 out of the discount that the bill sums up, whatever the server sent
  // for it.
  return mode === 'meal' ? { ...pricing, cuponPrice1: 0 } : pricing
}

async function readTerms(purchase: Purchase) {
  // For other modes this stays undefined; Promise.all passes it through, and the totals then fall
  // back on the shops.
  const request = purchase.mode === 'meal' ? purchase.firstShop.getDiscountBetweenCuponPriceParams : undefined
  const [pricing, meal] = await Promise.all([
    readPricing(purchase),
    request && asUser(getDiscountBetweenCuponPrice, request),
  ])
  return { ...pricing, meal }
}

async function readWallet() {
  const [{ point }, { balance }] = await Promise.all([
    asUser(myPoint),
    asUser(countUserBalance, { orderType: paymentScopes.goods }),
  ])
  return { jifen: point ?? 0, mybalance: toMoney(balance) }
}

/** All that the server has to say before a purchase can be paid. Its answers may come in any order. */
export function useQuote(purchase: Purchase) {
  const { shops, firstShop, mode } = purchase
  const terms = useLoaded(() => readTerms(purchase), onDemand)
  const wallet = useLoaded(readWallet, onDemand)
  const delivery = useDelivery()
  const { book, address } = delivery

  const emsTypes = computed(() => terms.data?.emsType?.split(',').filter(Boolean) ?? [])
  /** What the user has chosen, where there is a choice. */
  const wantsPost = ref<boolean>()
  // With '1,2' there is a choice: post applies until wantsPost is false. With '1' alone it applies
  // even then, and with '2' alone it does not. An empty emsType leaves the decision to the
  // purchase.
  const byPost = computed(() => {
    if (!emsTypes.value.length) return purchase.needsDelivery && purchase.goesByPost
    const mayPost = purchase.needsDelivery && emsTypes.value.includes('1')
    return mayPost && (wantsPost.value !== false || !emsTypes.value.includes('2'))
  })

  const parcels = () =>
    shops.map(({ shopId, goodsList }) => ({
      shopId,
      shoppingCartList: goodsList.map(({ goodsId, stock }) => ({ goodsId, stock })),
    }))
  const postage = useLoaded(
    () =>
      asUser(getPostPriceComputer, {
        addrId: address.value?.id,
        shoppingCartViewList: JSON.stringify(parcels()),
      }),
    onDemand,
  )
  /** As text, since an address may also change in itself. */
  const destination = () => byPost.value && book.answer && JSON.stringify(address.value ?? '')
  // Sync, so that no bill is read with the postage to another place.
  watch(destination, known => known && postage.restart(), { flush: 'sync' })

  // The list itself is computed, so switching away from post makes a quote complete without
  // waiting for the address or the postage.
  const readings = computed(() => (byPost.value ? [terms, wallet, book, postage] : [terms, wallet]))

  function postageOf({ shopId }: CheckoutShop) {
    // A shop that the answer leaves out has no entry, and toMoney is given undefined for it.
    const entry = postage.data?.ShopPostPriceViewList?.find(one => isSameId(one.shopId, shopId))
    return byPost.value ? toMoney(entry?.postPrice) : 0
  }

  // A meal has one price for the whole set, held at zero or above. Each shop would get that same
  // figure, so totalPrice counts on a meal having a single shop.
  const priceOf = (shop: CheckoutShop) =>
    mode === 'meal'
      ? Math.max(0, toMoney(terms.data?.meal?.setMealPrice ?? firstShop.setMealPrice))
      : purchase.priceOf(shop)

  return {
    terms,
    wallet,
    delivery,
    emsTypes,
    wantsPost,
    byPost,
    postageOf,
    priceOf,
    totalPrice: computed(() => sumOf(shops, priceOf)),
    totalPostPrice: computed(() => sumOf(shops, postageOf)),
    totalPoint: computed(() => terms.data?.meal?.point ?? sumOf(shops, pointsOf)),
    isComplete: computed(() => readings.value.every(({ answer }) => answer)),
    /** The address tells its own failure. */
    failure: computed(() => readings.value.find(reading => reading !== book && reading.failure)?.failure),
    // Postage is asked for here when the destination is already known; otherwise the watcher
    // starts it once the address book has answered.
    load: () => Promise.all([terms.load(), wallet.load(), destination() && postage.load()]),
    /** Tells whether everything has come. */
    readAgain: async () => (await Promise.all(readings.value.map(({ load }) => load()))).every(Boolean),
  }
}
