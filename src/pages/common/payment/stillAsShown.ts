import { inform } from '@/host'

/**
 * Reads again at the tap, and returns whether everything is still as it was shown. A difference is told, and waits
 * for another tap.
 */
export async function stillAsShown(
  shown: () => unknown,
  readAgain: () => Promise<boolean>,
  text = '订单信息已更新，请核对后再支付',
) {
  const seen = JSON.stringify(shown())
  if (!(await readAgain())) return false
  if (JSON.stringify(shown()) === seen) return true
  void inform({ title: '提示', text })
  return false
}
