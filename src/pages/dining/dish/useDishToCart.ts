/*
 * Decides from the current page's query which cart takes a dish and where the user goes
 * afterwards. The cart is picked once, at setup, and the returned function then turns a dish into
 * an addition for it. The table's cart and the user's own cart both write through useAddDish; they
 * differ in the calls they give it, in how a refusal is told and in what follows success.
 */
import { ignoreFailed, whenRefused } from '@/backend/reply'
import { getFlagByShopId } from '@/backend/restaurants'
import { useTimers } from '@/composables/useTimers'
import { hideToast, inform, pageBelow, replacePage, toast, topPage, usePage, whileSending } from '@/host'
import { currentMallId } from '@/pages/common/malls/currentMall'
import type { SingleDish } from '@/pages/common/meals/openMealCheckout'
import { openTableMenu, tableMenuPath } from '@/pages/common/meals/openTable'
import { openRestaurant, restaurantPath } from '@/pages/common/shops/openRestaurant'
import { stored } from '@/platform/storage'
import { asUser } from '@/session'
import { type CartCalls, tableCalls, takeOutCalls } from '../menu/calls'
import type { Addition } from '../menu/cart'
import { useAddDish } from '../menu/useAddDish'
import { tellReason } from './useDishChoice'

/** As the restaurant's page has left it; empty where the user has not come through one. */
export const storedMode = () => stored<number | string>('orderDishesType')

function tell(text: string) {
  hideToast()
  return inform({ title: '提示', text, confirmText: '知道了' })
}

const telling = (how: (reason: string) => unknown) => whenRefused(({ message }) => how(message))

/**
 * The mode is passed as a function, so it is read from storage at the time of a call and not when
 * the cart is set up.
 */
const ownCart = (shopId: number, how: (reason: string) => unknown): CartCalls => {
  const calls = takeOutCalls(shopId, storedMode)
  return { ...calls, change: change => calls.change(change).catch(telling(how)) }
}

function useTableCart(shopId: number, tableId: string) {
  const page = usePage()
  const { after } = useTimers()

  function toMenu() {
    // The user may have moved on during the delay; without this check the timer would navigate
    // away from another page.
    if (topPage.value !== page) return
    // Closing returns to a menu that lies directly below. Otherwise the menu replaces this page,
    // so that the dish does not stay underneath it.
    if (pageBelow(page)?.row.path === tableMenuPath) page.close()
    else openTableMenu({ id: shopId, tableId }, replacePage)
  }

  return useAddDish(tableCalls(tableId, shopId), {
    done() {
      toast('加入购物车成功', { mask: true })
      after(1500, toMenu)
    },
  }).act
}

/** From the favourites or an order: nobody has asked yet whether the restaurant takes such orders. */
function useCartFromAfar(shopId: number, whenClosed: string) {
  const { act } = useAddDish(ownCart(shopId, tell), {})

  return async (addition: Addition) => {
    // After a refusal or a failure there are no flags, and the addition ends here without a second
    // message.
    const flags = await whileSending(asUser(getFlagByShopId, { id: shopId }))
      .catch(telling(tell))
      .catch(ignoreFailed)
    if (!flags) return
    // One open service is enough: flags of 0 for pick-up and 1 for delivery let the dish through.
    if (flags.helpOneselfFlag !== 1 && flags.takeOutFlag !== 1) return tell(whenClosed)
    await act(addition)
    openRestaurant(shopId, { needNavChange: 1 })
  }
}

function useOwnCart(shopId: number) {
  const page = usePage()
  return useAddDish(ownCart(shopId, tellReason), {
    done() {
      const marketId = currentMallId()
      // This origin is checked first, so it opens the restaurant with its orderType even if a
      // restaurant page lies below.
      if (page.query.orderType === '2') openRestaurant(shopId, { marketId, orderType: 2 })
      else if (pageBelow(page)?.row.path === restaurantPath) page.close()
      else openRestaurant(shopId, { marketId })
    },
  }).act
}

/**
 * The order of the checks matters: a table wins over any other origin, and collectPage over
 * orderPage. An orderPage of '1' just tells the user to scan, while other non-empty values ask for
 * the flags.
 */
function useCart(shopId: number): (addition: Addition) => unknown {
  const { tableId, collectPage, orderPage } = usePage().query
  if (tableId) return useTableCart(shopId, tableId)
  if (collectPage) return useCartFromAfar(shopId, '请扫码开台')
  if (orderPage === '1') return () => toast('请先扫码开台')
  if (orderPage) return useCartFromAfar(shopId, '该商家已关闭自取与外卖服务')
  return useOwnCart(shopId)
}

/** Returns the function that adds a dish. Which cart takes it, and what follows, depends on where the user came from. */
export function useDishToCart(shopId: number) {
  const put = useCart(shopId)
  // The stock of a single dish is the quantity chosen, not what the restaurant has left.
  return ({ goodsId, skuId, stock }: SingleDish) => put({ shopGoodsId: goodsId, skuId, num: stock })
}
