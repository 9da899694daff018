/*
 * Adds goods to the cart as the user, with `useWrite` running the steps. `unitsInCart` is its
 * look-up: it reads the whole cart and sums the units of the same goods, so a successful addition
 * shows as a higher figure.
 */
import type { Asks } from '@/backend/calls'
import { addGoodsCart, getCartList } from '@/backend/mall'
import { whenRefused } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { toast } from '@/host'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'

type Addition = Asks<'/shoppingcart/addShoppingCart.json'>

/** Every addition of the variant changes this. */
async function unitsInCart({ goodsId, skuId }: Addition) {
  // Without a `skuId` the lines of all variants count: 2 and 3 units make 5.
  const { list = [] } = await asUser(getCartList, {})
  return list
    .flatMap(shop => shop.shoppingCartList ?? [])
    .filter(line => isSameId(line.goodsId, goodsId) && (!skuId || line.skuId === skuId))
    .reduce((units, line) => units + line.stock, 0)
}

/**
 * The toast is for refusals that bring no message of their own.
 */
const send = (addition: Addition) =>
  asUser(addGoodsCart, addition).catch(whenRefused(({ message }) => message || toast('加入购物车失败')))

/** Puts goods into the mall's cart. */
export const useAddToCart = (done?: () => void) =>
  useWrite({
    // Two variants of the same goods get different keys.
    key: ({ goodsId, skuId }: Addition) => `${goodsId} ${skuId}`,
    send,
    countsTwice: true,
    lookUp: unitsInCart,
    doneText: '加入购物车成功',
    done,
  })
