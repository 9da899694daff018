/*
 * Checks a customer's voucher by a typed or scanned code, both ending in `check`. That either
 * writes it off here, tells why it cannot be used, or opens the page where it is written off.
 */
import { ref } from 'vue'
import { useAction } from '@/composables/useAction'
import { openPage, toast, withLoading } from '@/host'
import { scanCode } from '@/platform/scanner'
import { findVoucher, tellOfVoucher, useWriteOff } from '../verification/writeOff'
import type { Counter } from './homes'
import { objectionTo, voucherCodeIn } from './voucherRules'

/** Looks a customer's voucher up, and leads to where it is written off. */
export function useVoucherCheck(counter: Counter) {
  const { shopId, type, mallVouchers } = counter
  const voucherCode = ref('')

  const writeOff = useWriteOff({
    shopId,
    shopType: 1,
    question: { title: mallVouchers, text: '是否核销当前优惠券？', confirmText: '确定' },
  })

  const { act: check } = useAction(async (vCode: string) => {
    const { cyFlag, UserVoucher: voucher } = await withLoading('加载中', findVoucher(vCode), { mask: true })
    // Both are needed: a supplier's counter has no `mallVouchers`, so the same voucher goes on to
    // the page there.
    if (cyFlag && mallVouchers) return writeOff(vCode, voucher)
    const objection = objectionTo(voucher, counter)
    return objection
      ? tellOfVoucher(objection)
      : openPage('/packagesG/checkVoucherDetail/main', { type, shopId, vCode })
  })

  function submitVoucher() {
    const vCode = voucherCode.value.trim()
    return vCode ? check(vCode) : toast('优惠券码不能为空', { duration: 2000 })
  }

  const { act: scanVoucher } = useAction(async () => {
    const text = await scanCode()
    // Undefined means that the scan was cancelled. A text that holds no code ends without a
    // message.
    if (text === undefined) return toast('取消优惠券扫码核销', { duration: 2000 })
    const vCode = voucherCodeIn(text)
    if (vCode) await check(vCode)
  })

  return { voucherCode, scanVoucher, submitVoucher }
}
