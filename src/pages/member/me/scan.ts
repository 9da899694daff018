import { isPage, openPage, toast } from '@/host'
import { readScanned } from '@/pages/common/links/readScanned'
import { scanCode } from '@/platform/scanner'
import { getters } from '@/session'

/** A code may carry a page's address by itself, or within a web address: after its "#", or else after its host. */
const addressIn = (text: string) => text.replace(/^https?:\/\/([^#]*#|[^/]*)/i, '')

/** Opens what a scanned code stands for: a vending machine's payment, or one of the app's pages. */
export async function scan() {
  if (!getters.getToken()) return openPage('/pages/login/main', { state: false })
  const text = await scanCode()
  if (text === undefined) return toast('取消扫码!', { duration: 2000 })

  const scanned = readScanned(text)
  if (scanned.kind === 'vending')
    return openPage('/packagesC/codeDin/main', { amount: scanned.amount, orderId: scanned.orderId })
  const address = addressIn(text)
  return isPage(address) ? openPage(address) : toast('扫码支付不成功!', { duration: 2000 })
}
